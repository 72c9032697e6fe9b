namespace zanuaccount;

/// <summary>The stored session, by which the servers know the account.</summary>
public static class Session
{
    public const string SESSION = "session";

    private static string s_SessionVariable = string.Empty;

    /// <summary>Empty when there is none.</summary>
    public static string CurrentUserSession() => s_SessionVariable;

    public static void Create() => s_SessionVariable = SecretPreferences.Get(SESSION);

    public static void Save(string userSession)
    {
        SecretPreferences.Set(SESSION, userSession);
        s_SessionVariable = userSession;
    }

    public static void Clear()
    {
        s_SessionVariable = string.Empty;
        SecretPreferences.Delete(SESSION);
    }

    /// <summary>Forgets it for now; what is stored stays.</summary>
    public static void Destroy() => s_SessionVariable = string.Empty;
}
