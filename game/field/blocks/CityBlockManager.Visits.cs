using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Maps;

// The player walks over blocks.
public sealed partial class CityBlockManager
{
    /// <summary>Seconds without visits after the server has refused one: it believes the player elsewhere, and says so to him.</summary>
    private const double kRefusedTime = 30;

    /// <summary>The last visit counted. Otherwise they go one by one, so that the player isn't told the same for each block around him.</summary>
    private bool m_IsVisitAccepted;
    private double m_NextVisitTime;

    /// <summary>Finds the blocks in the player's circle, and visits those that weren't visited yet. Called in each frame, or else the player is nowhere.</summary>
    public void CheckInArea(Vector3 playerPosition, float playerCircleRadius)
    {
        foreach (Lattice lattice in GetLatticeCheckList(GetRect(playerPosition, playerCircleRadius)))
        {
            foreach (CityBlock block in lattice.blockList)
            {
                if (!m_InCircle.IsNamed(block.uniqId) && IsInCircle(block, playerPosition, playerCircleRadius))
                {
                    m_InCircle.Name(block.uniqId);
                    Visit(block);
                }
            }
        }
    }

    /// <summary>For a player who can't visit yet: only finds those that aren't open.</summary>
    public void CheckInAreaNoVisit(Vector3 playerPosition, float playerCircleRadius)
    {
        foreach (Lattice lattice in GetLatticeCheckList(GetRect(playerPosition, playerCircleRadius)))
        {
            foreach (CityBlock block in lattice.blockList)
            {
                if (!block.fantasized && !m_InCircle.IsNamed(block.uniqId) && IsInCircle(block, playerPosition, playerCircleRadius))
                {
                    m_InCircle.Name(block.uniqId);
                }
            }
        }
    }

    /// <summary>Without a signal the server would refuse every visit.</summary>
    private static bool IsPlayerFound => GPSManager.DebugSettings.invalid || GPSManager.instance is { isInitialized: true };

    private static Rect GetRect(Vector3 center, float radius) => new(center.X - radius, center.Z - radius, 2 * radius, 2 * radius);

    private static bool IsInCircle(CityBlock block, Vector3 position, float radius) => FindInCircle(block, position, radius) is not null;

    /// <summary>The first piece of a block that a circle touches.</summary>
    private static CityBlockBuilder? FindInCircle(CityBlock block, Vector3 position, float radius)
    {
        foreach (CityBlockBuilder builder in block.builderDictionary.Values)
        {
            if (builder is { meshVertices: { } vertices, meshIndices: { } indices }
                && position - builder.Transform.Position is var local
                && builder.aabb.Overlaps(GetRect(local, radius))
                && CollisionUtilities.IsInAreaOrNear(local, radius, vertices, indices))
            {
                return builder;
            }
        }

        return null;
    }

    private void Visit(CityBlock block)
    {
        if (!block.initialized || block.visited || block.connecting || !IsPlayerFound || (!m_IsVisitAccepted && Time.RealElapsed < m_NextVisitTime))
        {
            return;
        }

        block.connecting = true;
        m_NextVisitTime = double.PositiveInfinity;
        CityBlockUpdater.Visited(block.uniqId, OnStateChangedSuccessNotTap, OnVisitRefused);
    }

    private static void OnVisitRefused(string uniqId)
    {
        OnStateChangedFailure(uniqId);
        if (instance is { } manager)
        {
            (manager.m_IsVisitAccepted, manager.m_NextVisitTime) = (false, Time.RealElapsed + kRefusedTime);
        }
    }
}
