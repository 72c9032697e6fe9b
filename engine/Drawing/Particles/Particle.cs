using System;
using System.Numerics;

namespace Engine;

/// <summary>A piece of paper that flies or lies on the ground.</summary>
internal struct Particle
{
    /// <summary>Seconds in which a piece that has landed lies down.</summary>
    private const float LyingDown = 0.15f;

    public Vector3 Place;
    public Vector3 Speed;
    public Vector3 Axis;
    public float Angle;
    public float Spin;
    public float Size;
    public float Floor;
    public float Age;
    public float Life;

    /// <summary>Seconds since it landed; below 0 while it flies.</summary>
    public float Rest;

    public Color Color;

    public readonly bool IsAlive => Age < Life;

    public void Step(Emitter emitter, float scale, float seconds)
    {
        Age += seconds;
        if (Rest >= 0)
        {
            Rest += seconds;
            return;
        }

        Speed.Y -= emitter.Pull * scale * seconds;
        Speed *= MathF.Exp(-emitter.Drag * seconds);
        Place += Speed * seconds;
        Angle += Spin * seconds;
        if (emitter.Lands && Place.Y <= Floor && Speed.Y < 0)
        {
            Place.Y = Floor;
            Rest = 0;
        }
    }

    /// <summary>Where it is seen: swinging as long as it flies.</summary>
    public readonly Vector3 SwungPlace(float sway) =>
        sway == 0 ? Place : Place + (new Vector3(Axis.X, 0, Axis.Z) * (MathF.Sin(((Age - MathF.Max(Rest, 0)) * 3) + (Axis.Y * 9)) * sway));

    /// <summary>How it is held in the space in which it flies.</summary>
    public readonly Quaternion Turn(ParticleFacing facing)
    {
        if (facing == ParticleFacing.Still)
        {
            return Quaternion.Identity;
        }

        Quaternion flat = Quaternion.CreateFromYawPitchRoll(Angle, MathF.PI / 2, 0);
        if (facing == ParticleFacing.Ground)
        {
            return flat;
        }

        Quaternion tumbling = Quaternion.CreateFromAxisAngle(Axis, Angle);
        return Rest < 0 ? tumbling : Quaternion.Slerp(tumbling, flat, MathF.Min(Rest / LyingDown, 1));
    }

    /// <summary>How it is held in the world when that depends on who looks.</summary>
    public readonly Quaternion TurnTo(Quaternion eye, Vector3 way, ParticleFacing facing)
    {
        if (facing == ParticleFacing.Way && way.LengthSquared() > 1e-8f)
        {
            Vector3 up = Vector3.Normalize(way);
            Vector3 seen = Vector3.Transform(Vector3.UnitZ, eye);
            return Rotations.Look(seen - (up * Vector3.Dot(seen, up)), up);
        }

        return eye * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Angle);
    }
}
