namespace App.Info;

/// <summary>What this build of the game is.</summary>
public static class AppInfo
{
    /// <summary>Settings saved under another number are of another form.</summary>
    public const string savedataVersion = "1";
}
