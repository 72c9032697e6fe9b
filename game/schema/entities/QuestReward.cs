namespace App.Network.Entity.QuestReward;

/// <summary>Why a quest's reward could not be received.</summary>
public enum ReceiveRewardFailureReason
{
    Expire = 1,
    SpaceNone = 2,
    ItemOverMax = 3,
    KeyOverMax = 4,
    FreeWalkStoneFailure = 5,
}

/// <summary>The item of a quest's reward.</summary>
public class RewardItem
{
    public int id;
    public int count;
    public bool isNew;
}

/// <summary>What a quest was worth.</summary>
public class Reward
{
    public int lvExp;
    public int gold;
    public int vmp;
    public int treasureBoxKeyCount;
    public int walkStoneCount;
    public RewardItem? item;
}

/// <summary>Whether a quest's reward was received.</summary>
public class ReceiveRewardResult
{
    public int id;
    public Reward? reward;
    public bool isReceived;
    public ReceiveRewardFailureReason? failureReason;
}

/// <summary>The player's numbers after the rewards.</summary>
public class PlayerUpdates
{
    public int hp;
    public int mp;
    public int lvExp;
    public int gold;
    public int vmp;
    public int treasureBoxKeyCount;
}

/// <summary>Answer to the receipt of rewards, one result for each quest.</summary>
public class ReceiveRewardResponse
{
    public ReceiveRewardResult[] receiveResults = [];
    public PlayerUpdates? playerUpdates;
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public bool lvUp;
    public WalkStone.WalkStone? walkStone;
}
