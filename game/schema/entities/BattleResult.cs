namespace App.Network.Entity.Battle;

/// <summary>The player's numbers after a battle.</summary>
public class PlayerUpdates : RankBossBattle.PlayerUpdates
{
    public string maxBlockArea = string.Empty;
    public string totalBlockArea = string.Empty;
}

/// <summary>The badges after a battle.</summary>
public class BadgeResult
{
    public Badge.BadgeCountResult? count;
}

/// <summary>Answer to a battle that was not won.</summary>
public class BattleEndResult
{
    public PlayerUpdates? playerUpdates;
    public RemainingPocketItem[] remainingPocketItems = [];
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public Encount.Encount? encount;
    public BadgeResult? badge;
}

/// <summary>Answer to a victory: the rewards, and what it changes on the battle's block.</summary>
public class BattleWinResult : BlockState.RankUpChangeable
{
    public PlayerUpdates? playerUpdates;
    public RemainingPocketItem[] remainingPocketItems = [];
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public Encount.Encount? encount;
    public BadgeResult? badge;
    public Reward.BattleReward? battleReward;
    public BlockState.State? blockState;
    public bool outOfVmp;
    public BlockBonus.BlockBonus? blockBonus;
    public CriterionBox.Reward? criterionBoxReward;
}
