namespace zanuaccount;

/// <summary>The stored id of the player's account.</summary>
public static class Account
{
    public const string ACCOUNT_ID = "account_id";

    /// <summary>Empty when there is none.</summary>
    public static string account { get; private set; } = string.Empty;

    public static void Create() => account = SecretPreferences.Get(ACCOUNT_ID);

    public static void Save(string accountId)
    {
        SecretPreferences.Set(ACCOUNT_ID, accountId);
        account = accountId;
    }

    public static void Clear()
    {
        account = string.Empty;
        SecretPreferences.Delete(ACCOUNT_ID);
    }

    /// <summary>Forgets it for now; what is stored stays.</summary>
    public static void Destroy() => account = string.Empty;
}
