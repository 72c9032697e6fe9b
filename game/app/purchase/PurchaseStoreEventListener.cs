/*
 * Translates the events of the device's store into callbacks for single requests. Initialize
 * subscribes to the store and waits for its word on billing. After that, a request to the store
 * starts a process, which hooks itself into the callbacks here until one of its two answers comes.
 * A store event first reaches its handler here, which logs it, adds or maps a FailureReason where
 * one is needed, and calls the matching callback. Requests need Initialize first, since without it
 * no store event arrives, and Release cuts the same events off again.
 */
using System;
using System.Linq;
using Engine;
using Fwk.Core;

namespace App.Purchase;

/// <summary>Drives the phone's store.</summary>
public sealed partial class PurchaseStoreEventListener : IPurchaseEventListener
{
    /// <summary>What the store answers when the buyer has changed his mind.</summary>
    private const int Canceled = -1005;

    /// <summary>
    /// Taken when the object is made, so EngineHost.Current must be set up by then.
    /// </summary>
    private readonly IStore m_Store = EngineHost.Current.Devices.Store;
    private bool m_IsSupportBilling;
    /// <summary>
    /// Turns true with either billing answer, so it doesn't tell whether purchases are possible;
    /// m_IsSupportBilling does.
    /// </summary>
    private bool m_IsInitialized;
    private BasePurchaseLogger? m_Logger;

    public Action? onBillingSupported { get; set; }

    public Action<string>? onBillingNotSupported { get; set; }

    /// <summary>
    /// Processes join and leave this callback and the ones below with += and -=. A plain assignment
    /// would drop those that still wait.
    /// </summary>
    public Action<StorePurchase[], StoreProduct[]>? onQueryInventorySucceeded { get; set; }

    public Action<FailureReason, string>? onQueryInventoryFailed { get; set; }

    /// <summary>Takes the store's record of the purchase, and its signature.</summary>
    public Action<string, string>? onPurchaseCompleteAwaitingVerification { get; set; }

    public Action<StorePurchase>? onPurchaseSucceeded { get; set; }

    public Action<FailureReason, string>? onPurchaseFailed { get; set; }

    public Action<StorePurchase>? onConsumePurchaseSucceeded { get; set; }

    public Action<string>? onConsumePurchaseFailed { get; set; }

    public bool supportBilling => m_IsSupportBilling;

    public bool isInitialized => m_IsInitialized;

    /// <inheritdoc cref="PurchaseSystem.Initialize"/>
    public void Initialize(string publicKey, Action? onFinish, BasePurchaseLogger? logger)
    {
        m_Logger = logger;
        m_Logger.LogFormat("Initialize");
        // The handlers are hooked up before m_Store.Initialize, so that an answer given during
        // that call isn't lost. Release must undo the same list.
        m_Store.BillingSupported += OnBillingSupportedEvent;
        m_Store.BillingNotSupported += OnBillingNotSupportedEvent;
        m_Store.QuerySucceeded += OnQueryInventorySucceeded;
        m_Store.QueryFailed += OnQueryInventoryFailed;
        m_Store.PurchaseAwaitsVerification += OnPurchaseCompleteAwaitingVerificationEvent;
        m_Store.PurchaseSucceeded += OnPurchaseSucceededEvent;
        m_Store.PurchaseFailed += OnPurchaseFailedEvent;
        m_Store.ConsumeSucceeded += OnConsumePurchaseSucceededEvent;
        m_Store.ConsumeFailed += OnConsumePurchaseFailedEvent;
        // Assigned, not added: either answer leads to Finish, which clears both callbacks, so
        // onFinish runs once even if the store reports again.
        onBillingSupported = () => Finish(true);
        onBillingNotSupported = _ => Finish(false);
        m_Store.Initialize(publicKey);

        void Finish(bool supported)
        {
            (m_IsSupportBilling, m_IsInitialized) = (supported, true);
            (onBillingSupported, onBillingNotSupported) = (null, null);
            // Runs after the flags are set, as the caller may read supportBilling at once.
            onFinish.Call();
        }
    }

