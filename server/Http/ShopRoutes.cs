/*
 * Registers the shops' addresses and leaves listing and buying to the rule class of each shop.
 */
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>Shops in town, sets of items and walk stones.</summary>
internal static class ShopRoutes
{
    public static void Add(GameApi api)
    {
        // Only exactly "desc" gives true; a missing or different _sort gives false.
        api.Get("/my/placeShop", call => call.Page(TownShops.List(call.Turn, call.NumberAsked("placeFunction"), call.Asked("_sort") == "desc")));
        api.Post<Wire.PlaceShop.PurchaseProduct[]>("/my/placeShop", (call, wishes) => TownShops.Buy(call.Turn, wishes));
        api.Get("/my/billingItemsShop", call => Call.List(ItemSets.List(call.Turn)));
        api.Post<Wire.BillingItemShop.PurchaseProduct>("/my/billingItemsShop", (call, wish) => ItemSets.Buy(call.Turn, wish.id));
        api.Get("/my/walkStonesShop", call => Call.List(StoneStore.List(call.Turn, call.NumberAsked("age"))));
        // The receipt is entered before anything is bought. If TryAdd refuses it, nothing is
        // bought and the answer is the stones as they are.
        api.Post<Wire.WalkStoneShop.PurchaseProduct>("/my/walkStonesShop", (call, wish) =>
            call.Services.Receipts.TryAdd(StoneStore.Receipt(wish)) ? StoneStore.Buy(call.Turn, wish) : Wallet.Stones(call.Turn));
        api.Get("/my/walkStones", call => Wallet.Stones(call.Turn));
    }
}
