namespace App.ZanuAccount;

/// <summary>The player's account. There is none yet.</summary>
public static class ZanuAccountManager
{
    /// <summary>Names the player to the game's servers; empty without an account.</summary>
    public static string GetUserSession() => "";
}
