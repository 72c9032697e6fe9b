using System;
using System.Numerics;

namespace Engine;

/// <summary>An upright roll with round ends, as high as its size says.</summary>
public sealed class Capsule : RoundSolid
{
    internal override void Build(MeshBuilder builder)
    {
        // The ends stay round in x and y; only the depth is stretched.
        float radius = Size.X / 2;
        float middle = MathF.Max(0, (Size.Y / 2) - radius);
        int pieces = Math.Max(1, PiecesFor(builder) / 4);
        Span<Vector2> outline = stackalloc Vector2[(pieces + 1) * 2];
        for (int i = 0; i <= pieces; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 2 / pieces);
            float away = i == 0 ? 0 : sin * radius;
            outline[i] = new Vector2(away, -middle - (cos * radius));
            outline[^(i + 1)] = new Vector2(away, middle + (cos * radius));
        }

        Turn(builder, outline, new Vector3(1, 1, Size.X == 0 ? 0 : Size.Z / Size.X));
    }
}
