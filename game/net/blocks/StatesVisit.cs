using System;
using App.Network.Entity.BlockState;

namespace App.Network.Service.Block;

/// <summary>The player walks over a city block.</summary>
public sealed class StatesVisit() : BlockStateRequest("/states/visit")
{
    /// <summary>Doesn't wait behind taps and other requests.</summary>
    /// <param name="stateUpdating">The block.</param>
    /// <param name="onSuccess">Takes the block's new state, and what came of it.</param>
    /// <param name="onFailure">The player isn't there.</param>
    public void Put(StateUpdating stateUpdating, Action<StateChangingResponse>? onSuccess, Action? onFailure)
    {
        Begin();
        PutJson(stateUpdating, Data(onSuccess), Claim(onFailure, ShowIfOutOfRange), parallel: true);
    }
}
