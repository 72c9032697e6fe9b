namespace Engine;

/// <summary>How a store describes what it sells.</summary>
/// <param name="ProductId">The store's name for it.</param>
/// <param name="Title">What the buyer reads first.</param>
/// <param name="Description">What he reads then.</param>
/// <param name="Type">Whether it can be bought again.</param>
/// <param name="Price">As it is written in the buyer's country.</param>
/// <param name="CurrencyCode">Such as JPY.</param>
/// <param name="PriceInMicros">In millionths of the currency.</param>
public sealed record StoreProduct(string ProductId, string Title, string Description, string Type, string Price, string CurrencyCode, long PriceInMicros);
