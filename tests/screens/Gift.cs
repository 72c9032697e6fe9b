using System;
using App.Network;
using App.Network.Entity.Debug;
using App.Network.Service;

namespace Tests;

/// <summary>An item out of nothing, from a server for developers.</summary>
internal sealed class Gift() : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/debug/addItem")
{
    /// <summary>Plays on until the player has it.</summary>
    public static void Give(int id, int count, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        new Gift().Post(new ItemAdding { id = id, count = count }, () => isGiven = true);
        stepUntil(() => isGiven);
    }

    private void Post(ItemAdding item, Action onSuccess)
    {
        Begin();
        PostJson(item, Nothing(onSuccess), null);
    }
}
