using System;
using System.Globalization;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Field;

/// <content>Where tiles stand in the game, and which place a point of the game is.</content>
public sealed partial class MapManager
{
    /// <summary>Units of the game across a tile of <see cref="BasisZoomLevel"/>.</summary>
    private const float kTileSize = 500;

    private const int kPixelsOfTile = 256;

    /// <summary>The origin at each zoom.</summary>
    private readonly CoordInfo[] m_CoordInfoBaseArray = new CoordInfo[kZoomLevelMax + 1];

    /// <summary>Names a tile among all.</summary>
    public static string CalcTileID(int x, int y, int z) => string.Create(CultureInfo.InvariantCulture, $"{z}-{x}-{y}");

    public static string CalcTileID(TileCoord tileCoord) => CalcTileID(tileCoord.x, tileCoord.y, tileCoord.z);

    /// <summary>The tile's rectangle on the ground, x east and y north; empty at zooms that no tile has.</summary>
    public Rect CalculateTileRectAtGameSpace(TileCoord tileCoord) => CalculateTileRectAtGameSpace(tileCoord, BasisZoomLevel, 1);

    /// <summary>While the map is drawn scaled down.</summary>
    public Rect CalculateTileRectAtGameSpace_BoundaryScaling(TileCoord tileCoord, float zoomBaseScale) =>
        CalculateTileRectAtGameSpace(tileCoord, BasisZoomLevel, zoomBaseScale);

    /// <summary>As the ground's images are drawn at the present level.</summary>
    public Rect CalculateTileRectAtGameSpace_TileScaling(TileCoord tileCoord) =>
        CalculateTileRectAtGameSpace(tileCoord, Math.Min(m_ZoomBaseLevel, BasisZoomLevel), m_ZoomBaseScale_TileStep);

    /// <param name="tileCoord">The tile.</param>
    /// <param name="zoomBaseLevel">The zoom whose tiles are 500 wide.</param>
    /// <param name="zoomBaseScale">Makes all of them larger.</param>
    public Rect CalculateTileRectAtGameSpace(TileCoord tileCoord, int zoomBaseLevel, float zoomBaseScale)
    {
        if (tileCoord.z is < 0 or > kZoomLevelMax)
        {
            return default;
        }

        CoordInfo origin = m_CoordInfoBaseArray[tileCoord.z];
        float size = MathF.ScaleB(kTileSize, zoomBaseLevel - tileCoord.z) * zoomBaseScale;
        Vector2 inner = origin.tileInnerCoord * (size / kPixelsOfTile);
        int east = WrapColumns(tileCoord.x - origin.tileCoord.x, tileCoord.z);
        int south = tileCoord.y - origin.tileCoord.y;
        return new Rect((east * size) - inner.X, inner.Y - ((south + 1) * size), size, size);
    }

    /// <summary>The latitude and longitude of a point of the game.</summary>
    public Vector2d GameSpace2Location(Vector3 position)
    {
        const double PixelsOfUnit = kPixelsOfTile / (double)kTileSize;
        Vector2d pixel = m_CoordInfoBaseArray[BasisZoomLevel].pixelCoord + (new Vector2d(position.X, -position.Z) * PixelsOfUnit);
        return Convert.PixelCoord2Location(pixel, BasisZoomLevel);
    }

    /// <summary>The shorter way round the globe, in tiles.</summary>
    private static int WrapColumns(int columns, int zoom)
    {
        int half = 1 << zoom >> 1;
        return ((columns + half) & ((1 << zoom) - 1)) - half;
    }

    /// <summary>Reckons the origin at every zoom.</summary>
    private void SetOrigin(Vector2d location)
    {
        for (int zoom = 0; zoom <= kZoomLevelMax; zoom++)
        {
            m_CoordInfoBaseArray[zoom] = CoordInfo.Of(location, zoom);
        }
    }
}
