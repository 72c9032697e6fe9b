using System.Collections.Generic;
using System.Linq;
using Fwk.Math;

namespace App.Field.Maps;

/// <content>Cuts polygons into triangles, ear by ear.</content>
public static partial class MapUtilities
{
    /// <summary>An outline that crosses itself would never come to an end.</summary>
    private const int Passes = 300;

    /// <summary>Corners that lie nearer to each other count as one.</summary>
    private const double Nearest = 1 / 128.0;

    /// <summary>Whether a corner between two edges turns left or goes straight on.</summary>
    public static bool IsUp(Vector2d d0, Vector2d d1) => (d0.x * d1.y) - (d0.y * d1.x) > -0.001;

    public static void AddTriangle(ref int triangleIndexCount, int[] iTriangles, int i0, int i1, int i2)
    {
        iTriangles[triangleIndexCount++] = i0;
        iTriangles[triangleIndexCount++] = i2;
        iTriangles[triangleIndexCount++] = i1;
    }

    /// <summary>Three places among the corners for each triangle, which runs the other way round than the polygon. What couldn't be cut is left at zero.</summary>
    /// <param name="verts">The corners in their order, each once.</param>
    public static int[] Polygonizer(Vector2d[] verts)
    {
        int[] triangles = new int[(3 * verts.Length) - 6];
        int count = 0;
        List<int> left = [.. Enumerable.Range(0, verts.Length)];
        for (int pass = 0; pass < Passes && left.Count > 2; pass++)
        {
            int farthest = left.IndexOf(left.MaxBy(corner => (verts[corner].x * verts[corner].x) + (verts[corner].y * verts[corner].y)));
            if (left.Count > 3 && IsDoubled(verts, left, farthest))
            {
                break;
            }

            if (FindEar(verts, left, farthest) is { } ear)
            {
                (int previous, int next) = GetNeighbours(left, ear);
                AddTriangle(ref count, triangles, previous, left[ear], next);
                left.RemoveAt(ear);
            }
        }

        return triangles;
    }

    private static (int Previous, int Next) GetNeighbours(List<int> left, int at) => (left[(at + left.Count - 1) % left.Count], left[(at + 1) % left.Count]);

    /// <summary>The first corner that can be cut off, from the farthest on, which surely turns the way of the polygon.</summary>
    private static int? FindEar(Vector2d[] verts, List<int> left, int farthest)
    {
        bool isUp = IsUp(verts, left, farthest);
        int at = farthest;
        for (int tries = left.Count; tries > 0; tries--)
        {
            if (IsEar(verts, left, at))
            {
                return at;
            }

            int steps = left.Count;
            do
            {
                at = (at + 1) % left.Count;
                while (IsDoubled(verts, left, at))
                {
                    left.RemoveAt(at);
                    if (left.Count < 3)
                    {
                        return null;
                    }

                    at %= left.Count;
                }
            }
            while (IsUp(verts, left, at) != isUp && --steps > 0);
        }

        return null;
    }

    private static bool IsUp(Vector2d[] verts, List<int> left, int at)
    {
        (int previous, int next) = GetNeighbours(left, at);
        return IsUp(verts[previous] - verts[left[at]], verts[next] - verts[left[at]]);
    }

    private static bool IsDoubled(Vector2d[] verts, List<int> left, int at)
    {
        (int previous, int next) = GetNeighbours(left, at);
        return IsNear(verts[previous] - verts[left[at]]) || IsNear(verts[next] - verts[left[at]]);

        static bool IsNear(Vector2d way) => (way.x * way.x) + (way.y * way.y) < Nearest * Nearest;
    }

    /// <summary>No other corner lies in the triangle that would be cut off.</summary>
    private static bool IsEar(Vector2d[] verts, List<int> left, int at)
    {
        (int previous, int next) = GetNeighbours(left, at);
        (Vector2d a, Vector2d b, Vector2d c) = (verts[previous], verts[left[at]], verts[next]);
        foreach (int other in left)
        {
            if (other != previous && other != left[at] && other != next)
            {
                Vector2d point = verts[other];
                bool side = IsUp(b - a, point - a);
                if (side == IsUp(c - b, point - b) && side == IsUp(a - c, point - c))
                {
                    return false;
                }
            }
        }

        return true;
    }
}
