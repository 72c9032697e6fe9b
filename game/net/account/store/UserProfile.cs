namespace zanuaccount;

/// <summary>The stored nickname of the account.</summary>
public static class UserProfile
{
    public const string NICKNAME = "nickname";

    /// <summary>Empty when there is none, or it hasn't been asked for.</summary>
    public static string GetNickname() => SecretPreferences.Get(NICKNAME);

    public static void SaveNickname(string nickname) => SecretPreferences.Set(NICKNAME, nickname);

    public static void ClearNickname() => SecretPreferences.Delete(NICKNAME);
}
