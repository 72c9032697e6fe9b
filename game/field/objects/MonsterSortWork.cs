/*
 * Ties a monster and its city block to a ground position, and keeps the squared distance to the
 * point it was last measured against.
 */
using System.Numerics;

namespace App.Field;

/// <summary>A monster that stands on a city block.</summary>
public sealed class MonsterSortWork(string monsterUniqId, int monsterId, string cityBlockUniqId, Vector2 positionXZ) : IMonsterSortWork
{
    /// <summary>
    /// Stays 0 until CalculateSqrDistance runs, and isn't updated when positionXZ changes
    /// afterwards.
    /// </summary>
    private float m_SqrDistance;

    public string monsterUniqId { get; } = monsterUniqId;

    public int monsterId { get; } = monsterId;

    public string cityBlockUniqId { get; } = cityBlockUniqId;

    public Vector2 positionXZ { get; set; } = positionXZ;

    public float sqrDistance => m_SqrDistance;

    public void CalculateSqrDistance(Vector2 positionXZ) => m_SqrDistance = Vector2.DistanceSquared(this.positionXZ, positionXZ);
}
