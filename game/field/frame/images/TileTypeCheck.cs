using System.Linq;
using App.Data;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>Tells whether a place lies in the country, whose outline is a master table.</summary>
public static class TileTypeCheck
{
    private static Vector2d[] m_boundaryVerts = [];

    /// <summary>Whose servers the map comes from.</summary>
    public enum TileSource
    {
        World = 0,
        Domestic = 1,

        /// <summary>Not known yet.</summary>
        OTHER = 2,
    }

    /// <summary>Reads the outline.</summary>
    public static void InitBoundary() => m_boundaryVerts =
        [.. (Database.instance?.blockJapanBoundaryDictionary?.Values.AsEnumerable() ?? []).Select(corner => new Vector2d(corner.lat, corner.lng))];

    /// <summary>Positions beyond the box around the country are no player's. Without an outline all are.</summary>
    public static void SetJapanBoundaryTo_GPSManager()
    {
        if (m_boundaryVerts.Length > 0)
        {
            GPSManager.instance?.SetJapanBoundary(m_boundaryVerts.Aggregate(Vector2d.Min), m_boundaryVerts.Aggregate(Vector2d.Max));
        }
    }

    public static TileSource GetTileSourceType(Vector2d location)
    {
        bool isInside = false;
        for (int i = 0; i < m_boundaryVerts.Length; i++)
        {
            // Every border between the place and the far north changes the side.
            Vector2d a = m_boundaryVerts[i];
            Vector2d b = m_boundaryVerts[(i + 1) % m_boundaryVerts.Length];
            isInside ^= a.y > location.y != b.y > location.y && location.x < a.x + ((location.y - a.y) / (b.y - a.y) * (b.x - a.x));
        }

        return isInside ? TileSource.Domestic : TileSource.World;
    }
}
