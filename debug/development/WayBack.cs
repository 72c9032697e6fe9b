using App.Work;

namespace App.Sequence.Development;

/// <summary>Where the tools lead back to.</summary>
internal static class WayBack
{
    /// <summary>The map; before anybody plays the logo, for the map would ask the servers for a player for ever.</summary>
    public static string screen => GameWork.instance?.playerWork is null ? "Logo" : "Home";
}
