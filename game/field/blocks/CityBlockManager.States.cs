using System;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Field.Effects;
using App.General;
using App.Network.Entity.BlockBonus;
using App.Network.Entity.BlockState;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Maps;

// The player walks over blocks and taps them; what the server says of a block becomes how it is.
public sealed partial class CityBlockManager
{
    /// <summary>Seconds that a visit lasts.</summary>
    private const int BlockStatesVisitExpireTime = 86400;

    /// <summary>Seconds without visits after the server has refused one: it believes the player elsewhere, and says so to him.</summary>
    private const double RefusedTime = 30;
    private const string RangeFantasizeEffectName = "500100105";

    /// <summary>The radius for which the effect was made.</summary>
    private const float RangeOfEffect = 30;

    /// <summary>The last visit counted. Otherwise they go one by one, so that the player isn't told the same for each block around him.</summary>
    private bool m_IsVisitAccepted;
    private double m_NextVisitTime;

    /// <summary>Without a signal the server would refuse every visit.</summary>
    private static bool IsPlayerFound => GPSManager.DebugSettings.invalid || GPSManager.instance is { isInitialized: true };

    /// <summary>A battle has changed a block.</summary>
    public static void SetStateChangeByBattleResult(State state) => instance?.SetState(state, false);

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

    /// <param name="uniqIds">The blocks around the point; those that are gone are left out.</param>
    /// <param name="position">The point.</param>
    /// <param name="location">Its latitude and longitude.</param>
    /// <param name="blockId">The block under the finger; empty for the ground between blocks.</param>
    public void Tap(IEnumerable<string> uniqIds, Vector3 position, Vector2d location, string blockId)
    {
        List<string> tapped = [];
        foreach (string uniqId in uniqIds)
        {
            if (Find(uniqId) is { } block)
            {
                tapped.Add(uniqId);
                block.connecting = true;
                block.clickedPosition = position;
                block.popupPosition = uniqId == blockId ? position : block.position;
                block.SetBoundaryParameters();
            }
        }

        if (tapped.Count > 0)
        {
            CityBlockUpdater.Tap([.. tapped], location, OnStateChangedSuccessTap, OnStateChangedFailure);
        }
    }

    /// <summary>Shows how far a tap reaches.</summary>
    public void CreateRangeFantasizeEffect(Vector3 position, float radius, bool playSe)
    {
        EffectManager.CreateEffectOneShot(RangeFantasizeEffectName, position, new Vector3(radius / RangeOfEffect));
        if (playSe)
        {
            SoundManager.instance.Play("SE_OPEN_BLOCK_MULTI");
        }
    }

    private static void EncounterMonsterOfCityBlocksForcibly() => MonsterEncounter.instance?.EncounterMonsterOfCityBlocksForcibly();

    /// <summary>The state of a block that was just loaded.</summary>
    private static void OnStateChanged(StateResponse state)
    {
        if (instance is { } manager)
        {
            manager.SetState(state, false);
            manager.SetOffers(state);
        }
    }

    /// <summary>The state of a block next to a loaded one.</summary>
    private static void OnStateGet(StateResponse state)
    {
        if (instance is { } manager)
        {
            manager.OnNeighboringState(state);
            manager.SetOffers(state);
        }
    }

    private static void OnStateChangedSuccessNotTap(StateChangingResponse answer)
    {
        if (instance is { } manager)
        {
            manager.m_IsVisitAccepted = true;
            manager.SetState(TapResults.Of(answer), false);
            TapResults.SetBadgeCount(answer.badge?.count);
        }
    }

    private static void OnStateChangedFailure(string[] uniqIds) => Array.ForEach(uniqIds, OnStateChangedFailure);

    private static void OnStateChangedFailure(string uniqId) => instance?.Find(uniqId)?.connecting = false;

    private static bool IsAhead(long? unixTime) => TimeManager.instance?.GetUnixTimeMillisecond() / 1000 < unixTime;

    private static BlockFixtures? GetFixtures(State state) => state.fixtureId is { } id ? Database.instance?.GetBlockFixtures(id) : null;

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

    private static void OnVisitRefused(string uniqId)
    {
        OnStateChangedFailure(uniqId);
        if (instance is { } manager)
        {
            (manager.m_IsVisitAccepted, manager.m_NextVisitTime) = (false, Time.RealElapsed + RefusedTime);
        }
    }

    private static void OnStateChangedSuccessTap(StateChangingsResponse answer)
    {
        if (instance is not { } manager)
        {
            return;
        }

        TapResults.SetPlayer(answer);
        foreach (StateChangingResult block in answer.blocks)
        {
            manager.SetState(block, true);
            TapResults.SetBlock(block, manager.Find(block.blockId));
        }
    }

    /// <summary>A single block was opened from afar or closed: what comes of it is the same as for a tap.</summary>
    private static void OnStateChangedSuccessTap(StateChangingResponse answer, BlockBonus? blockBonus)
    {
        OnStateChangedSuccessTap(new StateChangingsResponse
        {
            badge = answer.badge,
            blockBonus = blockBonus,
            playerUpdates = answer.playerUpdates,
            fieldEfficacies = answer.fieldEfficacies,
            rankUpRange = answer.rankUpRange,
            lvUp = answer.lvUp,
            poppedBoss = answer.poppedBoss,
            walkStone = answer.walkStone,
            blocks = [TapResults.Of(answer)],
        });
    }

    private static void PlaySoundOfOpenBlock(bool tap)
    {
        if (tap)
        {
            SoundManager.instance.Play("SE_OPEN_BLOCK");
        }
    }

