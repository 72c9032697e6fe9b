using App.UI;
using Engine;

namespace App.General;

/// <summary>Starts the game in a host, for the program and for tests alike.</summary>
public static class GameStart
{
    /// <summary>Where new players begin: a market's square in the middle of the made-up country.</summary>
    public static GeoPlace Home { get; } = new(35.55865, 139.77283);

    /// <param name="host">The engine that will run the game; nothing is shown before its first frame.</param>
    /// <param name="language">Replaces the one that the text store is authored with.</param>
    /// <param name="firstScreen">Replaces the logo.</param>
    public static void Run(EngineHost host, string? language = null, string? firstScreen = null)
    {
        host.Devices.Till = StoreTill.Show;
        host.Scenes.LoadResident("Resident", template =>
        {
            if (language is not null && template.GetComponentInChildren<LocalizeManager>(true) is { } texts)
            {
                texts.language = language;
            }

            if (firstScreen is not null && template.GetComponentInChildren<Bootstrap>(true) is { } bootstrap)
            {
                bootstrap.firstSequenceName = firstScreen;
            }
        });
    }
}
