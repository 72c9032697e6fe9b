using System.Numerics;
using Fwk.Math;

namespace App.Field;

/// <summary>A rank boss and his place.</summary>
public sealed class RankBossMonsterSortWork
{
    public string monsterUniqId { get; init; } = "";

    public int monsterId { get; init; }

    public Vector2d location { get; init; }

    public Vector2 positionXZ { get; init; }
}
