using System;
using App.Network.Entity.Debug;

namespace App.Network.Service.Debug;

/// <summary>An item out of nothing, from a server for development.</summary>
public sealed class DebugAddItem() : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/debug/addItem")
{
    public void Post(int id, int count, Action? onSuccess)
    {
        Begin();
        PostJson(new ItemAdding { id = id, count = count }, Nothing(onSuccess), null);
    }
}
