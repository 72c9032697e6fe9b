/*
 * Raises a tiredness by a rate drawn once per instance: at 0.1 a second it climbs from 0 to its
 * cap of 1 in ten seconds, at 0.5 in two.
 */
using Engine;

namespace App.Field.Objects.MonsterAI;

/// <summary>How a monster feels.</summary>
public sealed class AgentParameter
{
    private readonly float m_TirednessSpeed = EngineHost.Current.Random.Range(0.1f, 0.5f);
    private float m_TirednessRatio;

    /// <summary>From 0 to 1.</summary>
    public float tirednessRatio
    {
        get => m_TirednessRatio;
        set => m_TirednessRatio = float.Clamp(value, 0, 1);
    }

    public void Update(float deltaTime) => tirednessRatio += m_TirednessSpeed * deltaTime;
}
