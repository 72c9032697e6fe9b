namespace App.Network.Entity.BlockBonus;

/// <summary>A bonus that waits on a block; the player takes one of its three kinds.</summary>
public class BlockBonus
{
    public string blockId = string.Empty;
    public string blockName = string.Empty;
    public int bonusVmp;
    public int bonusGold;
    public int bonusLvExp;
}

/// <summary>Takes one kind of a bonus.</summary>
public class Receiving
{
    public string blockId = string.Empty;
    public string bonusType = string.Empty;
}

/// <summary>What a bonus is worth.</summary>
public class BlockBonusReward
{
    public int vmp;
    public int gold;
    public int lvExp;
}

/// <summary>The player's numbers after a bonus.</summary>
public class PlayerUpdates
{
    public int hp;
    public int mp;
    public int vmp;
    public int gold;
    public int lvExp;
}

/// <summary>Answer to the receipt of a bonus, with the next that waits.</summary>
public class BlockBonusReceivedResult
{
    public BlockBonusReward? reward;
    public PlayerUpdates? playerUpdates;
    public bool lvUp;
    public BlockBonus? remainingBlockBonus;
}

/// <summary>The bonus that waits, if there is one.</summary>
public class NotReceivedBlockBonus
{
    public BlockBonus? blockBonus;
}

/// <summary>Whether a regular bonus waits.</summary>
public class NotReceivedRegularBlockBonus
{
    public bool existsRegularBonus;
}

/// <summary>A regular bonus of the past.</summary>
public class RegularBonusHistory
{
    public int vmp;
    public int gold;
    public int lvExp;
    public int date;
}

/// <summary>A regular bonus that was received, with those before it.</summary>
public class RegularBlockBonusReceived
{
    public BlockBonusReward? reward;
    public PlayerUpdates? playerUpdates;
    public bool lvUp;
    public RegularBonusHistory[] regularBonusHistory = [];
}

/// <summary>Answer to the receipt of a regular bonus.</summary>
public class RegularBlockBonusReceivedResult
{
    public RegularBlockBonusReceived? regularBonus;
}
