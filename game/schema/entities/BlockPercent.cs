namespace App.Network.Entity.BlockPercent;

/// <summary>How full a block is.</summary>
public class BlockPercent
{
    public string blockId = string.Empty;
    public int percent;
}

/// <summary>How full the blocks are that were asked for, with a bonus that waits.</summary>
public class BlockPercentsAndBlockBonus
{
    public BlockPercent[] blockPercents = [];
    public BlockBonus.BlockBonus? blockBonus;
}
