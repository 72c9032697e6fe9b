using System;
using App.Network.Entity.BillingItemShop;
using App.Network.Entity.WalkStone;

namespace App.Network.Service.My;

/// <summary>The shop that takes walk stones.</summary>
public sealed class MyBillingItemsShop() : MyRequest("/my/billingItemsShop")
{
    /// <summary>Why nothing was bought.</summary>
    public enum FailureReason
    {
        None = 0,
        NoInventorySpace = 1,
        NoItemSpace = 2,
        OutOfSaleTerm = 3,
        NotEnoughWalkStone = 4,
    }

    /// <summary>None for a failure that isn't the buyer's.</summary>
    public static FailureReason GetFailureReason(ErrorInfo errorInfo) => (errorInfo.status, errorInfo.code) switch
    {
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.BAD_REQUEST_NO_INVENTORY_SPACE) => FailureReason.NoInventorySpace,
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.BAD_REQUEST_NO_ITEM_SPACE) => FailureReason.NoItemSpace,
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.BAD_REQUEST_OUT_OF_SALE_TERM) => FailureReason.OutOfSaleTerm,
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.BAD_REQUEST_NOT_ENOUGH_POINTS) => FailureReason.NotEnoughWalkStone,
        _ => FailureReason.None,
    };

    public void Get(Action<Product[]>? onSuccess)
    {
        Begin();
        GetJson(Values(onSuccess), null);
    }

    /// <param name="purchaseProduct">What to buy.</param>
    /// <param name="onSuccess">Takes the walk stones that are left.</param>
    /// <param name="onFailure">Takes why nothing was bought.</param>
    public void Post(PurchaseProduct purchaseProduct, Action<WalkStone>? onSuccess, Action<FailureReason>? onFailure)
    {
        Begin();
        PostJson(
            purchaseProduct,
            Data(onSuccess),
            Claim(onFailure, error => GetFailureReason(error) is var reason and not FailureReason.None ? reason : (FailureReason?)null));
    }
}
