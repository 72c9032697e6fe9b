using App.Network.Entity.ItemDrip;

namespace App.Network.Service.My;

/// <summary>The drips that the player's items and gold pay for.</summary>
public sealed class MyItemDrips() : DripRequest<ItemDrip, ItemDripResult>("/my/itemDrips");
