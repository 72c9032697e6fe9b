using System;
using App.Network.Entity.BlockState;

namespace App.Network.Service.Block;

/// <summary>The player begins anew with a city block.</summary>
public sealed class StatesReset() : BlockStateRequest("/states/reset")
{
    /// <param name="stateUpdatingWithConsumptionType">The block, and what pays for it.</param>
    /// <param name="onSuccess">Takes the block's new state.</param>
    /// <param name="onFailure">Takes whether it is walk stones that don't suffice, or else points.</param>
    public void Put(StateUpdatingWithConsumptionType stateUpdatingWithConsumptionType, Action<StateChangingResponse>? onSuccess, Action<bool>? onFailure)
    {
        Begin();
        PutJson(stateUpdatingWithConsumptionType, Data(onSuccess), ClaimPayment(onFailure));
    }
}
