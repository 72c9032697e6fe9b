using App.Data;
using App.Work;

namespace App.Sequence.Development;

/// <summary>Where the tools lead back to.</summary>
internal static class WayBack
{
    /// <summary>The map; the logo before anybody plays, for the map would ask the servers for a player for ever, and while a reset has the tables loaded anew.</summary>
    public static string screen => GameWork.instance?.playerWork is null || Database.instance is not { ready: true } ? "Logo" : "Home";
}
