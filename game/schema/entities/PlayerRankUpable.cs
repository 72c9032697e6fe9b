namespace App.Network.Entity.PlayerRankUpable;

/// <summary>Part of every answer that can raise the player's rank.</summary>
public class PlayerRankUpable
{
    public string addedRankExp = "0";
    public string addedPendingRankExp = "0";
    public Reward.RankUpReward[] rankUpRange = [];
    public WalkStone.WalkStone? walkStone;
    public bool lvUp;
    public RankBossMonster.RankBossMonsterResult? poppedBoss;
}
