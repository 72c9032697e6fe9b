using System.Numerics;

namespace App.Field;

/// <summary>A monster that may show itself, and where.</summary>
public interface IMonsterSortWork
{
    string monsterUniqId { get; }

    /// <summary>What kind it is.</summary>
    int monsterId { get; }

    /// <summary>On the ground.</summary>
    Vector2 positionXZ { get; }

    /// <summary>From the point that was last measured from.</summary>
    float sqrDistance { get; }

    void CalculateSqrDistance(Vector2 positionXZ);
}
