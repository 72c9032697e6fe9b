using System;
using System.Numerics;
using App.Field.Maps;
using Engine;

namespace App.Field.Objects.MonsterAI;

/// <summary>What a monster knows: where it lives, and where it is going.</summary>
public sealed class AgentWorkingMemory(string cityBlockUniqId, float radius)
{
    private Vector3 m_Center;
    private Vector3 m_TargetPosition;

    public void SetCenter(Vector3 position) => m_Center = position;

    public Vector3 GetTargetPosition() => m_TargetPosition;

    public void ShiftTarget(Vector3 way) => m_TargetPosition += way;

    /// <summary>Somewhere on its block, or else around its centre.</summary>
    /// <param name="position">Where it stands.</param>
    /// <param name="width">How far its body reaches to each side.</param>
    public void LookForPositionByRandom(Vector3 position, float width)
    {
        if (cityBlockUniqId.Length == 0)
        {
            // The root spreads the points evenly over the circle.
            float distance = radius * MathF.Sqrt(EngineHost.Current.Random.Range(0f, 1));
            (float sin, float cos) = MathF.SinCos(EngineHost.Current.Random.Range(-MathF.PI, MathF.PI));
            m_TargetPosition = m_Center + (new Vector3(sin, 0, cos) * distance);
        }
        else
        {
            m_TargetPosition = CityBlockManager.instance is { } blocks && blocks.Exists(cityBlockUniqId)
                ? blocks.GetRandomPosition(cityBlockUniqId, position, width) : position;
        }
    }
}
