using System;
using App.Data;
using App.Field.Effects;
using App.General;
using App.Network.Entity.BlockState;
using App.Work;

namespace App.Field.Maps;

// What the server says of a block becomes how it is.
public sealed partial class CityBlockManager
{
    /// <summary>Seconds that a visit lasts.</summary>
    private const int BlockStatesVisitExpireTime = 86400;

    /// <summary>A battle has changed a block.</summary>
    public static void SetStateChangeByBattleResult(State state) => instance?.SetState(state, false);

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
            manager.SetState(ToResult(answer), false);
            TapResults.SetBadgeCount(answer.badge?.count);
        }
    }

    private static void OnStateChangedFailure(string[] uniqIds) => Array.ForEach(uniqIds, OnStateChangedFailure);

    private static void OnStateChangedFailure(string uniqId) => instance?.Find(uniqId)?.connecting = false;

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

    private static bool IsAhead(long? unixTime) => TimeManager.instance?.GetUnixTimeMillisecond() / 1000 < unixTime;

    private static BlockFixtures? GetFixtures(State state) => state.fixtureId is { } id ? Database.instance?.GetBlockFixtures(id) : null;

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

        if (state.criterionBox is { } criterionBox && CriterionBoxManager.instance is { } boxes)
        {
            m_SectionBlockUpdate |= boxes.AddToCityBlock(block.uniqId, block.sectionBlockId, block.location, criterionBox);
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
}
