namespace App.Work;

/// <summary>The class of an efficacy: it names the master table of its record.</summary>
public static class EfficacyGroup
{
    public const int Item = 100;
    public const int Permanent = 110;
    public const int Field = 120;
    public const int Equip = 130;
    public const int Magicbook = 140;
    public const int Battle = 200;
}
