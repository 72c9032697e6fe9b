using System;
using App.Network.Entity.PlaceShop;

namespace App.Network.Service.My;

/// <summary>The shops on the map.</summary>
public sealed class MyPlaceShop() : MyRequest("/my/placeShop")
{
    /// <summary>Which products come first.</summary>
    public enum Sort
    {
        Asc = 0,
        Desc = 1,
    }

    /// <param name="sortEnum">The order.</param>
    /// <param name="placeFunction">The id of the shop's place function.</param>
    /// <param name="onSuccess">Takes the page, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void Get(Sort sortEnum, int placeFunction, Action<Product[], int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin(query: $"placeFunction={placeFunction}&_sort={ToWord(sortEnum)}");
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }

    /// <param name="purchaseProduct">What to buy, and how much of it.</param>
    /// <param name="onSuccess">It is bought.</param>
    /// <param name="onFailure">Takes the code: the bag is full, or the points don't suffice.</param>
    public void Post(PurchaseProduct[] purchaseProduct, Action? onSuccess, Action<string>? onFailure)
    {
        Begin();
        PostJson(purchaseProduct, Nothing(onSuccess), Claim(onFailure, NetworkError.BAD_REQUEST_NO_INVENTORY_SPACE, NetworkError.BAD_REQUEST_OUT_OF_VMP));
    }
}
