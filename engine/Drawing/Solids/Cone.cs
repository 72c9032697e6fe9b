using System.Numerics;

namespace Engine;

/// <summary>A cone that stands upright; cut off, a pot or a roll.</summary>
public sealed class Cone : Solid
{
    [Authored] private float m_Top;

    /// <summary>How wide the top is against the foot: 0 for a tip, 1 for a roll.</summary>
    public float Top
    {
        get => m_Top;
        set
        {
            m_Top = value;
            Reshape();
        }
    }

    internal override (float Number, Vector2[]? Outline) Detail => (m_Top, null);

    internal override void Build(MeshBuilder builder) => Revolution.Build(builder, [new Vector2(0.5f, -0.5f), new Vector2(m_Top / 2, 0.5f)], Size);
}
