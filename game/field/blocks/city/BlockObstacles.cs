using System.Collections.Generic;
using System.Numerics;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>What stands on a block. Monsters keep so far from its middle that neither touches the other.</summary>
internal sealed class BlockObstacles
{
    public const float PropRoom = 7.5f;
    public const float BoxRoom = 9;
    public const float ShopRoom = 13;

    private readonly List<(Vector3 Place, float SqrRoom)> m_List = [];

    public void Clear() => m_List.Clear();

    public void Add(Vector3 place, float room) => m_List.Add((place, room * room));

    /// <summary>Whether one can go straight from a point to another. Who is too near to something may still leave it.</summary>
    public bool IsFree(Vector3 from, Vector3 to)
    {
        foreach ((Vector3 place, float sqrRoom) in m_List)
        {
            float nearest = CollisionUtilities.SqrDistancePointSegmentXZ(place, from, to);
            if (nearest < sqrRoom && nearest < CollisionUtilities.SqrDistancePointSegmentXZ(place, from, from) - 0.01f)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whether one can stand at a point.</summary>
    public bool IsFree(Vector3 point)
    {
        foreach ((Vector3 place, float sqrRoom) in m_List)
        {
            if (CollisionUtilities.SqrDistancePointSegmentXZ(place, point, point) < sqrRoom)
            {
                return false;
            }
        }

        return true;
    }
}
