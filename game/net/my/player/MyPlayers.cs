using System;
using App.Network.Entity.Player;
using App.Work;
using Fwk.Core;

namespace App.Network.Service.My;

/// <summary>The players of the account: the game makes one.</summary>
public sealed class MyPlayers() : MyRequest("/my/players")
{
    /// <param name="playerMaking">The new player's name and skin.</param>
    /// <param name="onSuccess">Takes the ids, which all later requests tell.</param>
    /// <param name="onFailure">The name isn't allowed.</param>
    public void Post(PlayerMaking playerMaking, Action<KxUserPlayerUuid>? onSuccess, Action? onFailure)
    {
        Begin();
        PostJson(
            playerMaking,
            Data<KxUserPlayerUuid>(made =>
            {
                UserData.instance.uuid = made.player!.uuid;
                UserData.instance.userId = made.user!.id;
                UserData.instance.playerId = made.player.id;
                onSuccess.Call(made);
            }),
            Claim(onFailure, error => error.code == NetworkError.BAD_REQUEST_INVALID_PLAYER_NAME));
    }
}
