using System;
using System.Collections.Generic;
using System.Linq;
using App.Network.Entity.BlockState;

namespace App.Network.Service.Block;

/// <summary>How far the player has come with city blocks. The title's map may ask before there is a player: then nothing is answered.</summary>
public sealed class States() : ResourceRequest(NetworkConfig.GetBlocksEndpoint(), "/states")
{
    public void Get(IEnumerable<string> blockIds, Action<StateResponse[]>? onSuccess)
    {
        Begin(query: string.Join('&', blockIds.Select(blockId => "blockIds[]=" + Escape(blockId))));
        GetJson(Values(onSuccess), Claim((Action<string>?)null, NetworkError.NOT_FOUND));
    }
}
