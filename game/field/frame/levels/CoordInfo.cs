using System.Numerics;
using Fwk.Math;

namespace App.Field;

public sealed partial class MapManager
{
    /// <summary>A place at one zoom of the map.</summary>
    /// <param name="pixelCoord">See <see cref="Convert"/>.</param>
    /// <param name="tileCoord">The tile that it lies in.</param>
    /// <param name="tileInnerCoord">Where in the tile, in pixels from its north-west corner. Without parts of pixels the ground would jump whenever the origin moves.</param>
    public readonly record struct CoordInfo(Vector2d pixelCoord, TileCoord tileCoord, Vector2 tileInnerCoord)
    {
        public static CoordInfo Of(Vector2d location, int zoom)
        {
            Vector2d pixel = Convert.Location2PixelCoord(location, zoom);
            Point tile = Convert.PixelCoord2TileCoord(pixel);
            int mask = (1 << zoom) - 1;
            return new CoordInfo(
                pixel,
                new TileCoord(tile.x & mask, tile.y & mask, zoom),
                new Vector2((float)(pixel.x - (tile.x * PixelsOfTile)), (float)(pixel.y - (tile.y * PixelsOfTile))));
        }

        /// <summary>The tile so many columns east and rows south, round the globe if need be.</summary>
        public TileCoord GetNeighbour(int dx, int dy)
        {
            int mask = (1 << tileCoord.z) - 1;
            return new TileCoord((tileCoord.x + dx) & mask, (tileCoord.y + dy) & mask, tileCoord.z);
        }

        /// <summary>How far west and north the first of the four tiles lies whose common corner is nearest.</summary>
        public Point GetFirstOfNearest() =>
            new(tileInnerCoord.X < PixelsOfTile / 2 ? -1 : 0, tileInnerCoord.Y < PixelsOfTile / 2 ? -1 : 0);
    }
}
