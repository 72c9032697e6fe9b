/*
 * Traces a half circle of radius 0.5 from the lower pole to the upper and turns it about the y
 * axis, stretched by the size.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>A ball as wide, high and deep as its size.</summary>
public sealed class Ball : RoundSolid
{
    internal override void Build(MeshBuilder builder)
    {
        int pieces = Math.Max(2, PiecesFor(builder) / 2);
        Span<Vector2> outline = stackalloc Vector2[pieces + 1];
        for (int i = 0; i <= pieces; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / pieces);
            // In floats the sine of pi is not exactly 0; a true 0 keeps lids and slivers away from
            // the poles.
            outline[i] = new Vector2(i == 0 || i == pieces ? 0 : sin, -cos) / 2;
        }

        Turn(builder, outline, Size);
    }
}
