using System;
using Engine;
using Fwk.Core;

namespace App.Purchase;

public sealed partial class PurchaseStoreEventListener
{
    /// <summary>Something that the store is asked. The first of the two answers of its kind ends it.</summary>
    private abstract class Process<T>(Action<T>? onSucceeded, Action<FailureReason, string>? onFailure)
    {
        public void Execute()
        {
            AddListeners();
            Ask();
        }

        protected abstract void Ask();

        protected abstract void AddListeners();

        protected abstract void RemoveListners();

        protected void OnSucceed(T answer)
        {
            RemoveListners();
            onSucceeded.Call(answer);
        }

        protected void OnFailed(FailureReason reason, string error)
        {
            RemoveListners();
            onFailure.Call(reason, error);
        }
    }

    private sealed class RequestQueryProcess(
        PurchaseStoreEventListener eventListner, string[] productIds, Action<StorePurchase[]>? onSucceeded, Action<FailureReason, string>? onFailure)
        : Process<StorePurchase[]>(onSucceeded, onFailure)
    {
        protected override void Ask() => eventListner.m_Store.QueryInventory(productIds);

        protected override void AddListeners()
        {
            eventListner.onQueryInventorySucceeded += OnSucceed;
            eventListner.onQueryInventoryFailed += OnFailed;
        }

        protected override void RemoveListners()
        {
            eventListner.onQueryInventorySucceeded -= OnSucceed;
            eventListner.onQueryInventoryFailed -= OnFailed;
        }
    }

    private sealed class PurchaseProductProcess(
        PurchaseStoreEventListener eventListner, string productId, Action<StorePurchase>? onSucceeded, Action<FailureReason, string>? onFailure)
        : Process<StorePurchase>(onSucceeded, onFailure)
    {
        protected override void Ask() => eventListner.m_Store.PurchaseProduct(productId);

        protected override void AddListeners()
        {
            eventListner.onPurchaseSucceeded += OnSucceed;
            eventListner.onPurchaseFailed += OnFailed;
        }

        protected override void RemoveListners()
        {
            eventListner.onPurchaseSucceeded -= OnSucceed;
            eventListner.onPurchaseFailed -= OnFailed;
        }
    }

    private sealed class FinishTransactionProcess(
        PurchaseStoreEventListener eventListner, string productId, Action<StorePurchase>? onSucceeded, Action<FailureReason, string>? onFailure)
        : Process<StorePurchase>(onSucceeded, onFailure)
    {
        protected override void Ask() => eventListner.m_Store.ConsumeProduct(productId);

        protected override void AddListeners()
        {
            eventListner.onConsumePurchaseSucceeded += OnSucceed;
            eventListner.onConsumePurchaseFailed += OnFailed;
        }

        protected override void RemoveListners()
        {
            eventListner.onConsumePurchaseSucceeded -= OnSucceed;
            eventListner.onConsumePurchaseFailed -= OnFailed;
        }

        private void OnFailed(string error) => OnFailed(FailureReason.FinishTransaction, error);
    }
}
