/*
 * Turns the store's events into one answer per question. Each process subscribes to the listener's
 * callbacks for its kind, asks the store, and at the first success or failure unsubscribes and
 * passes the answer on. The listener's callbacks are shared state: every process of a kind that is
 * subscribed at that moment hears the same answer, which isn't compared with the product asked
 * for.
 */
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
            // Subscribed before asking, so that an answer raised during Ask itself isn't missed.
            AddListeners();
            Ask();
        }

        protected abstract void Ask();

        protected abstract void AddListeners();

        protected abstract void RemoveListners();

        protected void OnSucceed(T answer)
        {
            // Unsubscribes first, because the caller may start another process of the same kind at
            // once, and this one would hear its answer too.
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
        PurchaseStoreEventListener listener, string[] productIds, Action<StorePurchase[]>? onSucceeded, Action<FailureReason, string>? onFailure)
        : Process<StorePurchase[]>(onSucceeded, onFailure)
    {
        protected override void Ask() => listener.m_Store.QueryInventory(productIds);

        protected override void AddListeners()
        {
            listener.onQueryInventorySucceeded += OnSucceed;
            listener.onQueryInventoryFailed += OnFailed;
        }

        protected override void RemoveListners()
        {
            // Removal works with a freshly made delegate, since delegates with the same target and
            // method are equal.
            listener.onQueryInventorySucceeded -= OnSucceed;
            listener.onQueryInventoryFailed -= OnFailed;
        }

        /// <summary>
        /// Fits the two-argument callback. The products are dropped, as only the purchases are the
        /// answer here.
        /// </summary>
        private void OnSucceed(StorePurchase[] purchases, StoreProduct[] skus) => OnSucceed(purchases);
    }

    private sealed class PurchaseProductProcess(
        PurchaseStoreEventListener listener, string productId, Action<StorePurchase>? onSucceeded, Action<FailureReason, string>? onFailure)
        : Process<StorePurchase>(onSucceeded, onFailure)
    {
        protected override void Ask() => listener.m_Store.PurchaseProduct(productId);

        protected override void AddListeners()
        {
            listener.onPurchaseSucceeded += OnSucceed;
            listener.onPurchaseFailed += OnFailed;
        }

        protected override void RemoveListners()
        {
            listener.onPurchaseSucceeded -= OnSucceed;
            listener.onPurchaseFailed -= OnFailed;
        }
    }

    private sealed class FinishTransactionProcess(
        PurchaseStoreEventListener listener, string productId, Action<StorePurchase>? onSucceeded, Action<FailureReason, string>? onFailure)
        : Process<StorePurchase>(onSucceeded, onFailure)
    {
        protected override void Ask() => listener.m_Store.ConsumeProduct(productId);

        protected override void AddListeners()
        {
            listener.onConsumePurchaseSucceeded += OnSucceed;
            listener.onConsumePurchaseFailed += OnFailed;
        }

        protected override void RemoveListners()
        {
            listener.onConsumePurchaseSucceeded -= OnSucceed;
            listener.onConsumePurchaseFailed -= OnFailed;
        }

        /// <summary>
        /// The consume failure carries only a text, so the reason is added here before the shared
        /// ending runs.
        /// </summary>
        private void OnFailed(string error) => OnFailed(FailureReason.FinishTransaction, error);
    }
}
