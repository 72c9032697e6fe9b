namespace zanuaccount;

/// <summary>The stored passport, which gets the account a new session. It never stays in memory.</summary>
public static class Passport
{
    public const string PASSPORT = "passport";

    /// <summary>Empty when there is none.</summary>
    public static string GetPassport() => SecretPreferences.Get(PASSPORT);

    /// <summary>The nickname goes with the account that the passport is for.</summary>
    public static void Save(string passport, string nickname)
    {
        SecretPreferences.Set(PASSPORT, passport);
        UserProfile.SaveNickname(nickname);
    }

    public static void Clear()
    {
        SecretPreferences.Delete(PASSPORT);
        UserProfile.ClearNickname();
    }
}
