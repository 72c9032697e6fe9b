namespace App.Network.Entity.TreasureBox;

/// <summary>Where a treasure box was found.</summary>
public class BlockInfo
{
    public string blockId = string.Empty;
    public int blockLevel;
    public string blockName = string.Empty;
}

/// <summary>A treasure box; it can be opened <c>intervalTime</c> seconds after <c>timerStarted</c>.</summary>
public class TreasureBox
{
    public string id = string.Empty;
    public int treasureBoxId;
    public int timerStarted;
    public int intervalTime;
    public int monsterId;
    public BlockInfo[] blockInfo = [];
}

/// <summary>Opens a treasure box, before its time with a key or for walk stones.</summary>
public class TreasureBoxOpening
{
    public bool useKey;
    public int useWalkStone;
}

/// <summary>Thaws a treasure box.</summary>
public class TreasureBoxUnfreezing
{
    public int useWalkStone;
}

/// <summary>Answer to an opening: what the box held.</summary>
public class OpenedTreasureBox
{
    public Item.TreasureBoxItem[] items = [];
    public WalkStone.WalkStone? walkStone;
}

/// <summary>Answer to a thawing.</summary>
public class UnfreezedTreasureBox
{
    public TreasureBox? treasureBox;
    public WalkStone.WalkStone? walkStone;
}
