using System;
using System.Numerics;

namespace Engine;

/// <summary>A ball as wide, high and deep as its size.</summary>
public sealed class Ball : Solid
{
    private const int Pieces = 10;

    private static readonly Vector2[] s_Outline = Arc();

    internal override (float Number, Vector2[]? Outline) Detail => default;

    internal override void Build(MeshBuilder builder) => Revolution.Build(builder, s_Outline, Size);

    private static Vector2[] Arc()
    {
        Vector2[] outline = new Vector2[Pieces + 1];
        for (int i = 0; i <= Pieces; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / Pieces);
            outline[i] = new Vector2(i is 0 or Pieces ? 0 : sin, -cos) / 2;
        }

        return outline;
    }
}
