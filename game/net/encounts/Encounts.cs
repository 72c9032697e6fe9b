using System;
using App.Network.Entity.Encount;

namespace App.Network.Service.Encount;

/// <summary>Who is met on the city blocks around the player.</summary>
public sealed class Encounts() : ResourceRequest(NetworkConfig.GetEncountsEndpoint(), "/encounts")
{
    public void Put(EncountBlock encountBlock, Action<Entity.Encount.Encount[]>? onSuccess)
    {
        Begin();
        PutJson(encountBlock, Values(onSuccess), null);
    }
}
