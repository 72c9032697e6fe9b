using System;
using App.General;
using App.Network.Service.Debug;

namespace Tests;

/// <summary>Gives the player something out of nothing, by a server for developers.</summary>
internal static class Gift
{
    /// <summary>Plays on until the player has it.</summary>
    public static void Give(int id, int count, Action<Func<bool>> stepUntil) => Give(done => new DebugAddItem().Post(id, count, done), stepUntil);

    /// <summary>The same with walk stones.</summary>
    public static void GiveStones(int count, Action<Func<bool>> stepUntil) => Give(done => PurchaseUtilities.DebugPurchaseFreeStone(count, _ => done()), stepUntil);

    private static void Give(Action<Action> ask, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        ask(() => isGiven = true);
        stepUntil(() => isGiven);
    }
}
