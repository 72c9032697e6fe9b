/*
 * Sends the weapon and its orbs as one body in a single PUT; callers get no data and no failure
 * callback.
 */
using System;
using App.Network.Entity.Player;

namespace App.Network.Service.My;

/// <summary>The player's weapon and its orbs.</summary>
public sealed class MyPlayerWeaponAndOrbs() : MyRequest("/my/player/weaponAndOrbs")
{
    public void Put(PlayerWeaponAndOrbsUpdating playerWeaponAndOrbsUpdating, Action? onSuccess)
    {
        Begin();
        PutJson(playerWeaponAndOrbsUpdating, Nothing(onSuccess), null);
    }
}
