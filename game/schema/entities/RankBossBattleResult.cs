namespace App.Network.Entity.RankBossBattle;

/// <summary>The player of a rank-boss battle that goes on.</summary>
public class PlayerResumingResult : PlayerResuming
{
    public string rankBossBattleId = string.Empty;
    public PlayerLocation? playerLocation;
}

/// <inheritdoc/>
public class BattleContinueResult : Entity.Battle.ContinueResult<PlayerResumingResult>;

/// <summary>An interrupted rank-boss battle; all is zero and empty when there is none.</summary>
public struct BattleResumeResult
{
    public int hp;
    public int mp;
    public RemainingPocketItem[]? remainingPocketItems;
    public MonsterResumingResult? monsterResuming;
    public PlayerResumingResult? playerResuming;
}

/// <summary>The player's numbers after a rank-boss battle.</summary>
public class PlayerUpdates
{
    public int hp;
    public int mp;
    public int gold;
    public int vmp;
    public int lvExp;
    public string rankExp = string.Empty;
    public string pendingRankExp = string.Empty;
}

/// <summary>Answer to a rank-boss battle that was not won.</summary>
public class BattleEndResult
{
    public PlayerUpdates? playerUpdates;
    public RemainingPocketItem[] remainingPocketItems = [];
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public BadgeResult? badge;
}

/// <summary>Answer to a victory over a rank boss.</summary>
public class BattleWinResult : PlayerRankUpable.PlayerRankUpable
{
    public PlayerUpdates? playerUpdates;
    public RemainingPocketItem[] remainingPocketItems = [];
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public BadgeResult? badge;
    public Reward.BattleReward? battleReward;
}
