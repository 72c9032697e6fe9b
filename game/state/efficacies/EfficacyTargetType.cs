namespace App.Work;

/// <summary>Whom an efficacy acts on, seen from its user.</summary>
public static class EfficacyTargetType
{
    public const int Myself = 10000001;
    public const int Other = 10000002;
    public const int All = 10000003;
}
