using System.Numerics;

namespace Fwk.Math;

/// <summary>What lies where on the ground: all of it is seen from above, heights don't count. Meshes have three indices a triangle.</summary>
public static class CollisionUtilities
{
    /// <summary>Whether a point is inside one of the mesh's triangles that run the way of the map's blocks; on an edge it isn't.</summary>
    public static bool IsInAreaXZ(Vector3 p, Vector3[] vertices, int[] indices)
    {
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            if (GetSide(vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]], p) < 0)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The same, or nearer than the radius to the outline, which runs through all vertices and back to the first.</summary>
    public static bool IsInAreaOrNear(Vector3 position, float radius, Vector3[] vertices, int[] indices)
    {
        if (IsInAreaXZ(position, vertices, indices))
        {
            return true;
        }

        for (int i = 0; radius > 0 && i < vertices.Length; i++)
        {
            if (SqrDistancePointSegmentXZ(position, vertices[i], vertices[(i + 1) % vertices.Length]) < radius * radius)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether a point is inside one of the mesh's triangles, whichever way they run.</summary>
    public static bool IsInMeshXZ(Vector3[] vertices, int[] indices, Vector3 position)
    {
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            if (IsInTriangle(vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]], position))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>On an edge it isn't inside.</summary>
    public static bool IsInTriangle(Vector3 va, Vector3 vb, Vector3 vc, Vector3 vp) => GetSide(va, vb, vc, vp) != 0;

    /// <summary>The same, and puts the point on the ground.</summary>
    public static bool IsInTriangleXZ(Vector3 v0, Vector3 v1, Vector3 v2, ref Vector3 p)
    {
        p.Y = 0;
        return IsInTriangle(v0, v1, v2, p);
    }

    /// <summary>Whether two lines in a plane, from a to b and from c to d, cross or touch. Two on one straight line count as touching.</summary>
    public static bool LineIentersected(float ax, float ay, float bx, float by, float cx, float cy, float dx, float dy)
    {
        float ta = ((cx - dx) * (ay - cy)) + ((cy - dy) * (cx - ax));
        float tb = ((cx - dx) * (by - cy)) + ((cy - dy) * (cx - bx));
        float tc = ((ax - bx) * (cy - ay)) + ((ay - by) * (ax - cx));
        float td = ((ax - bx) * (dy - ay)) + ((ay - by) * (ax - dx));
        return ta * tb <= 0 && tc * td <= 0;
    }

    /// <summary>The square of the distance from a point to the line from a to b.</summary>
    public static float SqrDistancePointSegmentXZ(Vector3 p, Vector3 a, Vector3 b)
    {
        Vector2 from = new(a.X, a.Z);
        Vector2 line = new Vector2(b.X, b.Z) - from;
        Vector2 way = new Vector2(p.X, p.Z) - from;
        float share = line == Vector2.Zero ? 0 : System.Math.Clamp(Vector2.Dot(way, line) / line.LengthSquared(), 0, 1);
        return Vector2.DistanceSquared(way, line * share);
    }

    public static float DotXZ(Vector3 lhs, Vector3 rhs) => (lhs.X * rhs.X) + (lhs.Z * rhs.Z);

    /// <summary>1 or -1 inside a triangle, by the way it runs, else 0.</summary>
    private static int GetSide(Vector3 a, Vector3 b, Vector3 c, Vector3 p)
    {
        float first = Cross(b - a, p - b);
        float second = Cross(c - b, p - c);
        float third = Cross(a - c, p - a);
        return first > 0 && second > 0 && third > 0 ? 1 : first < 0 && second < 0 && third < 0 ? -1 : 0;
    }

    private static float Cross(Vector3 a, Vector3 b) => (a.X * b.Z) - (a.Z * b.X);
}
