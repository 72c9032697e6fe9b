/*
 * Copies a Gain field by field into the answer types that carry it; the generic form lets the
 * caller choose which kind of TreasureBoxItem is made.
 */
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Things gained, as answers tell of them.</summary>
internal static class Rewards
{
    public static Wire.Reward.Item Tell(Gain gain) =>
        new() { id = gain.Item, count = gain.Count, isNew = gain.IsNew, presentBox = gain.IsPresent, destroyedCount = gain.Destroyed };

    public static T Tell<T>(Gain gain)
        where T : Wire.Item.TreasureBoxItem, new() =>
        new() { id = gain.Item, count = gain.Count, isNew = gain.IsNew, presentBox = gain.IsPresent, destroyedCount = gain.Destroyed };
}
