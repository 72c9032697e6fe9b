using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a mesh as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct MeshVertex
{
    public Vector3 Position;
    private sbyte m_NormalX;
    private sbyte m_NormalY;
    private sbyte m_NormalZ;

    /// <summary>Which object of a model moves it.</summary>
    public byte Node;

    public Vector2 Uv;

    private byte m_Red;
    private byte m_Green;
    private byte m_Blue;
    private byte m_Alpha;

    public Vector3 Normal
    {
        readonly get => new Vector3(m_NormalX, m_NormalY, m_NormalZ) / 127;
        set => (m_NormalX, m_NormalY, m_NormalZ) = (ToByte(value.X), ToByte(value.Y), ToByte(value.Z));
    }

    public Color Color
    {
        set => (m_Red, m_Green, m_Blue, m_Alpha) = (ToColorByte(value.R), ToColorByte(value.G), ToColorByte(value.B), ToColorByte(value.A));
    }

    /// <summary>Takes corners to another place, with the way they face.</summary>
    public static void Move(Span<MeshVertex> vertices, in Matrix4x4 place)
    {
        // Right also where the place stretches one axis more than another.
        Vector3 x = new(place.M11, place.M12, place.M13);
        Vector3 y = new(place.M21, place.M22, place.M23);
        Vector3 z = new(place.M31, place.M32, place.M33);
        (Vector3 facingX, Vector3 facingY, Vector3 facingZ) = (Vector3.Cross(y, z), Vector3.Cross(z, x), Vector3.Cross(x, y));
        foreach (ref MeshVertex vertex in vertices)
        {
            vertex.Position = Vector3.Transform(vertex.Position, place);
            Vector3 normal = (facingX * vertex.Normal.X) + (facingY * vertex.Normal.Y) + (facingZ * vertex.Normal.Z);
            vertex.Normal = normal == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(normal);
        }
    }

    private static byte ToColorByte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    private static sbyte ToByte(float part) => (sbyte)MathF.Round(Math.Clamp(part, -1, 1) * 127);
}
