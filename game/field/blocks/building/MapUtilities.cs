using System;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>The edges and colours of blocks.</summary>
public static partial class MapUtilities
{
    /// <summary>From a corner to that of the band along both of its edges; at sharp corners it is cut off.</summary>
    /// <param name="v0">The way across the first edge, of length 1.</param>
    /// <param name="v1">The way across the second.</param>
    /// <param name="lineWidth">The band's.</param>
    public static Vector3 ClacJointWidth(Vector3 v0, Vector3 v1, float lineWidth)
    {
        Vector3 sum = v0 + v1;
        float cosine = MathF.Sqrt(MathF.Max((Vector3.Dot(v0, v1) * 0.5f) + 0.5f, 0));
        return sum.LengthSquared() < 1e-10f ? Vector3.Zero : Vector3.Normalize(sum) * (lineWidth / MathF.Max(0.5f, cosine));
    }

    /// <summary>Degrees from one angle to another the short way, each given in radians; half a turn is 180.</summary>
    public static float DeltaAngleRad(float radCurrent, float radTarget)
    {
        float delta = (radTarget - radCurrent) * (180 / MathF.PI);
        delta -= MathF.Floor(delta / 360) * 360;
        return delta > 180 ? delta - 360 : delta;
    }

    /// <summary>Whether an edge is the block's own, and not where its tile ends.</summary>
    /// <param name="cx">The west and east borders that its first corner lies on, one bit each.</param>
    /// <param name="cy">The south and north ones.</param>
    /// <param name="nx">Those of its second corner.</param>
    /// <param name="ny">The same.</param>
    /// <param name="posC">Its first corner, from the tile's middle.</param>
    /// <param name="posN">Its second.</param>
    /// <param name="rect">The tile.</param>
    public static bool IsLine(int cx, int cy, int nx, int ny, Vector3 posC, Vector3 posN, Rect rect)
    {
        if (cy == 0 && ny == 0)
        {
            return (cx & nx) == 0;
        }

        float border = rect.Width / 2;
        return (cy & ny) == 0
            && !(posC.X == posN.X && MathF.Abs(posC.X) == border)
            && !(posC.Z == posN.Z && MathF.Abs(posC.Z) == border);
    }

    /// <param name="mapColorSetting">The colours.</param>
    /// <param name="ratio">How much of the land is open, from 0 to 1.</param>
    public static Color CalcAreaColor(MapColorSetting mapColorSetting, float ratio)
    {
        // All of it still belongs to the last step.
        ratio = float.Clamp(ratio - 0.00001f, 0, 1);
        MapColorSetting.PercentArea[] areas = mapColorSetting.percentAreas;
        for (int i = 0; i + 1 < areas.Length; i++)
        {
            (MapColorSetting.PercentArea from, MapColorSetting.PercentArea to) = (areas[i], areas[i + 1]);
            if (ratio <= to.limit)
            {
                return Color.Lerp(from.groundColor, to.groundColor, (ratio - from.limit) / MathF.Max(to.limit - from.limit, float.Epsilon));
            }
        }

        return new Color(0.5f, 0.5f, 0.5f);
    }

    public static Color GetEdgeColor(MapColorSetting mapColorSetting) => mapColorSetting.edgeColor;
}
