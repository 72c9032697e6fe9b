using System.Globalization;

namespace App.Field;

/// <summary>A square of the map: column and row at a zoom, counted from the north-west corner of the world.</summary>
public readonly record struct TileCoord(int x, int y, int z)
{
    /// <summary>No tile at all.</summary>
    public static TileCoord None => new(-1, -1, -1);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"({x}, {y}, {z})");
}