    /// <param name="state">Of a block that may be gone by now.</param>
    /// <param name="tap">The player has just changed it: that is seen and heard.</param>
    private void SetState(State state, bool tap)
    {
        if (Find(state.blockId) is not { } block)
        {
            OnNeighboringState(state);
            return;
        }

        block.connecting = false;
        if (state.place is { } place)
        {
            bool withEffect = tap && place.isActive && !block.isPlaceActive;
            block.SetPlaceActive(place.isActive);
            CityBlockPlaceManager.instance?.AddCityBlock(block.uniqId, place.id, withEffect);
        }

        if (state.placeFunction is { } placeFunction)
        {
            GameWork.instance?.AddPlaceFunctionWork(placeFunction.id, placeFunction.exp);
        }

        m_HarvestSchedule.Remove(block.uniqId);
        m_VisitResetSchedule.Remove(block.uniqId);
        switch (state.stateNumber ?? StateNumber.None)
        {
            case StateNumber.None or StateNumber.Blank:
                SetClosed(block, false, tap);
                break;
            case StateNumber.Visited:
                long? end = (long?)state.lastVisitTime + BlockStatesVisitExpireTime;
                SetClosed(block, IsAhead(end), tap);
                if (IsAhead(end))
                {
                    m_VisitResetSchedule.SetBlock(block.uniqId, 0, end!.Value);
                }

                break;
            case StateNumber.Vacant:
                SetOpen(block, GetFixtures(state), static fixtures => fixtures.vacantPropsPrefabId, false, tap);
                PlaySoundOfOpenBlock(tap);
                break;
            case StateNumber.Fantastic:
                SetFantastic(block, state, tap);
                break;
        }

        block.SetRemoteModeParameters(m_RemoteMode);
        m_RemoteReach.Update(block);
        m_SelectedUniqIdsRefresh.Add(block.uniqId);
    }

    private void SetFantastic(CityBlock block, State state, bool tap)
    {
        if (GetFixtures(state) is not { } fixtures)
        {
            block.SetGroundAndPropParameters(0, 0, 0, m_RemoteViwe, tap, true);
            CriterionBoxManager.instance?.RemoveFromCityBlock(block.uniqId);
            return;
        }

        long? ripe = (long?)state.lastGatherTime + fixtures.nextHarvestLimit;
        if (IsAhead(ripe))
        {
            SetOpen(block, fixtures, static fixtures => fixtures.growingPropsPrefabId, false, tap);
            m_HarvestSchedule.SetBlock(block.uniqId, fixtures.id, ripe!.Value);
        }
        else
        {
            SetOpen(block, fixtures, static fixtures => fixtures.yeildPropsPrefabId, true, tap);
            PlaySoundOfOpenBlock(tap);
        }
    }

    /// <param name="block">One that isn't open.</param>
    /// <param name="visited">The player was here within a day.</param>
    /// <param name="tap">The player has just closed it.</param>
    private void SetClosed(CityBlock block, bool visited, bool tap)
    {
        block.SetFlags(visited, false, false, false);
        block.SetEdgeParameters(visited);
        block.SetMonsterEncounter(true);
        block.SetGroundAndPropParameters(0, 0, 0, m_RemoteViwe, tap, true);
    }

    /// <param name="block">One that is open.</param>
    /// <param name="fixtures">What grows there; a kind that the master data lacks shows nothing.</param>
    /// <param name="getProps">How it looks now.</param>
    /// <param name="harvest">It is ripe.</param>
    /// <param name="tap">The player has just changed it.</param>
    private void SetOpen(CityBlock block, BlockFixtures? fixtures, Func<BlockFixtures, int> getProps, bool harvest, bool tap)
    {
        block.SetFlags(true, true, harvest, !harvest);
        block.SetEdgeParameters(false);
        block.SetMonsterEncounter(true);
        block.SetGroundAndPropParameters(fixtures?.texturePattern ?? 0, fixtures is null ? 0 : getProps(fixtures), fixtures?.type ?? 0, m_RemoteViwe, tap, true);
        CriterionBoxManager.instance?.RemoveFromCityBlock(block.uniqId);
    }

    private void OnVisitReset(string uniqId)
    {
        if (Find(uniqId) is { fantasized: false } block)
        {
            bool remoteTapEnabled = block.remoteTapEnabled;
            SetClosed(block, false, false);
            block.remoteTapEnabled = remoteTapEnabled;
        }
    }

    private void OnHarvestable(string uniqId, int fixtureId)
    {
        if (Find(uniqId) is { } block && Database.instance?.GetBlockFixtures(fixtureId) is { } fixtures)
        {
            block.SetFlags(true, true, true, false);
            block.SetEdgeParameters(false);
            block.SetMonsterEncounter(true);
            block.SetGroundAndPropParameters(fixtures.texturePattern, fixtures.yeildPropsPrefabId, fixtures.type, m_RemoteViwe, false, false);
            m_SelectedUniqIdsRefresh.Add(uniqId);
        }
    }

    /// <summary>The chest on a block, and what it costs to change it.</summary>
    private void SetOffers(StateResponse state)
    {
        if (Find(state.blockId) is not { } block)
        {
            return;
        }

        if (state.criterionBox is { } criterionBox
            && CriterionBoxManager.instance?.AddToCityBlock(block.uniqId, block.sectionBlockId, block.location, criterionBox) == true)
        {
            // Somebody has to ask whether the player has reached its section.
            SectionBlockManager.instance?.PutBlockPercents();
        }

        if (state.remoteRequired is { } remote)
        {
            block.SetRemoteRequired(remote.vmp, remote.walkStone);
        }

        if (state.resetRequired is { } reset)
        {
            block.SetResetRequired(reset.vmp, reset.walkStone);
        }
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
}
