namespace Server.Store;

/// <summary>The store's receipts that were handed in. Each counts once, whoever brings it.</summary>
internal sealed class ReceiptBook(Database database)
{
    /// <summary>False when it is known already.</summary>
    public bool TryAdd(string receipt) => database.Run("INSERT OR IGNORE INTO receipts (receipt) VALUES ($0)", receipt) > 0;
}
