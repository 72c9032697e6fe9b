using System.Numerics;
using Fwk.Math;

namespace App.Field;

/// <summary>A rank boss, his place, and how he appears there.</summary>
public sealed class RankBossMonsterSortWork(
    string monsterUniqId, int monsterId, Vector2d location, Vector2 positionXZ, Vector2 size, int imageId, int textId, bool appearance) : IMonsterSortWork
{
    private float m_SqrDistance;

    public string monsterUniqId { get; } = monsterUniqId;

    public int monsterId { get; } = monsterId;

    /// <summary>Latitude and longitude.</summary>
    public Vector2d location { get; } = location;

    public Vector2 positionXZ { get; set; } = positionXZ;

    /// <summary>Of the picture behind him.</summary>
    public Vector2 size { get; } = size;

    public int imageId { get; } = imageId;

    /// <summary>What is said when he appears.</summary>
    public int textId { get; } = textId;

    /// <summary>He has yet to appear; until then the map doesn't show him.</summary>
    public bool appearance { get; set; } = appearance;

    public float sqrDistance => m_SqrDistance;

    public void CalculateSqrDistance(Vector2 positionXZ) => m_SqrDistance = Vector2.DistanceSquared(this.positionXZ, positionXZ);
}