    /// <summary>
    /// Requests still waiting get no answer after this: their processes stay subscribed to the
    /// callbacks here, but the store's events no longer reach them. The flags keep their values.
    /// </summary>
    public void Release()
    {
        m_Logger.LogFormat("Release");
        m_Store.BillingSupported -= OnBillingSupportedEvent;
        m_Store.BillingNotSupported -= OnBillingNotSupportedEvent;
        m_Store.QuerySucceeded -= OnQueryInventorySucceeded;
        m_Store.QueryFailed -= OnQueryInventoryFailed;
        m_Store.PurchaseAwaitsVerification -= OnPurchaseCompleteAwaitingVerificationEvent;
        m_Store.PurchaseSucceeded -= OnPurchaseSucceededEvent;
        m_Store.PurchaseFailed -= OnPurchaseFailedEvent;
        m_Store.ConsumeSucceeded -= OnConsumePurchaseSucceededEvent;
        m_Store.ConsumeFailed -= OnConsumePurchaseFailedEvent;
        m_Store.Unbind();
    }

    /// <summary>The store's till opens only after it has told what the buyer has.</summary>
    public void PurchaseProduct(string productId, Action<string, ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure)
    {
        m_Logger.LogFormat("PurchaseProduct. productId:{0}", productId);
        // Two processes in a row: what the query found is ignored, and only its success starts the
        // purchase. Both get onFailure, yet one attempt doesn't fail twice, since a failed query
        // starts no purchase.
        new RequestQueryProcess(
            this,
            [productId],
            _ => new PurchaseProductProcess(this, productId, purchase => onSucceeded.Call(purchase.Token, ToInfo(purchase)), onFailure).Execute(),
            onFailure).Execute();
    }

    /// <summary>
    /// The purchase is consumed by its product id. Success waits for the store's consume event, and
    /// a failure arrives as FailureReason.FinishTransaction.
    /// </summary>
    public void FinishTransaction(string productId, Action<ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure)
    {
        m_Logger.LogFormat("FinishTransaction. productId:{0}", productId);
        new FinishTransactionProcess(this, productId, purchase => onSucceeded.Call(ToInfo(purchase)), onFailure).Execute();
    }

    /// <summary>
    /// A failed query gives an empty array, just as when nothing waits, so the caller can't tell
    /// the two apart. Two purchases found give two entries, each with its own token.
    /// </summary>
    public void GetUnfinishedTransactions(string[] productIds, Action<UnfinishedTransaction[]>? onFinish) => new RequestQueryProcess(
        this,
        productIds,
        purchases => onFinish.Call([.. purchases.Select(purchase => new UnfinishedTransaction(purchase.Token, purchase.ProductId))]),
        (_, _) => onFinish.Call([])).Execute();

    /// <summary>
    /// The store isn't asked: success is reported at once.
    /// </summary>
    public void UpdateTransactions(Action? onSuccess, Action<FailureReason, string>? onFailure) => onSuccess.Call();

    public void DebugFinishTransactionsForcibly(string[] productIds, Action? onFinish) => new RequestQueryProcess(
        this,
        productIds,
        purchases =>
        {
            // Consumes what the query found, not the list that was asked for. onFinish follows
            // without waiting for the consume events.
            m_Store.ConsumeProducts(Array.ConvertAll(purchases, static purchase => purchase.ProductId));
            onFinish.Call();
        },
        (_, _) => onFinish.Call()).Execute();

    /// <summary>Lets the store write its own log.</summary>
    public void SetEnableLogging(bool value) => m_Store.EnableLogging(value);

    public void OnBillingSupportedEvent()
    {
        m_Logger.LogFormat("BillingSupported");
        onBillingSupported.Call();
    }

