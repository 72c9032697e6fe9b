/*
 * Sends the shield and its orbs as one body, so both change through a single PUT; success carries
 * no data.
 */
using System;
using App.Network.Entity.Player;

namespace App.Network.Service.My;

/// <summary>The player's shield and its orbs.</summary>
public sealed class MyPlayerShieldAndOrbs() : MyRequest("/my/player/shieldAndOrbs")
{
    public void Put(PlayerShieldAndOrbsUpdating playerShieldAndOrbsUpdating, Action? onSuccess)
    {
        Begin();
        PutJson(playerShieldAndOrbsUpdating, Nothing(onSuccess), null);
    }
}
