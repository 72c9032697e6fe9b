using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>What can be paid with an item in place of walk stones.</summary>
internal static class Substitutes
{
    /// <summary>Tells of the one payment that was made.</summary>
    public static (Wire.Alternate.ConsumeAlternateItemResult? Item, Wire.Alternate.ConsumeWalkStoneResult? Stones) Pay(
        Turn turn, int item, int count, int stones, bool prefersItem)
    {
        if (prefersItem && Bag.TryTake(turn, item, count))
        {
            return (new Wire.Alternate.ConsumeAlternateItemResult { id = item, usedCount = count, remainingCount = Bag.Free(turn, item) }, null);
        }

        Wallet.PayStones(turn, stones);
        return (null, new Wire.Alternate.ConsumeWalkStoneResult { usedCount = stones, remainingWalkStone = Wallet.Stones(turn) });
    }
}
