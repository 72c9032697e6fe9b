/*
 * Takes all but one value from the service's enum, so a cast between the two keeps its meaning;
 * MaxTreasureBoxSlot has its own number.
 */
using App.Network.Service.My;

namespace App.Sequence.PurchaseShop;

/// <summary>Why nothing was bought for walk stones.</summary>
public enum FailureReason
{
    None = MyBillingItemsShop.FailureReason.None,
    NoInventorySpace = MyBillingItemsShop.FailureReason.NoInventorySpace,
    NoItemSpace = MyBillingItemsShop.FailureReason.NoItemSpace,
    OutOfSaleTerm = MyBillingItemsShop.FailureReason.OutOfSaleTerm,
    NotEnoughWalkStone = MyBillingItemsShop.FailureReason.NotEnoughWalkStone,
    MaxTreasureBoxSlot = 6,
}
