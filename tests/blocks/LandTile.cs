using System.Linq;
using Fwk.Math;
using Kxblock;
using Point = Kxblock.Point;

namespace Tests;

/// <summary>Tiles with square lands, as the map's servers answer them.</summary>
internal static class LandTile
{
    /// <summary>A tile with some lands side by side from its west, each as high as the tile.</summary>
    /// <param name="ids">The lands.</param>
    /// <param name="place">Where their labels go.</param>
    /// <param name="halfWidth">From the tile's middle to its edge, in its own units.</param>
    public static TileData Make(Vector2d place, float halfWidth, params string[] ids)
    {
        TileData data = new();
        float width = 2 * halfWidth / ids.Length;
        data.Blocks.AddRange(ids.Select((id, i) => Land(id, place, (i * width) - halfWidth, ((i + 1) * width) - halfWidth, halfWidth)));
        return data;
    }

    private static TileBlock Land(string id, Vector2d place, float west, float east, float halfWidth)
    {
        (float X, float Y)[] ring = [(west, -halfWidth), (west, halfWidth), (east, halfWidth), (east, -halfWidth), (west, -halfWidth)];
        TilePolygon polygon = new() { Min = new Point { X = west, Y = -halfWidth }, Max = new Point { X = east, Y = halfWidth } };
        polygon.Vertices.AddRange(ring.Select(corner => new PointAndFlag
        {
            X = corner.X,
            Y = corner.Y,
            FlagX = corner.X == -halfWidth ? 1 : corner.X == halfWidth ? 2 : 0,
            FlagY = corner.Y < 0 ? 1 : 2,
        }));
        polygon.Segments.Add(ring.Length);
        polygon.Indices.AddRange([0, 1, 2, 0, 2, 3]);
        TileBlock block = new()
        {
            BlockId = id,
            Name = "めくり国|" + id + "　町",
            RepresentativePoint = new Coord { Lat = place.x, Lng = place.y },
        };
        block.Polygons.Add(polygon);
        return block;
    }
}
