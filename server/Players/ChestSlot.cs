namespace Server.Players;

/// <summary>A place for a chest. The first ones stay; bought ones and the ice around a chest without a place end by themselves.</summary>
public sealed class ChestSlot
{
    public required string Id { get; init; }

    public SlotKind Kind { get; set; }

    public int Since { get; set; }

    public Chest? Chest { get; set; }
}

/// <summary>The numbers are those of the wire.</summary>
public enum SlotKind
{
    First = 1,
    Bought = 2,
    Frozen = 3,
}

/// <summary>A chest that was found; it opens by itself when its time is over, and costs something before.</summary>
public sealed class Chest
{
    public required string Id { get; init; }

    public required int Kind { get; init; }

    /// <summary>0 while it is frozen.</summary>
    public int Started { get; set; }

    public int Seconds { get; init; }

    /// <summary>Who had it; 0 when it stood on a block.</summary>
    public int Monster { get; init; }

    public string Block { get; init; } = "";
}
