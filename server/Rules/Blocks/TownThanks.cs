using System;
using System.Linq;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Every seventh day the town says thank you for its open blocks; the first time as soon as there are enough.</summary>
public static class TownThanks
{
    private const int Days = 7;
    private const int History = 30;

    public static bool IsWaiting(Turn turn) =>
        turn.Player.Blocks.CountOpen >= turn.Numbers["thanks", "from open blocks"]
        && (turn.Player.Thanks.Count == 0 || turn.Today >= turn.Rules.DayOf(turn.Player.Thanks[^1].Time) + Days);

    /// <summary>What it would be now. Before there are enough blocks, it is what the first one will be at least.</summary>
    public static Wire.BlockBonus.BlockBonusReward Next(Turn turn)
    {
        int open = Math.Clamp(turn.Player.Blocks.CountOpen, turn.Numbers["thanks", "from open blocks"], turn.Numbers["limit", "thanked blocks"]);
        int Reward(string what) => turn.Numbers["thanks", "every week", what] + (open / 10 * turn.Numbers["thanks", "ten open blocks", what]);
        return new Wire.BlockBonus.BlockBonusReward { vmp = Reward("points"), gold = Reward("gold"), lvExp = Reward("experience") };
    }

    /// <summary>Nothing but an empty answer when none waits.</summary>
    public static Wire.BlockBonus.RegularBlockBonusReceivedResult Receive(Turn turn)
    {
        if (!IsWaiting(turn))
        {
            return new Wire.BlockBonus.RegularBlockBonusReceivedResult();
        }

        Player player = turn.Player;
        Wire.BlockBonus.BlockBonusReward reward = Next(turn);
        bool levelUp = BlockBonuses.Give(turn, reward);
        player.Thanks.Add(new Thanks(turn.Now, reward.vmp, reward.gold, reward.lvExp));
        player.Thanks.RemoveRange(0, Math.Max(0, player.Thanks.Count - History));
        return new Wire.BlockBonus.RegularBlockBonusReceivedResult
        {
            regularBonus = new Wire.BlockBonus.RegularBlockBonusReceived
            {
                reward = reward,
                playerUpdates = BlockBonuses.Updates(turn),
                lvUp = levelUp,
                regularBonusHistory = [.. player.Thanks.AsEnumerable().Reverse().Select(thanks => new Wire.BlockBonus.RegularBonusHistory
                {
                    vmp = thanks.Points,
                    gold = thanks.Gold,
                    lvExp = thanks.Experience,
                    date = thanks.Time,
                })],
            },
        };
    }
}
