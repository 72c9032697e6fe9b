using System;
using App.Network.Entity.Block;
using App.Network.Entity.BlockPercent;

namespace App.Network.Service.My;

/// <summary>How much of each block the player has opened.</summary>
public sealed class MyBlockPercents() : MyRequest("/my/blockPercents")
{
    public void Put(BlockIds blockIds, Action<BlockPercentsAndBlockBonus>? onSuccess)
    {
        Begin();
        PutJson(blockIds, Data(onSuccess), null);
    }
}
