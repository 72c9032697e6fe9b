/*
 * Sends an array of magic slot changes in one PUT; success calls back without data, failure has no
 * callback.
 */
using System;
using App.Network.Entity.Player;

namespace App.Network.Service.My;

/// <summary>The magic in the player's slots.</summary>
public sealed class MyPlayerMagics() : MyRequest("/my/player/magics")
{
    public void Put(PlayerMagicUpdating[] playerMagicUpdating, Action? onSuccess)
    {
        Begin();
        PutJson(playerMagicUpdating, Nothing(onSuccess), null);
    }
}
