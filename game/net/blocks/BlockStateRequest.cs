using System;
using App.UI;

namespace App.Network.Service.Block;

/// <summary>Base of the requests that change city blocks.</summary>
public abstract class BlockStateRequest(string path) : ResourceRequest(NetworkConfig.GetBlocksEndpoint(), path)
{
    /// <summary>The player is too far away: shows what the server says of it.</summary>
    private protected static bool ShowIfOutOfRange(ErrorInfo error)
    {
        bool isOutOfRange = error is { status: NetworkError.STATUS_BAD_REQUEST, code: NetworkError.BAD_REQUEST_BLOCK_RANGE };
        if (isOutOfRange)
        {
            NetworkErrorWindow.ShowWithoutCode(error.message, NetworkErrorWindow.WindowType.OK, null);
        }

        return isOutOfRange;
    }

    /// <summary>Tells a caller who can't pay whether it is walk stones that are missing, or else points.</summary>
    private protected Action<ErrorInfo> ClaimPayment(Action<bool>? onFailure) => Claim(onFailure, error => (error.status, error.code) switch
    {
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.BAD_REQUEST_OUT_OF_VMP) => false,
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.BAD_REQUEST_NOT_ENOUGH_POINTS) => true,
        _ => (bool?)null,
    });
}
