using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>What can be paid with an item in place of walk stones.</summary>
internal static class Substitutes
{
    /// <summary>Pays with the item or not at all if it is asked for. Tells of the one payment that was made.</summary>
    public static (Wire.Alternate.ConsumeAlternateItemResult? Item, Wire.Alternate.ConsumeWalkStoneResult? Stones) Pay(
        Turn turn, int item, int count, int stones, bool withItem)
    {
        if (withItem)
        {
            return Bag.TryTake(turn, item, count)
                ? (new Wire.Alternate.ConsumeAlternateItemResult { id = item, usedCount = count, remainingCount = Bag.Free(turn, item) }, null)
                : throw new Refusal(Code.NotEnoughStones);
        }

        Wallet.PayStones(turn, stones);
        return (null, new Wire.Alternate.ConsumeWalkStoneResult { usedCount = stones, remainingWalkStone = Wallet.Stones(turn) });
    }
}
