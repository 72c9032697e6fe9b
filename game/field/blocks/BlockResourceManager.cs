namespace App.Field.Maps;

/// <summary>Holds what all blocks are made of. Nothing needs it yet.</summary>
public static class BlockResourceManager
{
    /// <summary>There is no map before it is true.</summary>
    public static bool ready => true;
}
