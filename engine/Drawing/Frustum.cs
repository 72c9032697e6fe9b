/*
 * Takes the six clip planes out of a matrix once, then tests a sphere against them all in one
 * vector comparison. The planes face inwards, so a negative distance lies outside.
 */
using System.Numerics;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>The space that a camera sees, as six planes side by side.</summary>
internal readonly struct Frustum
{
    private readonly Vector256<float> m_X;
    private readonly Vector256<float> m_Y;
    private readonly Vector256<float> m_Z;
    private readonly Vector256<float> m_W;

    public Frustum(in Matrix4x4 m)
    {
        // Points are rows multiplied from the left, so each column yields one clip coordinate.
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41);
        Vector4 y = new(m.M12, m.M22, m.M32, m.M42);
        Vector4 z = new(m.M13, m.M23, m.M33, m.M43);
        Vector4 w = new(m.M14, m.M24, m.M34, m.M44);
        Vector4 a = Normalize(w + x);
        Vector4 b = Normalize(w - x);
        Vector4 c = Normalize(w + y);
        Vector4 d = Normalize(w - y);
        Vector4 e = Normalize(w + z);
        Vector4 f = Normalize(w - z);
        // Eight lanes hold six planes; repeating the last leaves the all-lanes test unchanged.
        m_X = Vector256.Create(a.X, b.X, c.X, d.X, e.X, f.X, f.X, f.X);
        m_Y = Vector256.Create(a.Y, b.Y, c.Y, d.Y, e.Y, f.Y, f.Y, f.Y);
        m_Z = Vector256.Create(a.Z, b.Z, c.Z, d.Z, e.Z, f.Z, f.Z, f.Z);
        m_W = Vector256.Create(a.W, b.W, c.W, d.W, e.W, f.W, f.W, f.W);
    }

    /// <summary>False when the sphere (centre and radius) is surely out of sight.</summary>
    public bool Touches(Vector4 sphere)
    {
        Vector256<float> distances = (m_X * sphere.X) + (m_Y * sphere.Y) + (m_Z * sphere.Z) + m_W;
        // With radius 2, a distance of -1.5 passes and -3 fails. Near corners, a sphere outside
        // may still pass.
        return Vector256.GreaterThanOrEqualAll(distances, Vector256.Create(-sphere.W));
    }

    /// <summary>
    /// Dividing W too makes distances comparable with a radius.
    /// </summary>
    private static Vector4 Normalize(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
}
