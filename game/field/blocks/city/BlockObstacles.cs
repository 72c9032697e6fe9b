using System.Collections.Generic;
using System.Numerics;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>What stands on a block, as circles that nobody's own circle touches.</summary>
internal sealed class BlockObstacles
{
    public const float PropRadius = 5;
    public const float BoxRadius = 5;
    public const float ShopRadius = 9;

    private readonly List<(Vector3 Place, float Radius)> m_List = [];

    public void Clear() => m_List.Clear();

    public void Add(Vector3 place, float radius) => m_List.Add((place, radius));

    /// <summary>Whether somebody as wide as that can go straight from a point to another. Who is too near to something may still leave it.</summary>
    public bool IsFree(Vector3 from, Vector3 to, float radius)
    {
        foreach ((Vector3 place, float own) in m_List)
        {
            float sqrRoom = (own + radius) * (own + radius);
            float nearest = CollisionUtilities.SqrDistancePointSegmentXZ(place, from, to);
            if (nearest < sqrRoom && nearest < CollisionUtilities.SqrDistancePointSegmentXZ(place, from, from) - 0.01f)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>How wide somebody may be who stands at a point.</summary>
    public float GetRoom(Vector3 point)
    {
        float room = float.MaxValue;
        foreach ((Vector3 place, float own) in m_List)
        {
            room = float.Min(room, float.Sqrt(CollisionUtilities.SqrDistancePointSegmentXZ(place, point, point)) - own);
        }

        return room;
    }
}
