/*
 * Sends the worn equipment in one PUT; success brings no data, and a failure isn't reported to the
 * caller.
 */
using System;
using App.Network.Entity.Player;

namespace App.Network.Service.My;

/// <summary>All that the player wears.</summary>
public sealed class MyPlayerEquipments() : MyRequest("/my/player/equipments")
{
    public void Put(PlayerEquipmentsUpdating playerEquipmentsUpdating, Action? onSuccess)
    {
        Begin();
        PutJson(playerEquipmentsUpdating, Nothing(onSuccess), null);
    }
}
