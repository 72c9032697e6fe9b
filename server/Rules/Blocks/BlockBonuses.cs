/*
 * Rewards players for lands that are open to 100 percent. Openings.Open calls Note after each
 * opening, which puts newly whole lands into WholeLands; Next describes the front of that list,
 * and Receive takes one land out, pays the one reward chosen and offers the next. RewardedLands
 * holds the lands queued so far, so closing and reopening a block doesn't queue its land again.
 * TownThanks pays through Give and reads the new balances through Updates.
 */
using System.Linq;
using Server.Players;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Neighborhoods and towns that are open as a whole: the player chooses one of three rewards, once for each.</summary>
public static class BlockBonuses
{
    /// <summary>
    /// Lands.Percent rounds down, so a land with 199 of 200 blocks open stands at 99 and isn't
    /// whole yet.
    /// </summary>
    private const int Whole = 100;

    /// <summary>After a block was opened, for the first time or again.</summary>
    public static void Note(Turn turn, string block)
    {
        // The first two lands count single blocks, the larger ones count lands. RewardedLands.Add
        // must stay the last filter because it changes the set: placed before the percent check,
        // it would mark a land at 40 percent as rewarded.
        foreach (string land in turn.Rules.Atlas.IdsAround(block).Take(2)
            .Where(land => Lands.Percent(turn, land) == Whole).Where(turn.Player.RewardedLands.Add))
        {
            turn.Player.WholeLands.Add(land);
            if (Event(land) == "neighborhood")
            {
                Deeds.Count(turn, Deed.NeighborhoodOpen);
                Looks.Earn(turn);
            }
        }
    }

    /// <summary>The one that waits longest.</summary>
    public static Wire.BlockBonus.BlockBonus? Next(Turn turn) => turn.Player.WholeLands.Select(land => new Wire.BlockBonus.BlockBonus
    {
        blockId = land,
        blockName = turn.Rules.Atlas.FindRealm(land)!.Value.Name.In(turn.IsJapanese),
        bonusVmp = turn.Numbers["all open", Event(land), "points"],
        bonusGold = turn.Numbers["all open", Event(land), "gold"],
        bonusLvExp = turn.Numbers["all open", Event(land), "experience"],
    }).FirstOrDefault();

    public static Wire.BlockBonus.BlockBonusReceivedResult Receive(Turn turn, Wire.BlockBonus.Receiving choice)
    {
        // Remove is the check as well: a land that isn't waiting is refused, so asking twice can't
        // pay twice.
        if (!turn.Player.WholeLands.Remove(choice.blockId))
        {
            throw new Refusal(Code.NotFound);
        }

        string land = Event(choice.blockId);
        Wire.BlockBonus.BlockBonusReward reward = choice.bonusType switch
        {
            "vmp" => new() { vmp = turn.Numbers["all open", land, "points"] },
            "gold" => new() { gold = turn.Numbers["all open", land, "gold"] },
            "lv_exp" => new() { lvExp = turn.Numbers["all open", land, "experience"] },
            _ => throw new Refusal(Code.BadRequest),
        };
        // Paid before the answer is built, so that Updates reads the new balances.
        bool levelUp = Give(turn, reward);
        return new Wire.BlockBonus.BlockBonusReceivedResult
        {
            reward = reward,
            playerUpdates = Updates(turn),
            lvUp = levelUp,
            remainingBlockBonus = Next(turn),
        };
    }

    internal static bool Give(Turn turn, Wire.BlockBonus.BlockBonusReward reward)
    {
        Wallet.AddPoints(turn, reward.vmp);
        Wallet.AddGold(turn, reward.gold);
        return Strength.AddExperience(turn, reward.lvExp);
    }

    internal static Wire.BlockBonus.PlayerUpdates Updates(Turn turn)
    {
        Player player = turn.Player;
        return new Wire.BlockBonus.PlayerUpdates { hp = player.Hp, mp = player.Mp, vmp = player.Points, gold = player.Gold, lvExp = player.Experience };
    }

    private static string Event(string land) => Ids.Read(land).Level == 2 ? "neighborhood" : "town";
}
