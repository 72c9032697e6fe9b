namespace Server.Players;

/// <summary>A player's block. Times are seconds since 1970, 0 is never.</summary>
public sealed class BlockRecord
{
    public int Visited { get; set; }

    public bool IsOpen { get; set; }

    /// <summary>Its first opening has paid what is paid only once.</summary>
    public bool WasOpen { get; set; }

    public int Gathered { get; set; }

    /// <summary>When somebody was fought there last.</summary>
    public int Fought { get; set; }
}
