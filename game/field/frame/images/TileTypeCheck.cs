using System.Linq;
using System.Numerics;
using App.Data;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>Tells whether a place lies in the country, whose outline is a master table.</summary>
public static class TileTypeCheck
{
    /// <summary>A place well inside the country.</summary>
    private static readonly Vector2 s_Middle = new(35.684914f, 139.75261f);

    private static Vector2d[] m_boundaryVerts = [];

    /// <summary>Three corners for each triangle of the country.</summary>
    private static int[] m_boundaryIndices = [];

    /// <summary>Whose servers the map comes from.</summary>
    public enum TileSource
    {
        World = 0,
        Domestic = 1,

        /// <summary>Not known yet.</summary>
        OTHER = 2,
    }

    /// <summary>The south-west corner of the box around the country.</summary>
    public static Vector2d JapanLatLngBoundaryMin => m_boundaryVerts.Aggregate(new Vector2d(double.MaxValue, double.MaxValue), Vector2d.Min);

    /// <summary>The north-east one.</summary>
    public static Vector2d JapanLatLngBoundaryMax => m_boundaryVerts.Aggregate(new Vector2d(double.MinValue, double.MinValue), Vector2d.Max);

    /// <summary>Reads the outline, and cuts what lies in it into triangles.</summary>
    public static void InitBoundary()
    {
        m_boundaryVerts = [.. (Database.instance?.blockJapanBoundaryDictionary?.Values.AsEnumerable() ?? []).Select(corner => new Vector2d(corner.lat, corner.lng))];
        m_boundaryIndices = m_boundaryVerts.Length < 3 ? [] : MapUtilities.Polygonizer(m_boundaryVerts);
    }

    /// <summary>Positions beyond the box around the country are no player's. Without an outline all are.</summary>
    public static void SetJapanBoundaryTo_GPSManager()
    {
        if (m_boundaryVerts.Length > 0)
        {
            GPSManager.instance?.SetJapanBoundary(JapanLatLngBoundaryMin, JapanLatLngBoundaryMax);
        }
    }

    public static TileSource GetTileSourceType(Vector2d location)
    {
        for (int i = 0; i < m_boundaryIndices.Length; i += 3)
        {
            (int a, int b, int c) = (m_boundaryIndices[i], m_boundaryIndices[i + 1], m_boundaryIndices[i + 2]);
            if (a != b && IsIn(m_boundaryVerts[a], m_boundaryVerts[b], m_boundaryVerts[c], location))
            {
                return TileSource.Domestic;
            }
        }

        return TileSource.World;
    }

    /// <summary>Whether a place lies in a triangle.</summary>
    public static bool IsIn(Vector2d v0, Vector2d v1, Vector2d v2, Vector2d location)
    {
        bool side = IsRight(v0, v1);
        return side == IsRight(v1, v2) && side == IsRight(v2, v0);

        bool IsRight(Vector2d from, Vector2d to) => ((to.x - from.x) * (from.y - location.y)) - ((to.y - from.y) * (from.x - location.x)) < 0;
    }

    /// <summary>The place itself or, for one abroad, where the straight way from it into the country crosses the border.</summary>
    public static Vector2d InTheJapaneseTerritory(Vector2d checkPosLatLng)
    {
        if (GetTileSourceType(checkPosLatLng) == TileSource.Domestic)
        {
            return checkPosLatLng;
        }

        Vector2 place = FromMiddle(checkPosLatLng);
        place.Y -= place.Y > 180 ? 360 : place.Y < -180 ? -360 : 0;
        for (int i = 0; i < m_boundaryVerts.Length; i++)
        {
            Vector2 next = FromMiddle(m_boundaryVerts[(i + 1) % m_boundaryVerts.Length]);
            if (Intersection.LineSegments(out Vector2 border, place, Vector2.Zero, FromMiddle(m_boundaryVerts[i]), next))
            {
                return new Vector2d(border + s_Middle);
            }
        }

        return checkPosLatLng;

        static Vector2 FromMiddle(Vector2d location) => new Vector2((float)location.x, (float)location.y) - s_Middle;
    }
}
