using System.Numerics;

namespace Engine;

/// <summary>An outline turned about the upright axis. Its numbers count from the object and are stretched by the size.</summary>
public sealed class Lathe : Solid
{
    [Authored] private Vector2[] m_Outline = [];

    /// <summary>Distance from the axis and height of each corner, from the bottom up.</summary>
    public Vector2[] Outline
    {
        get => m_Outline;
        set
        {
            m_Outline = value;
            Reshape();
        }
    }

    internal override (float Number, Vector2[]? Outline) Detail => (0, m_Outline);

    internal override void Build(MeshBuilder builder) => Revolution.Build(builder, m_Outline, Size);
}
