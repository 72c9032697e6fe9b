using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// One kind of paper that a <see cref="ParticleSystem"/> throws: its shape, how many, and how each piece flies, lands and goes. Two numbers are
/// the ends between which each piece has its own value; lengths and speeds count in the system's object, and so grow with it.
/// </summary>
internal sealed class Emitter
{
    private static readonly Curve s_Fold = Curve.Smooth((0, 0), (0.08f, 1), (0.85f, 1), (1, 0));

    /// <summary>A template whose solids together are one piece.</summary>
    [Authored] internal GameObject Shape = null!;

    /// <summary>How many at once when its time has come.</summary>
    [Authored] internal int Count;

    /// <summary>How many a second from then on.</summary>
    [Authored] internal float Rate;

    /// <summary>Seconds into the effect.</summary>
    [Authored] internal float Delay;

    /// <summary>Seconds that a piece is there.</summary>
    [Authored] internal Vector2 Life = new(1);

    /// <summary>The middle of where they begin.</summary>
    [Authored] internal Vector3 Place;

    /// <summary>How far from the middle they begin at most, along each axis.</summary>
    [Authored] internal Vector3 Area;

    /// <summary>They begin only where the area ends.</summary>
    [Authored] internal bool Edge;

    [Authored] internal Vector3 Way = Vector3.UnitY;

    /// <summary>Degrees by which they leave the way at most.</summary>
    [Authored] internal float Spread;

    [Authored] internal Vector2 Speed;

    /// <summary>Speed away from the middle, on top of the other.</summary>
    [Authored] internal Vector2 Outward;

    /// <summary>How much faster they fall each second.</summary>
    [Authored] internal float Pull;

    /// <summary>How soon the air stops them: after 1 / drag seconds two thirds of the speed are gone.</summary>
    [Authored] internal float Drag;

    /// <summary>How far they swing from side to side.</summary>
    [Authored] internal float Sway;

    /// <summary>How much nearer to who looks they are drawn than they are; below 0, farther.</summary>
    [Authored] internal float Near;

    /// <summary>Degrees a second.</summary>
    [Authored] internal Vector2 Spin;

    [Authored] internal ParticleFacing Facing;

    [Authored] internal Vector2 Size = new(1);

    /// <summary>The size over a piece's life, from 0 to 1.</summary>
    [Authored] internal Curve? Grow;

    /// <summary>Its width over its life; unless written, it unfolds, and folds shut at the end.</summary>
    [Authored] internal Curve Fold = s_Fold;

    /// <summary>Each piece has one of them, which tints its shape.</summary>
    [Authored] internal Color[] Colors = [];

    /// <summary>Each piece goes through all colours, from the first to the last.</summary>
    [Authored] internal bool Fades;

    /// <summary>They come to rest on the ground on which the effect stands, lying flat.</summary>
    [Authored] internal bool Lands;

    /// <summary>How many there can be at the same time.</summary>
    public int Capacity(float duration, bool loop)
    {
        float life = MathF.Max(Life.X, Life.Y);
        int bursts = loop ? (int)MathF.Ceiling(life / MathF.Max(duration, 0.01f)) + 1 : 1;
        return (Count * bursts) + (int)MathF.Ceiling(Rate * (loop ? life : float.Clamp(duration - Delay, 0, life)));
    }

    /// <summary>A new piece, in the space of the system's object.</summary>
    public Particle Begin(ref Dice dice)
    {
        // From a flat area nothing leaves the plane.
        Vector3 open = Area == Vector3.Zero ? Vector3.One : new Vector3(Area.X == 0 ? 0 : 1, Area.Y == 0 ? 0 : 1, Area.Z == 0 ? 0 : 1);
        Vector3 away = dice.Around(open);
        Vector3 way = Way == Vector3.Zero ? Way : Vector3.Normalize(Way);
        Vector3 aside = Vector3.Cross(way, dice.Direction()) * open;
        if (Spread > 0 && aside != Vector3.Zero)
        {
            (float sin, float cos) = MathF.SinCos(Spread * MathF.Sqrt(dice.Next()) * (MathF.PI / 180));
            way = (way * cos) + (Vector3.Normalize(aside) * sin);
        }

        return new Particle
        {
            Place = Place + (away * Area * (Edge ? 1 : MathF.Sqrt(dice.Next()))),
            Speed = (way * dice.Between(Speed)) + (away * dice.Between(Outward)),
            Axis = dice.Direction(),
            Angle = Facing is ParticleFacing.Camera or ParticleFacing.Way && Spin == default ? 0 : dice.Next() * MathF.Tau,
            Spin = dice.Between(Spin) * (MathF.PI / 180) * (dice.Next() < 0.5f ? -1 : 1),
            Size = dice.Between(Size),
            Life = MathF.Max(dice.Between(Life), 1e-3f),
            Color = Colors.Length == 0 ? Color.White : Colors[Math.Min((int)(dice.Next() * Colors.Length), Colors.Length - 1)],
            Rest = -1,
        };
    }

    /// <summary>Its colour at a part of its life.</summary>
    public Color ColorOf(in Particle particle)
    {
        if (!Fades || Colors.Length < 2)
        {
            return particle.Color;
        }

        float at = particle.Age / particle.Life * (Colors.Length - 1);
        int from = Math.Min((int)at, Colors.Length - 2);
        return Color.Lerp(Colors[from], Colors[from + 1], at - from);
    }
}
