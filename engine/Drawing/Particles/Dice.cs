using System;
using System.Numerics;

namespace Engine;

/// <summary>Chance that repeats itself from the same seed, small enough for every effect to have its own.</summary>
internal struct Dice
{
    private uint m_State;
    private float m_Turn;
    private float m_Height;

    public Dice(int seed)
    {
        m_State = seed == 0 ? 1 : (uint)seed;
        m_Turn = Next();
        m_Height = Next();
    }

    /// <summary>From 0 to 1.</summary>
    public float Next()
    {
        m_State ^= m_State << 13;
        m_State ^= m_State >> 17;
        m_State ^= m_State << 5;
        return (m_State >> 8) / (float)(1 << 24);
    }

    /// <summary>Between the two numbers.</summary>
    public float Between(Vector2 ends) => ends.X + ((ends.Y - ends.X) * Next());

    /// <summary>Of length 1, any way.</summary>
    public Vector3 Direction()
    {
        float height = (Next() * 2) - 1;
        (float sin, float cos) = MathF.SinCos(Next() * MathF.Tau);
        return (new Vector3(cos, 0, sin) * MathF.Sqrt(1 - (height * height))) + new Vector3(0, height, 0);
    }

    /// <summary>Of length 1 and far from the last ones, so that a few are spread evenly. Axes of which <paramref name="open"/> has 0 stay out.</summary>
    public Vector3 Around(Vector3 open)
    {
        m_Turn = Part(m_Turn + 0.5698403f);
        m_Height = Part(m_Height + 0.7548777f);
        (float sin, float cos) = MathF.SinCos(m_Turn * MathF.Tau);
        float height = (m_Height * 2) - 1;
        Vector3 way = open.Y == 0 ? new Vector3(cos, 0, sin)
            : open.Z == 0 ? new Vector3(cos, sin, 0)
            : (new Vector3(cos, 0, sin) * MathF.Sqrt(1 - (height * height))) + new Vector3(0, height, 0);
        way *= open;
        return way.LengthSquared() > 1e-12f ? Vector3.Normalize(way) : open;
    }

    private static float Part(float number) => number - MathF.Floor(number);
}
