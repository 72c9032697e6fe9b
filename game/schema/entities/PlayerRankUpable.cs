namespace App.Network.Entity.PlayerRankUpable;

/// <summary>Part of every answer that can raise the player's rank.</summary>
public class PlayerRankUpable
{
    public string addedRankExp = string.Empty;
    public string addedPendingRankExp = string.Empty;
    public Reward.RankUpReward[] rankUpRange = [];
    public WalkStone.WalkStone? walkStone;
    public bool lvUp;
    public RankBossMonster.RankBossMonsterResult? poppedBoss;
}
