using App.Field.Maps;
using Fwk.Math;

namespace App.Field;

/// <content>Which servers the map comes from: those of the country or those of the world.</content>
public sealed partial class MapManager
{
    /// <summary>How far from the last foreign place the country's map begins again, in metres.</summary>
    private const double TileSourceMeterMargin = 1000;

    private TileTypeCheck.TileSource m_TileTypeVertical;
    private TileTypeCheck.TileSource m_CurrentTileType = TileTypeCheck.TileSource.OTHER;
    private Vector2d m_HorizontalLocationBefore;
    private bool m_IsInDomesticArea;

    /// <summary>Seen from afar, and abroad, it is the world's. Either changes back only after some way, so that nobody stands between two maps.</summary>
    private TileTypeCheck.TileSource GetMapType(Vector2d location)
    {
        m_IsInDomesticArea = !DebugSettings.useWorldMap || (IsDomesticLevel() & IsDomesticPlace(location));
        return m_IsInDomesticArea ? TileTypeCheck.TileSource.Domestic : TileTypeCheck.TileSource.World;
    }

    private bool IsDomesticLevel()
    {
        if (m_CurrentDisplayMapLevel is <= 7 or >= 10)
        {
            m_TileTypeVertical = m_CurrentDisplayMapLevel <= 7 ? TileTypeCheck.TileSource.World : TileTypeCheck.TileSource.Domestic;
        }

        return m_TileTypeVertical == TileTypeCheck.TileSource.Domestic;
    }

    private bool IsDomesticPlace(Vector2d location)
    {
        if (TileTypeCheck.GetTileSourceType(location) == TileTypeCheck.TileSource.World)
        {
            m_HorizontalLocationBefore = location;
            return false;
        }

        return MapMath.CalculateDistanceHubeny(m_HorizontalLocationBefore, location) > TileSourceMeterMargin;
    }

    /// <summary>What developers may set.</summary>
    public static class DebugSettings
    {
        /// <summary>Shows the world's map where the country has none.</summary>
        public static bool useWorldMap { get; set; }
    }
}
