namespace App.Network.Entity.TreasureBoxSlot;

/// <summary>The servers' kinds of slots.</summary>
public enum Type
{
    Initial = 1,
    Expansion = 2,
    Frozen = 3,
}

/// <summary>A slot for a treasure box, with the box in it.</summary>
public class TreasureBoxSlot
{
    public string id = string.Empty;
    public Type type;
    public int created;
    public TreasureBox.TreasureBox? treasureBox;
}

/// <summary>The slot that a box has moved to.</summary>
public class TreasureBoxSlotMoveResult : TreasureBoxSlot;

/// <summary>The slot that holds a box just won.</summary>
public class TreasureBoxSlotRewardResult : TreasureBoxSlot;

/// <summary>A slot with a name.</summary>
public class PlayerTreasureBoxSlot : TreasureBoxSlot
{
    public int name;
}

/// <summary>The slot that needs the player first, if there is one.</summary>
public class TreasureBoxSlotNotify
{
    public TreasureBoxSlot? treasureBoxSlot;
}

/// <summary>What the pages of slots say of the whole.</summary>
public class ListInfo
{
    public bool canMoveTreasureBox;
    public short treasureBoxesCount;
    public short unfreezingTreasureBoxesCount;
}
