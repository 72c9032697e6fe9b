namespace Engine;

/// <summary>A service that learns where players come from and what they buy.</summary>
public interface IAttribution
{
    void Activate();

    void TrackInstall();

    void TrackSession();

    void TrackPurchase(AttributedPurchase purchase);
}

/// <param name="EventName">What the service calls this kind of purchase.</param>
/// <param name="PointId">Its number there.</param>
/// <param name="Price">Of all together.</param>
/// <param name="Currency">Three letters.</param>
/// <param name="OrderId">The store's.</param>
/// <param name="Sku">The product's in the store.</param>
/// <param name="ItemName">What the player sees.</param>
/// <param name="Quantity">How many were bought.</param>
public sealed record AttributedPurchase(
    string EventName, int PointId, double Price, string Currency, string OrderId, string Sku, string ItemName, int Quantity);
