namespace App.Sound;

/// <summary>What the configuration archive says of the others.</summary>
public sealed class CPKConfig
{
    public int packCount;

    /// <summary>By which each pack is known to be whole and the right one; a server may leave them out.</summary>
    public string[] packHashes = [];
}
