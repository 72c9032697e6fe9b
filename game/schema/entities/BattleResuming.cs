namespace App.Network.Entity.Battle;

/// <summary>An efficacy that outlasts the interruption of a battle.</summary>
public class EfficacyResuming
{
    public int id;
    public int remainingTurn;
}

/// <summary>The monster as it was left.</summary>
public class MonsterResuming
{
    public int hp;
    public int abnormalDataId;
    public EfficacyResuming[] battleEfficacies = [];
    public int category;
    public int[] commandTimes = [];
}

/// <summary>The player as it was left.</summary>
public class PlayerResuming
{
    public EfficacyResuming[] battleEfficacies = [];
}

/// <summary>Goes on with a lost battle, for an item or for walk stones.</summary>
public class Continuing
{
    public UsedPocketItem[] usedPocketItems = [];
    public MonsterResuming? monsterResuming;
    public PlayerResuming? playerResuming;
    public bool isAlternate;
}

/// <summary>The monster of a battle that goes on.</summary>
public class MonsterResumingResult : MonsterResuming
{
    public int monsterId;
}

/// <summary>The player of a battle that goes on.</summary>
public class PlayerResumingResult : PlayerResuming
{
    public string battleId = string.Empty;
    public string blockId = string.Empty;
    public PlayerLocation? playerLocation;
}

/// <summary>What is left in a battle pocket.</summary>
public class RemainingPocketItem
{
    public int id;
    public int count;
    public sbyte slot;
}

/// <summary>Answer to a lost battle's continuation, with the one of two payments that was made.</summary>
public abstract class ContinueResult<TPlayer>
    where TPlayer : PlayerResuming
{
    public int hp;
    public int mp;
    public RemainingPocketItem[] remainingPocketItems = [];
    public MonsterResumingResult? monsterResuming;
    public TPlayer? playerResuming;
    public Alternate.ConsumeAlternateItemResult? alternateItem;
    public Alternate.ConsumeWalkStoneResult? walkStone;
}

/// <inheritdoc/>
public class BattleContinueResult : ContinueResult<PlayerResumingResult>;

/// <summary>An interrupted battle; all is zero and empty when there is none.</summary>
public struct BattleResumeResult
{
    public int hp;
    public int mp;
    public RemainingPocketItem[]? remainingPocketItems;
    public MonsterResumingResult? monsterResuming;
    public PlayerResumingResult? playerResuming;
}
