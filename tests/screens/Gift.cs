using System;
using App.Network;
using App.Network.Entity.Debug;
using App.Network.Service;
using App.Network.Service.Debug;

namespace Tests;

/// <summary>Gives the player items and what monsters leave, by a server for developers.</summary>
internal static class Gift
{
    /// <summary>Plays on until the player has it.</summary>
    public static void Give(int id, int count, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        new DebugAddItem().Post(id, count, () => isGiven = true);
        stepUntil(() => isGiven);
    }

    /// <summary>As if he had beaten a monster so often.</summary>
    public static void GiveDrops(int monsterId, int count, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        new Drops().Post(monsterId, count, () => isGiven = true);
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
