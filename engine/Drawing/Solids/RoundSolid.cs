using System;
using System.Numerics;

namespace Engine;

/// <summary>Base of the bodies that are round about their upright axis.</summary>
public abstract class RoundSolid : Solid
{
    [Authored] private int m_Sides = 20;
    [Authored] private bool m_Open;

    /// <summary>How many flat pieces make the round: fewer for what is small or far away.</summary>
    public int Sides
    {
        get => m_Sides;
        set
        {
            m_Sides = value;
            Reshape();
        }
    }

    /// <summary>Without the lids at its ends, where they would never be seen.</summary>
    public bool Open
    {
        get => m_Open;
        set
        {
            m_Open = value;
            Reshape();
        }
    }

    internal sealed override (float Number, int Sides, Vector2[]? Outline) Detail => (Number, m_Open ? -m_Sides : m_Sides, Outlined);

    /// <summary>What its shape depends on beside the size and the sides.</summary>
    private protected virtual float Number => 0;

    private protected virtual Vector2[]? Outlined => null;

    private protected virtual float Radius => MathF.Max(Size.X, Size.Z) / 2;

    /// <summary>At least a prism.</summary>
    private protected int PiecesFor(MeshBuilder builder) => Math.Clamp(builder.Coarsen(m_Sides, Radius), 3, 64);

    private protected void Turn(MeshBuilder builder, ReadOnlySpan<Vector2> outline, Vector3 scale) =>
        Revolution.Build(builder, outline, scale, PiecesFor(builder), m_Open);
}
