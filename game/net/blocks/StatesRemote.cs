using System;
using App.Network.Entity.BlockState;

namespace App.Network.Service.Block;

/// <summary>The player opens a city block from afar.</summary>
public sealed class StatesRemote() : BlockStateRequest("/states/remote")
{
    /// <param name="stateUpdatingWithOtherParams">The block, and what pays for it.</param>
    /// <param name="onSuccess">Takes the block's new state, and what came of it.</param>
    /// <param name="onFailure">Takes whether it is walk stones that don't suffice, or else points.</param>
    public void Put(
        StateUpdatingWithOtherParams stateUpdatingWithOtherParams, Action<StateChangingWithBlockBonusResponse>? onSuccess, Action<bool>? onFailure)
    {
        Begin();
        PutJson(stateUpdatingWithOtherParams, Data(onSuccess), ClaimPayment(onFailure));
    }
}
