using System;

namespace Engine;

/// <summary>The game's one source of chance; tests give it a seed.</summary>
public sealed class RandomSource(int seed)
{
    private readonly Random m_Random = new(seed);

    /// <summary>From <paramref name="min"/> up to, not including, <paramref name="max"/>; <paramref name="min"/> when there is nothing between.</summary>
    public int Range(int min, int max) => max <= min ? min : m_Random.Next(min, max);

    /// <summary>Both ends included.</summary>
    public float Range(float min, float max) => min + ((max - min) * (float)(m_Random.Next() / (double)(int.MaxValue - 1)));
}
