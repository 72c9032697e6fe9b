using Fwk.Math;

namespace App.Field.Maps;

/// <summary>Tells whether a place lies in the country. Every place does yet.</summary>
public static class TileTypeCheck
{
    /// <summary>Whose servers the map comes from.</summary>
    public enum TileSource
    {
        World = 0,
        Domestic = 1,

        /// <summary>Not known yet.</summary>
        OTHER = 2,
    }

    public static void InitBoundary()
    {
    }

    public static void SetJapanBoundaryTo_GPSManager()
    {
    }

    public static TileSource GetTileSourceType(Vector2d location) => TileSource.Domestic;
}
