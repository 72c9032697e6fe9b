using System;
using App.Network.Entity.BlockState;

namespace App.Network.Service.Block;

/// <summary>The player taps city blocks.</summary>
public sealed class StatesTap() : BlockStateRequest("/states/tap")
{
    /// <param name="stateUpdatingsWithTapLocation">The place, and the blocks around it.</param>
    /// <param name="onSuccess">Takes the blocks' new states, and what came of them.</param>
    /// <param name="onFailure">The blocks are too far away or can't change.</param>
    public void Put(StateUpdatingsWithTapLocation stateUpdatingsWithTapLocation, Action<StateChangingsResponse>? onSuccess, Action? onFailure)
    {
        Begin();
        PutJson(stateUpdatingsWithTapLocation, Data(onSuccess), Claim(onFailure, error => ShowIfOutOfRange(error) || IsUnchangeable(error)));
    }

    private static bool IsUnchangeable(ErrorInfo error) =>
        error is { status: NetworkError.STATUS_BAD_REQUEST, code: NetworkError.BAD_REQUEST_INVALID_BLOCK_STATE_CHANGE };
}
