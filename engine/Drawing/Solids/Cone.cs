using System.Numerics;

namespace Engine;

/// <summary>A cone that stands upright; cut off, a pot or a roll.</summary>
public sealed class Cone : RoundSolid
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

    private protected override float Number => m_Top;

    internal override void Build(MeshBuilder builder) => Turn(builder, [new Vector2(0.5f, -0.5f), new Vector2(m_Top / 2, 0.5f)], Size);
}
