/*
 * Sends armour and accessories together in one PUT, apart from weapon and shield; the caller
 * learns only that it succeeded, without any data.
 */
using System;
using App.Network.Entity.Player;

namespace App.Network.Service.My;

/// <summary>The player's armour and accessories.</summary>
public sealed class MyPlayerProtectorAndAccessories() : MyRequest("/my/player/protectorAndAccessories")
{
    public void Put(PlayerProtectorAndAccessoriesUpdating playerProtectorAndAccessoriesUpdating, Action? onSuccess)
    {
        Begin();
        PutJson(playerProtectorAndAccessoriesUpdating, Nothing(onSuccess), null);
    }
}