    public void OnBillingNotSupportedEvent(string error)
    {
        m_Logger.LogFormat("BillingNotSupported. error:{0}", error);
        onBillingNotSupported.Call(error);
    }

    public void OnQueryInventorySucceeded(StorePurchase[] purchases, StoreProduct[] skus)
    {
        // Both arrays must be non-null, as their lengths are read before the callback runs. Empty
        // ones are passed on like any others.
        m_Logger.LogFormat("QueryInventorySucceeded. purchases:{0}, skus:{1}", purchases.Length, skus.Length);
        Array.ForEach(purchases, purchase => m_Logger.LogFormat("purchase. productId:{0}, orderId:{1}, state:{2}", purchase.ProductId, purchase.OrderId, purchase.State));
        Array.ForEach(skus, sku => m_Logger.LogFormat("sku. productId:{0}, title:{1}, price:{2}", sku.ProductId, sku.Title, sku.Price));
        onQueryInventorySucceeded.Call(purchases, skus);
    }

    public void OnQueryInventoryFailed(string error)
    {
        m_Logger.LogFormat("QueryInventoryFailed. error:{0}", error);
        // The reason tells a failed query from a failed purchase, as PurchaseProduct hands both to
        // the same callback.
        onQueryInventoryFailed.Call(FailureReason.RequestProductData, error);
    }

    /// <summary>
    /// Logs the event without the data or the signature. It ends no purchase:
    /// PurchaseProductProcess goes on waiting for success or failure.
    /// </summary>
    public void OnPurchaseCompleteAwaitingVerificationEvent(string purchaseData, string signature)
    {
        m_Logger.LogFormat("PurchaseCompleteAwaitingVerification");
        onPurchaseCompleteAwaitingVerification.Call(purchaseData, signature);
    }

    /// <summary>The buyer has left the till, whatever came of it.</summary>
    public void OnPurchaseSucceededEvent(StorePurchase purchase)
    {
        m_Logger.LogFormat("PurchaseSucceeded. productId:{0}, orderId:{1}, state:{2}", purchase.ProductId, purchase.OrderId, purchase.State);
        // The event alone doesn't mean a sale; the state decides. A Refunded purchase, for
        // example, ends in onPurchaseFailed with FailureReason.Refunded and an empty text.
        switch (purchase.State)
        {
            case PurchaseState.Purchased:
                onPurchaseSucceeded.Call(purchase);
                break;
            case PurchaseState.Cancelled:
                onPurchaseFailed.Call(FailureReason.Cancel, "");
                break;
            case PurchaseState.Refunded:
                onPurchaseFailed.Call(FailureReason.Refunded, "");
                break;
            // Any state not named above counts as deferred, so one added to PurchaseState later
            // isn't taken for paid.
            default:
                onPurchaseFailed.Call(FailureReason.DefferdPurchase, "");
                break;
        }
    }

    public void OnPurchaseFailedEvent(string error, int response)
    {
        m_Logger.LogFormat("PurchaseFailed. error:{0}, response:{1}", error, response);
        // A response of -1005 becomes Cancel, any other, such as -1, UnknownError. The store's
        // text is passed on either way.
        onPurchaseFailed.Call(response == Canceled ? FailureReason.Cancel : FailureReason.UnknownError, error);
    }

    public void OnConsumePurchaseSucceededEvent(StorePurchase purchase)
    {
        m_Logger.LogFormat("ConsumePurchaseSucceeded. productId:{0}, orderId:{1}", purchase.ProductId, purchase.OrderId);
        onConsumePurchaseSucceeded.Call(purchase);
    }

    public void OnConsumePurchaseFailedEvent(string error)
    {
        m_Logger.LogFormat("ConsumePurchaseFailed. error:{0}", error);
        onConsumePurchaseFailed.Call(error);
    }

    private static ProductInfo ToInfo(StorePurchase purchase) => new(purchase.ProductId, purchase.OrderId);
}
