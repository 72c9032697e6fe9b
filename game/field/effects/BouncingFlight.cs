using System;
using System.Numerics;
using Engine;

namespace App.Field.Effects;

/// <summary>How what a block gives leaves it: it bounces on the ground, then shoots up.</summary>
internal static class BouncingFlight
{
    /// <summary>It bounces by steps of this rate, whatever that of the frames.</summary>
    public const float StepsPerSecond = 30;

    public static void Bounce(ref Vector3 velocity, ref Vector3 position, float deltaTime)
    {
        float steps = deltaTime * StepsPerSecond;
        position += velocity * steps;
        velocity *= MathF.Pow(0.98f, steps);
        velocity.Y -= 0.1f * steps;
        if (position.Y < 1)
        {
            position.Y = 1;
            velocity *= 0.5f;
            velocity.Y = MathF.Abs(velocity.Y * 0.5f);
        }
    }

    /// <summary>Steeply upwards, some of them aside.</summary>
    public static Vector3 Shoot(RandomSource random)
    {
        (float sinHeight, float cosHeight) = MathF.SinCos(random.Range(0, MathF.PI / 2));
        (float sin, float cos) = MathF.SinCos(random.Range(-MathF.PI, MathF.PI));
        return new Vector3(sinHeight * sin, 4 * cosHeight, sinHeight * cos) * random.Range(30f, 50);
    }
}
