using System;
using App.Network.Entity.Player;
using App.Work;
using Fwk.Core;

namespace App.Network.Service.Login;

/// <summary>Begins to play.</summary>
public sealed class Login() : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/login")
{
    /// <param name="onSuccess">Takes the account's player, if it has one, and a bonus that waits.</param>
    public void Post(Action<KxUserPlayerUuidAndBlockBonus>? onSuccess)
    {
        Begin();
        PostJson(
            NoBody,
            Data<KxUserPlayerUuidAndBlockBonus>(answer =>
            {
                if (answer.player is { } player)
                {
                    UserData.instance.uuid = player.uuid;
                    UserData.instance.playerId = player.id;
                }

                onSuccess.Call(answer);
            }),
            null);
    }
}
