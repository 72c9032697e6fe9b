namespace App.Network.Entity.BlockState;

/// <summary>How full a containing block was before a change, and is after it.</summary>
public class BlockPercentResult
{
    public string blockId = string.Empty;
    public int blockLevel;
    public string blockName = string.Empty;
    public int beforePercent;
    public int afterPercent;
}

/// <summary>The player's numbers after a change of blocks.</summary>
public class PlayerUpdates : Battle.PlayerUpdates;

/// <summary>The badges after a change of blocks.</summary>
public class BadgeResult
{
    public Badge.BadgeCountResult? count;
}

/// <summary>What changing a block has cost and brought.</summary>
public class Changeable
{
    public int usedVmp;
    public int usedWalkStone;
    public Reward.TreasureBoxInfo? treasureBoxInfo;
    public int addedPlaceFunctionExp;
    public bool placeLvUp;
    public BlockPercentResult[] blockPercents = [];
    public Reward.TapReward? tapReward;
}

/// <summary>The same with what can come of a higher rank.</summary>
public class RankUpChangeable : Changeable
{
    public string addedRankExp = string.Empty;
    public string addedPendingRankExp = string.Empty;
    public Reward.RankUpReward[] rankUpRange = [];
    public WalkStone.WalkStone? walkStone;
    public bool lvUp;
    public RankBossMonster.RankBossMonsterResult? poppedBoss;
}

/// <summary>Answer to a visit or a reset: the block's new state and what came of it.</summary>
public class StateChangingResponse : RankUpChangeable
{
    public string blockId = string.Empty;
    public StateNumber? stateNumber;
    public int? fixtureId;
    public int? lastGatherTime;
    public int? lastVisitTime;
    public Place? place;
    public PlaceFunction? placeFunction;
    public CriterionBox.Reward? criterionBoxReward;
    public string playerId = string.Empty;
    public Encount.Encount? encount;
    public PlayerUpdates? playerUpdates;
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public BadgeResult? badge;
}

/// <summary>Answer to an opening from afar.</summary>
public class StateChangingWithBlockBonusResponse : StateChangingResponse
{
    public BlockBonus.BlockBonus? blockBonus;
}

/// <summary>One block that a tap has changed.</summary>
public class StateChangingResult : State
{
    public int usedVmp;
    public long usedWalkStone;
    public Reward.TreasureBoxInfo? treasureBoxInfo;
    public int addedPlaceFunctionExp;
    public bool placeLvUp;
    public BlockPercentResult[] blockPercents = [];
    public Reward.TapReward? tapReward;
    public Encount.Encount? encount;
    public CriterionBox.Reward? criterionBoxReward;
}

/// <summary>Answer to a tap: all blocks that it has changed.</summary>
public class StateChangingsResponse : PlayerRankUpable.PlayerRankUpable
{
    public string playerId = string.Empty;
    public StateChangingResult[] blocks = [];
    public PlayerUpdates? playerUpdates;
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public BlockBonus.BlockBonus? blockBonus;
    public BadgeResult? badge;
}

/// <summary>The content of a block's box.</summary>
public class CriterionBoxReward
{
    public CriterionBox.Reward? criterionBoxReward;
}
