using System;
using System.Numerics;

namespace Engine;

/// <summary>An outline turned about the upright axis. Its numbers count from the object and are stretched by the size.</summary>
public sealed class Lathe : RoundSolid
{
    [Authored] private Vector2[] m_Outline = [];
    [Authored] private int m_Rings = 1;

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

    /// <summary>How many rings make each piece of the outline, which then bends where its corners are blunt: more for what one sees from near by.</summary>
    public int Rings
    {
        get => m_Rings;
        set
        {
            m_Rings = value;
            Reshape();
        }
    }

    private protected override float Number => m_Rings;

    private protected override Vector2[]? Outlined => m_Outline;

    private protected override float Radius
    {
        get
        {
            float radius = 0;
            foreach (Vector2 corner in m_Outline)
            {
                radius = MathF.Max(radius, corner.X);
            }

            return radius * 2 * base.Radius;
        }
    }

    internal override void Build(MeshBuilder builder) =>
        Turn(builder, builder.Grain > 0 ? builder.Coarsen(m_Outline) : Revolution.Bend(m_Outline, m_Rings), Size);
}
