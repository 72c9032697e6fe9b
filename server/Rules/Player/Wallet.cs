/*
 * Adds to and pays from a player's gold, points and walk stones. Additions of gold and points are
 * cut at a limit, while payments go through Check, which throws before anything is taken if the
 * amount is negative or more than is owned.
 */
using System;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Gold, points and walk stones. Nothing falls below 0, nothing rises above its limit.</summary>
public static class Wallet
{
    /// <summary>
    /// Added as long, so that a sum past int.MaxValue is cut to the limit and doesn't turn
    /// negative.
    /// </summary>
    public static void AddGold(Turn turn, int amount) => turn.Player.Gold = Limit(turn, turn.Player.Gold + (long)amount);

    public static void AddPoints(Turn turn, int amount) => turn.Player.Points = Limit(turn, turn.Player.Points + (long)amount);

    public static void AddStones(Turn turn, int amount) => turn.Player.FreeStones += amount;

    public static void PayGold(Turn turn, long amount) => turn.Player.Gold -= Check(amount, turn.Player.Gold, Code.NotEnoughPoints);

    public static void PayPoints(Turn turn, long amount) => turn.Player.Points -= Check(amount, turn.Player.Points, Code.NotEnoughPoints);

    /// <summary>Those that were a present go first.</summary>
    public static void PayStones(Turn turn, int amount, Code refusal = Code.NotEnoughStones)
    {
        Player player = turn.Player;
        Check(amount, player.FreeStones + player.PaidStones, refusal);
        // With 3 free and 10 paid stones, a price of 5 takes 3 free and 2 paid.
        long free = Math.Min(amount, player.FreeStones);
        player.FreeStones -= free;
        player.PaidStones -= amount - free;
    }

    public static Wire.WalkStone.WalkStone Stones(Turn turn) =>
        new() { paidWalkStone = turn.Player.PaidStones.ToString(), freeWalkStone = turn.Player.FreeStones.ToString() };

    private static int Check(long amount, long owned, Code refusal) =>
        amount >= 0 && amount <= owned ? (int)Math.Min(amount, int.MaxValue) : throw new Refusal(refusal);

    /// <summary>
    /// Points share this limit with gold.
    /// </summary>
    private static int Limit(Turn turn, long amount) => (int)Math.Min(amount, turn.Numbers["limit", "gold"]);
}
