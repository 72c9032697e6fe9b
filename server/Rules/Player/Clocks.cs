using System;
using System.Linq;
using Server.Players;

namespace Server.Rules;

/// <summary>When the server's clock was put back, what began later than now begins now: else it would last until the clock has caught up.</summary>
internal static class Clocks
{
    /// <summary>Seconds after which the time is noted again: at every request, each would have to write the player.</summary>
    private const int Interval = 60;

    public static void Check(Turn turn)
    {
        Player player = turn.Player;
        bool isPutBack = turn.Now < player.Seen;
        if (isPutBack || turn.Now - player.Seen >= Interval)
        {
            player.Seen = turn.Now;
        }

        if (!isPutBack)
        {
            return;
        }

        foreach (ChestSlot slot in player.Chests)
        {
            slot.Since = Math.Min(slot.Since, turn.Now);
            if (slot.Chest is { } chest)
            {
                chest.Started = Math.Min(chest.Started, turn.Now);
            }
        }

        foreach (Boost boost in player.Boosts.Append(player.Ailment).OfType<Boost>())
        {
            boost.Since = Math.Min(boost.Since, turn.Now);
        }

        foreach ((string id, BlockRecord block) in player.Blocks.All.Where(row => IsAhead(row.Value)))
        {
            player.Blocks.Change(id);
            (block.Visited, block.Gathered, block.Fought) =
                (Math.Min(block.Visited, turn.Now), Math.Min(block.Gathered, turn.Now), Math.Min(block.Fought, turn.Now));
        }

        if (player.Thanks is [.., var thanks] && thanks.Time > turn.Now)
        {
            player.Thanks[^1] = thanks with { Time = turn.Now };
        }

        bool IsAhead(BlockRecord block) => block.Visited > turn.Now || block.Gathered > turn.Now || block.Fought > turn.Now;
    }
}
