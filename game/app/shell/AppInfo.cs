namespace App.Info;

/// <summary>What this build of the game is.</summary>
public static class AppInfo
{
    public const string version = "1.0.0";

    /// <summary>With the number of the build.</summary>
    public const string fullVersion = "1.0.0.4";

    /// <summary>Settings saved under another number are of another form.</summary>
    public const string savedataVersion = "1";
}
