namespace App.Network.Entity.Alternate;

/// <summary>Payment with an item in place of walk stones.</summary>
public class ConsumeAlternateItemResult
{
    public int id;
    public int usedCount;
    public int remainingCount;
}

/// <summary>Payment with walk stones.</summary>
public class ConsumeWalkStoneResult
{
    public int usedCount;
    public WalkStone.WalkStone? remainingWalkStone;
}
