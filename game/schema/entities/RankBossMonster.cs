namespace App.Network.Entity.RankBossMonster;

/// <summary>A rank boss that waits for the player.</summary>
public class RankBossMonsterResult
{
    public string id = string.Empty;
    public int monsterId;
    public int latitude;
    public int longitude;
}
