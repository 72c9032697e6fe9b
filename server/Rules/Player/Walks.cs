using System;
using Server.Players;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Turns the way between the places that requests have told into points. Whoever rides or jumps gets nothing for it.</summary>
public static class Walks
{
    /// <summary>Requests come in bursts; a step needs some time to have a speed.</summary>
    private const int ShortestStep = 5;

    /// <summary>Milliseconds by which a place may come late, since requests wait for each other.</summary>
    private const int LongestDelay = 600_000;

    public static void Step(Turn turn)
    {
        Walk walk = turn.Player.Walk;
        if (turn.Place is not { } place || turn.PlaceTime <= 0)
        {
            return;
        }

        if (turn.Now < walk.Told || turn.PlaceTime < walk.Time - LongestDelay)
        {
            // A clock was put back. Nothing would count until it has caught up with what it said before.
            walk.Time = 0;
        }

        if (turn.PlaceTime <= walk.Time || (walk.Time > 0 && turn.Now - walk.Told < ShortestStep))
        {
            return;
        }

        if (walk.Time > 0)
        {
            // Both clocks have to agree that the time was there.
            double seconds = Math.Min((turn.PlaceTime - walk.Time) / 1000.0, turn.Now - walk.Told + 1);
            double metres = (place - new Spot(walk.X, walk.Y)).Length;
            if (metres <= seconds * turn.Numbers["walk", "metres a second"])
            {
                Deeds.Count(turn, Deed.Metre, (long)(walk.Metres + metres) - (long)walk.Metres);
                walk.Metres += metres;
                walk.Seconds += seconds;
            }
        }

        (walk.X, walk.Y, walk.Time, walk.Told) = (place.X, place.Y, turn.PlaceTime, turn.Now);
    }

    /// <summary>What is left of a division stays for the next time.</summary>
    public static Wire.Speed.Speed Report(Turn turn)
    {
        Walk walk = turn.Player.Walk;
        double perPoint = turn.Numbers["walk", "metres a point"] / Ranks.Of(turn).MoveVmpRate;
        int points = (int)((walk.Metres - walk.Paid) / perPoint);
        walk.Paid += points * perPoint;
        int added = Boosts.Raise(turn, EffectKind.MorePoints, points);
        Wallet.AddPoints(turn, added);
        Looks.Earn(turn);
        long total = (long)walk.Metres, metres = total - walk.Reported;
        double seconds = walk.Seconds;
        (walk.Reported, walk.Seconds) = (total, 0);
        return new Wire.Speed.Speed
        {
            averageSpeed = seconds > 0 ? (float)(metres / seconds) : 0,
            validSpeed = true,
            vmp = turn.Player.Points,
            addedVmp = added,
            totalMoveDistance = total.ToString(),
            addedMoveDistance = metres.ToString(),
        };
    }
}
