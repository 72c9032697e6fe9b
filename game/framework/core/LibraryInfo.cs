namespace Fwk.Info;

/// <summary>What the game is known by at services outside it. Each is empty unless whoever starts the game has set it.</summary>
public static class LibraryInfo
{
    public static string socialConsumerKey { get; set; } = "";

    public static string socialConsumerSecret { get; set; } = "";

    /// <summary>Checks the signatures of purchases; Base64.</summary>
    public static string purchasePublicKey { get; set; } = "";
}
