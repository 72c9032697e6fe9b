namespace App.Work;

/// <summary>What kind of monster a master record describes.</summary>
public enum MonsterDataCategory
{
    None,
    Place,
    Boss,
    Unique,
    Collaboration,
}
