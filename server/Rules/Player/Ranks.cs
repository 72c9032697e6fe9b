/*
 * Finds a player's rank from the rank points and moves new points in, paying for each rank on the
 * way. Add puts the amount into the pending points first, then moves them over rank by rank;
 * Reward pays out and may call a boss, so whether the player is held is asked anew each round.
 * What is told adds up over several calls with the same answer object.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using MasterData;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Ranks and their rewards. A rank's boss holds back what goes beyond the next rank until it is beaten.</summary>
public static class Ranks
{
    public static playerRankRecord Of(Turn turn) => Of(turn, turn.Player.RankPoints);

    /// <summary>All ranks that this reaches, each with its reward.</summary>
    public static void Add(Turn turn, long amount, Wire.PlayerRankUpable.PlayerRankUpable told)
    {
        Player player = turn.Player;
        long before = player.RankPoints, pending = player.PendingRankPoints;
        List<Wire.Reward.RankUpReward> rewards = [];
        player.PendingRankPoints += amount;
        while (player.PendingRankPoints > 0)
        {
            int rank = Of(turn).Rank;
            // Without a next rank the border is long.MaxValue, so at the top the pending points
            // aren't stopped by it.
            long most = turn.Tables.Ranks.FirstOrDefault(row => row.Rank == rank + 1)?.RankExp ?? long.MaxValue;
            bool isHeld = player.Bosses.Count > 0;
            // With 90 points, 30 pending and the next rank at 100, a free player moves 10, ranks
            // up and has 20 left to move. A held one moves 9, stays at 99 with 21 pending, and the
            // next step of 0 ends the loop.
            long step = Math.Min(player.PendingRankPoints, (isHeld ? most - 1 : most) - player.RankPoints);
            if (step <= 0)
            {
                break;
            }

            player.RankPoints += step;
            player.PendingRankPoints -= step;
            if (Of(turn) is var reached && reached.Rank > rank)
            {
                rewards.Add(Reward(turn, reached, told));
            }
        }

        told.addedRankExp = Sum(told.addedRankExp, player.RankPoints - before);
        // Negative when points that waited from before are moved over: 21 pending, 0 added and all
        // moved gives -21.
        told.addedPendingRankExp = Sum(told.addedPendingRankExp, player.PendingRankPoints - pending);
        told.rankUpRange = [.. told.rankUpRange, .. rewards];
        told.walkStone = Wallet.Stones(turn);
    }

    /// <summary>One answer may tell of several blocks, or of a win and the block that it opens.</summary>
    private static string Sum(string told, long more) =>
        (long.Parse(told, CultureInfo.InvariantCulture) + more).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Relies on the table rising by RankExp, as the last row that fits wins; with no such row Last
    /// throws.
    /// </summary>
    private static playerRankRecord Of(Turn turn, long points) => turn.Tables.Ranks.Last(rank => rank.RankExp <= points);

    private static Wire.Reward.RankUpReward Reward(Turn turn, playerRankRecord rank, Wire.PlayerRankUpable.PlayerRankUpable told)
    {
        // Keeps a level-up from an earlier rank, and AddExperience still runs each time.
        told.lvUp |= Strength.AddExperience(turn, rank.Exp);
        Wallet.AddGold(turn, rank.Gold);
        Wallet.AddPoints(turn, rank.Vmp);
        Wallet.AddStones(turn, rank.WalkStone);
        Wire.Reward.RankUpReward reward = new()
        {
            rank = rank.Rank,
            lvExp = rank.Exp,
            gold = rank.Gold,
            vmp = rank.Vmp,
            walkStone = rank.WalkStone,
            item = rank.ItemId == 0 ? null : Rewards.Tell(Bag.Add(turn, rank.ItemId, 1)),
        };
        if (Encounters.CallBoss(turn) is { } boss)
        {
            told.poppedBoss = Encounters.Tell(boss);
            reward.bossMonster = new Wire.Reward.RankBossMonster { monsterId = boss.Monster, lat = rank.Latitude, lng = rank.Longitude };
        }

        return reward;
    }
}
