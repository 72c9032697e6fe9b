using System;
using App.Network;
using Engine;

namespace zanuaccount;

/// <summary>Texts of the account among the player's preferences, encrypted. A change is on the disk when its call returns.</summary>
internal static class SecretPreferences
{
    private static bool s_IsTogether;

    /// <summary>Empty when there is none, or none that this installation can read.</summary>
    public static string Get(string key) => InstallationKey.Load()?.DecryptText(EngineHost.Current.Preferences.GetString(AtServer(key))) ?? string.Empty;

    public static void Set(string key, string text)
    {
        EngineHost.Current.Preferences.SetString(AtServer(key), InstallationKey.LoadOrMake().EncryptText(text));
        Save();
    }

    public static void Delete(string key)
    {
        EngineHost.Current.Preferences.DeleteKey(AtServer(key));
        Save();
    }

    /// <summary>All of these changes reach the disk, or none does: a session must not meet another account's passport.</summary>
    public static void ChangeTogether(Action changes)
    {
        s_IsTogether = true;
        try
        {
            changes();
        }
        finally
        {
            s_IsTogether = false;
            Save();
        }
    }

    /// <summary>Servers elsewhere have accounts of their own, which must not take the place of the one at home.</summary>
    private static string AtServer(string key) => NetworkConfig.IsServerOnThisMachine ? key : $"{key}@{NetworkConfig.Server}";

    private static void Save()
    {
        if (!s_IsTogether)
        {
            EngineHost.Current.Preferences.Save();
        }
    }
}
