namespace App.Work;

/// <summary>Why a monster is on the map.</summary>
public enum MonsterSearchCategory
{
    None,
    Guardian,
    RankBoss,
    Unique,
    Collaboration,
}
