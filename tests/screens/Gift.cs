using System;
using App.General;
using App.Network;
using App.Network.Entity.Debug;
using App.Network.Service;
using App.Network.Service.Debug;

namespace Tests;

/// <summary>Gives the player something out of nothing, by a server for developers.</summary>
internal static class Gift
{
    /// <summary>Plays on until the player has it.</summary>
    public static void Give(int id, int count, Action<Func<bool>> stepUntil) => Give(done => new DebugAddItem().Post(id, count, done), stepUntil);

    /// <summary>The same with walk stones.</summary>
    public static void GiveStones(int count, Action<Func<bool>> stepUntil) => Give(done => PurchaseUtilities.DebugPurchaseFreeStone(count, _ => done()), stepUntil);

    /// <summary>What a monster leaves, as if it had been beaten so often.</summary>
    public static void GiveDrops(int monsterId, int count, Action<Func<bool>> stepUntil) => Give(done => new Drops().Post(monsterId, count, done), stepUntil);

    private static void Give(Action<Action> ask, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        ask(() => isGiven = true);
        stepUntil(() => isGiven);
    }

    private sealed class Drops() : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/debug/addDrops")
    {
        public void Post(int monsterId, int count, Action onSuccess)
        {
            Begin();
            PostJson(new ItemAdding { id = monsterId, count = count }, Nothing(onSuccess), null);
        }
    }
}
