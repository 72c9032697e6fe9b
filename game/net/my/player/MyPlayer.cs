using System;
using App.Network.Entity.Player;

namespace App.Network.Service.My;

/// <summary>The player, with what else changes together with it.</summary>
public sealed class MyPlayer() : MyRequest("/my/player")
{
    /// <param name="onSuccess">Takes the player.</param>
    /// <param name="onFailure">The account has no player.</param>
    public void Get(Action<PlayerWithOtherParams>? onSuccess, Action? onFailure)
    {
        Begin();
        GetJson(Data(onSuccess), Claim(onFailure, IsMissing));
    }

    /// <param name="playerUpdating">The name and the skin that the player is to have.</param>
    /// <param name="onSuccess">Takes the player as it is now.</param>
    /// <param name="onFailure">The account has no player, or the name isn't allowed.</param>
    public void Put(PlayerUpdating playerUpdating, Action<PlayerWithOtherParams>? onSuccess, Action? onFailure)
    {
        Begin();
        PutJson(playerUpdating, Data(onSuccess), Claim(onFailure, error => IsMissing(error) || error.code == NetworkError.BAD_REQUEST_INVALID_PLAYER_NAME));
    }

    private static bool IsMissing(ErrorInfo error) => error is { status: NetworkError.STATUS_NOT_FOUND, code: NetworkError.NOT_FOUND };
}
