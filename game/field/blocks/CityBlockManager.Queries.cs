using System;
using System.Collections.Generic;
using System.Numerics;
using App.General;
using Fwk.Math;

namespace App.Field.Maps;

// Questions about blocks; of one that isn't loaded nothing is known. And what other screens do to them.
public sealed partial class CityBlockManager
{
    private readonly HiddenBlocks m_Hidden = new();

    /// <summary>Adds all that are loaded.</summary>
    public void GetLoadedBlockIds(List<string> uniqIdList) => uniqIdList.AddRange(m_WorkDictionary.Keys);

    public int[] GetAttributes(string uniqId) => Find(uniqId)?.attributes ?? [];

    public bool Exists(string uniqId) => m_WorkDictionary.ContainsKey(uniqId);

    /// <summary>When the player last fought on a block, by the server's clock; long ago if never.</summary>
    public DateTime GetBattleDateTime(string uniqId) => Find(uniqId)?.battleDateTime ?? DateTime.UnixEpoch;

    /// <summary>The player has just fought on a block.</summary>
    public void SetBattleDateTime(string uniqId)
    {
        if (Find(uniqId) is { } block && TimeManager.instance is { } time)
        {
            block.battleDateTime = time.GetDateTime();
        }
    }

    public Vector2d GetLocation(string uniqId) => Find(uniqId)?.location ?? Vector2d.zero;

    /// <summary>The monster that stands on a block; empty for none.</summary>
    public string GetMonsterUniqId(string uniqId) => Find(uniqId)?.monsterUniqId ?? "";

    public Vector3 GetPosition(string uniqId) => Find(uniqId)?.position ?? default;

    /// <summary>Where on a block somebody new can stand; none for a block that isn't loaded.</summary>
    /// <inheritdoc cref="CityBlock.GetFreePosition"/>
    public Vector3? GetFreePosition(string uniqId, float radius, Vector3? viewer) => Find(uniqId)?.GetFreePosition(radius, viewer);

    /// <summary>Somewhere on a block, to where one can go straight from a point.</summary>
    public Vector3 GetRandomPosition(string uniqId, Vector3 position, float radius) => Find(uniqId)?.GetRandomPosition(position, radius) ?? default;

    public bool HaveMonsterGuardian(string uniqId) => Find(uniqId)?.haveMonsterGuardian ?? false;

    /// <summary>Whether it is open.</summary>
    public bool IsFantasized(string uniqId) => Find(uniqId)?.fantasized ?? false;

    /// <summary>Whether the player has touched it since it was loaded.</summary>
    public bool IsTapped(string uniqId) => Find(uniqId) is { } block && IsTapped(block);

    /// <summary>Whether the player's circle touches it.</summary>
    public bool IsInCircle(string uniqId) => m_InCircle.Contains(uniqId);

    /// <param name="uniqId">The block.</param>
    /// <param name="monsterUniqId">The monster that stands on it from now on; empty for none.</param>
    /// <param name="guardian">It guards the block, which shows that.</param>
    public void SetGuardian(string uniqId, string monsterUniqId, bool guardian)
    {
        if (Find(uniqId) is { } block)
        {
            block.monsterUniqId = monsterUniqId;
            block.SetGuardian(guardian, m_GuardianColor);
        }
    }

    /// <summary>Adds the blocks around a point on which monsters can be.</summary>
    public void GetBlockIdListOfMonsterEncounter(List<string> uniqIdList, Vector3 position, float radius)
    {
        foreach ((string uniqId, Work work) in m_WorkDictionary)
        {
            if (work.block.canMonsterEncounter && IsInCircle(work.block, position, radius))
            {
                uniqIdList.Add(uniqId);
            }
        }
    }

    /// <summary>Adds the blocks around a point that a tap would change.</summary>
    public void GetBlockIdListOfTap(HashSet<string> uniqIdSet, Vector3 position, float circleRadius)
    {
        foreach (Lattice lattice in GetLatticeCheckList(GetRect(position, circleRadius)))
        {
            foreach (CityBlock block in lattice.blockList)
            {
                if (block.isTapTarget && !uniqIdSet.Contains(block.uniqId) && IsInCircle(block, position, circleRadius))
                {
                    uniqIdSet.Add(block.uniqId);
                }
            }
        }
    }

    /// <summary>Finds the one that a tap would change and that is nearest; empty when there is none around the point.</summary>
    public void GetBlockIdListOfTap(out string uniqId, Vector3 position, float circleRadius)
    {
        uniqId = "";
        float nearest = float.MaxValue;
        foreach (Lattice lattice in GetLatticeCheckList(GetRect(position, circleRadius)))
        {
            foreach (CityBlock block in lattice.blockList)
            {
                if (!block.isTapTarget || FindInCircle(block, position, circleRadius) is not { } builder)
                {
                    continue;
                }

                Vector3 local = position - builder.Transform.Position;
                float distance = Vector2.DistanceSquared(builder.aabb.Center, new Vector2(local.X, local.Z));
                if (distance < nearest)
                {
                    (uniqId, nearest) = (block.uniqId, distance);
                }
            }
        }
    }

    /// <summary>Hides what stands on the blocks around a point, so that another screen has the room. It may be called for several points.</summary>
    /// <param name="position">The point.</param>
    /// <param name="radius">How far.</param>
    /// <param name="ignoreMonsterUniqId">The monster that stays.</param>
    public void StoreInvisible(Vector3 position, float radius, string ignoreMonsterUniqId)
    {
        foreach (Work work in m_WorkDictionary.Values)
        {
            if (IsInCircle(work.block, position, radius))
            {
                m_Hidden.Hide(work.block, ignoreMonsterUniqId);
            }
        }
    }

    /// <summary>Brings back all that was hidden, as far as it is still there.</summary>
    public void RestoreVisible() => m_Hidden.Restore(Find);

    private static bool IsTapped(CityBlock block) => block.clickedPosition != default;
}
