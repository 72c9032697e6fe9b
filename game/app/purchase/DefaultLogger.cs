namespace App.Purchase;

/// <summary>Keeps everything to itself.</summary>
public sealed class DefaultLogger : BasePurchaseLogger;
