using System;
using App.Network.Entity.Player;

namespace App.Network.Service.My;

/// <summary>The player's battle pockets.</summary>
public sealed class MyPlayerPockets() : MyRequest("/my/player/pockets")
{
    public void Put(PlayerPocketUpdating[] playerPocketUpdating, Action? onSuccess)
    {
        Begin();
        PutJson(playerPocketUpdating, Nothing(onSuccess), null);
    }

    /// <summary>Uses one piece out of a pocket.</summary>
    /// <param name="slot">The pocket, counted from 1.</param>
    /// <param name="onSuccess">Takes what of the item had no effect.</param>
    /// <param name="onFailure">Takes the code: the pocket is empty, or the item would do nothing.</param>
    public void UsePost(int slot, Action<PlayerPocketUsingResult>? onSuccess, Action<string>? onFailure)
    {
        Begin($"{slot}/use");
        PostJson(
            NoBody,
            Data(onSuccess),
            Claim(
                onFailure,
                NetworkError.NOT_FOUND,
                NetworkError.BAD_REQUEST_OUT_OF_STATUS_ABNORMAL,
                NetworkError.BAD_REQUEST_MAX_CURRENT_HP,
                NetworkError.BAD_REQUEST_MAX_CURRENT_MP));
    }
}
