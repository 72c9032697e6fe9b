using Engine;
using Fwk.Core;

namespace App;

/// <summary>Tells an attribution service of installs, sessions and purchases. Nothing is told before it is activated.</summary>
public sealed class TrackingManager : Singleton<TrackingManager>
{
    private const string PurchaseEventId = "Android_課金";
    private const int PurchaseLtvId = 11760;

    private IAttribution? m_Attribution;

    public bool isActivated => m_Attribution is not null;

    /// <summary>Once for a run, whatever resets it has.</summary>
    public void Activate()
    {
        IAttribution attribution = EngineHost.Current.Devices.Attribution;
        if (m_Attribution != attribution)
        {
            m_Attribution = attribution;
            attribution.Activate();
        }
    }

    public void TrackInstall() => m_Attribution?.TrackInstall();

    public void TrackSession() => m_Attribution?.TrackSession();

    /// <param name="orderId">The store's.</param>
    /// <param name="sku">The product's in the store.</param>
    /// <param name="itemName">What the player sees.</param>
    /// <param name="price">In yen.</param>
    public void TrackPurchaseEvent(string orderId, string sku, string itemName, int price) =>
        m_Attribution?.TrackPurchase(new AttributedPurchase(PurchaseEventId, PurchaseLtvId, price, "JPY", orderId, sku, itemName, 1));
}
