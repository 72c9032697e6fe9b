/*
 * Gathers from open ground that is ripe and near enough. Openings.Tap calls Take for blocks that
 * are already open; Take restarts the growing time, draws each amount listed for the ground and
 * credits it at once.
 */
using System.Globalization;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>What ripe ground gives. Then it grows anew.</summary>
public static class Harvests
{
    /// <summary>Nothing when the block isn't ripe or is too far away.</summary>
    public static Wire.Reward.TapReward? Take(Turn turn, Lot lot)
    {
        // A player whose place is unknown gets nothing either.
        if (!Blocks.IsRipe(turn, lot) || turn.Place is not { } place || lot.DistanceTo(place) > turn.Numbers["harvest", "metres"])
        {
            return null;
        }

        // Growth restarts even if all the draws come out as 0.
        turn.Player.Blocks.Change(lot.Id).Gathered = turn.Now;
        Wire.Reward.TapReward reward = new();
        foreach ((string what, Amount amount) in turn.Numbers.All("harvest", Blocks.Ground(turn, lot).Id.ToString()))
        {
            int count = amount.Draw(turn.Luck);
            switch (what)
            {
                case "hp":
                    // The draw is a percent of the maximum: 10 with a maximum of 250 asks for 25.
                    reward.hp = Strength.AddHp(turn, Strength.MaxHp(turn) * count / 100);
                    break;
                case "mp":
                    reward.mp = Strength.AddMp(turn, Strength.MaxMp(turn) * count / 100);
                    break;
                case "gold":
                    reward.gold = Boosts.Raise(turn, EffectKind.MoreGold, count);
                    Wallet.AddGold(turn, reward.gold);
                    break;
                // Other keys are item ids written as numbers. The answer has room for one item, so
                // the first one drawn above 0 wins and later ones are skipped.
                case var item when count > 0 && reward.item is null:
                    reward.item = Rewards.Tell(Bag.Add(turn, int.Parse(item, CultureInfo.InvariantCulture), count));
                    break;
            }
        }

        return reward;
    }
}
