using ServerType = App.Network.Entity.TreasureBoxSlot.Type;

namespace App.Work;

/// <summary>A slot for a treasure box, with the box in it.</summary>
public sealed class TreasureBoxSlotWork
{
    private const int ExpansionLife = 7 * 24 * 60 * 60;
    private const int FrozenLife = 24 * 60 * 60;

    public readonly string uniqId;
    public readonly int createdTime;

    public TreasureBoxSlotWork(string uniqId, ServerType type, int createdTime, TreasureBoxWork? boxWork)
    {
        this.uniqId = uniqId;
        this.createdTime = createdTime;
        Setup(type, boxWork);
    }

    /// <summary>A thawed slot is a frozen one whose box's time runs.</summary>
    public enum SlotType
    {
        Initial,
        Expansion,
        Thawed,
        Frozen,
    }

    public TreasureBoxWork? boxWork { get; set; }

    /// <summary>How long the slot lives after its creation, in seconds; 0 is for ever.</summary>
    public int intervalTime { get; set; }

    public SlotType slotType { get; set; }

    public static int GetExpantionSlotLimitSec() => ExpansionLife;

    public static int GetFrozenSlotLimitSec() => FrozenLife;

    public void Setup(ServerType type, TreasureBoxWork? boxWork)
    {
        this.boxWork = boxWork;
        SetSlotType(type, boxWork);
    }

    /// <summary>Takes type and life over as they are with this box; an unknown type changes nothing.</summary>
    public void SetSlotType(ServerType type, TreasureBoxWork? work) => (slotType, intervalTime) = type switch
    {
        ServerType.Frozen when work is not null && work.timeStarted != 0 => (SlotType.Thawed, 0),
        ServerType.Frozen => (SlotType.Frozen, FrozenLife),
        ServerType.Expansion => (SlotType.Expansion, ExpansionLife),
        ServerType.Initial => (SlotType.Initial, 0),
        _ => (slotType, intervalTime),
    };

    public bool IsEnableOpenTreasureBox() => slotType != SlotType.Frozen && boxWork is { enableOpen: true };
}
