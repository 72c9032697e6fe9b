using System;
using App.Network.Entity.Debug;
using App.Network.Entity.WalkStone;

namespace App.Network.Service.Debug;

/// <summary>Gives a player walk stones, on a server for development.</summary>
public sealed class DebugAddFreeWalkStone() : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/debug/addFreeWalkStone")
{
    public void Post(FreeWalkStone freeWalkStone, Action<WalkStone>? onSuccess)
    {
        Begin();
        PostJson(freeWalkStone, Data(onSuccess), null);
    }
}
