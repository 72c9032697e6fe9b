namespace App.Purchase;

/// <summary>The store in which walk stones are bought. There is none yet: it is ready at once.</summary>
public static class PurchaseManager
{
    public static bool isInitialized { get; private set; }

    /// <param name="publicKey">Checks the signatures of purchases.</param>
    public static void Initialize(string publicKey) => isInitialized = true;

    public static void Release() => isInitialized = false;
}
