using System;
using System.Numerics;

namespace Engine;

/// <summary>How one target moves in a clip.</summary>
internal sealed record ClipTrack(AnimationTarget Target, Curve[] Curves)
{
    /// <summary>Up to four numbers; a rotation as the parts of its quaternion.</summary>
    public Vector4 Evaluate(float time)
    {
        if (Target.Steps is not null)
        {
            return new Vector4(LastKey(time));
        }

        Vector4 value = default;
        for (int i = 0; i < Curves.Length; i++)
        {
            value[i] = Curves[i].Evaluate(time);
        }

        return Target.Property == AnimationTarget.Rotation ? Rotations.Euler(value.X, value.Y, value.Z).AsVector4() : value;
    }

    private float LastKey(float time)
    {
        ReadOnlySpan<CurveKey> keys = Curves[0].Keys;
        int at = 0;
        while (at + 1 < keys.Length && keys[at + 1].Time <= time)
        {
            at++;
        }

        return keys[at].Value;
    }
}
