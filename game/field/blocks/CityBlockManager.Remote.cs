using System.Collections.Generic;
using System.Numerics;
using App.Network.Entity.BlockState;
using App.UI;

namespace App.Field.Maps;

// Blocks are opened from afar, next to one that is open or linked to one, and closed again; both has its price.
public sealed partial class CityBlockManager
{
    /// <summary>Blocks whose states aren't known, and those that wait for them.</summary>
    private readonly Dictionary<string, HashSet<string>> m_NeighboringCheckDictionary = new(kCapacity);
    private readonly List<string> m_NeighboringCheckList = [];

    private bool m_RemoteMode;
    private bool m_RemoteViwe;

    /// <summary>Opens a block where it was touched.</summary>
    public void RemoteState(string uniqId, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            RemoteState(block, useWalkStone);
        }
    }

    /// <summary>Opens a block although the ground was touched.</summary>
    /// <param name="uniqId">The block.</param>
    /// <param name="position">Where.</param>
    /// <param name="useWalkStone">Walk stones pay for it, or else points.</param>
    public void RemoteState(string uniqId, Vector3 position, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            block.clickedPosition = position;
            block.popupPosition = block.position;
            RemoteState(block, useWalkStone);
        }
    }

    /// <summary>Closes a block again.</summary>
    public void ResetState(string uniqId, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            block.connecting = true;
            CityBlockUpdater.ResetState(uniqId, GetPayment(useWalkStone), static answer => OnStateChangedSuccessTap(answer, null), OnResetShortageVmp);
        }
    }

    public int GetRemoteRequiredVmp(string uniqId) => Find(uniqId)?.remoteRequiredVmp ?? 0;

    public long GetRemoteRequiredWalkStone(string uniqId) => Find(uniqId)?.remoteRequiredWalkStone ?? 0;

    public int GetResetRequiredVmp(string uniqId) => Find(uniqId)?.resetRequiredVmp ?? 0;

    public long GetResetRequiredWalkStone(string uniqId) => Find(uniqId)?.resetRequiredWalkStone ?? 0;

    /// <summary>Blocks are opened from afar: those shine that can be.</summary>
    public void SetRemoteMode(bool value)
    {
        m_RemoteMode = value;
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.SetRemoteModeParameters(value);
        }

        m_SelectedUniqIdsRefresh.UnionWith(m_WorkDictionary.Keys);
    }

    /// <summary>Blocks that lie out of reach lose their colours.</summary>
    public void SetRemoteView(bool value)
    {
        m_RemoteViwe = value;
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.SetRemoteView(value);
        }
    }

    private static ConsumptionType GetPayment(bool useWalkStone) => useWalkStone ? ConsumptionType.walk_stone : ConsumptionType.vmp;

    private static void OnRemoteShortageVmp(string uniqId, bool walkStone)
    {
        OnStateChangedFailure(uniqId);
        instance?.m_OnFailureRemote?.Invoke(uniqId, walkStone);
        if (walkStone)
        {
            InformationLogManager.instance?.AddRemoteShortageWalkStone();
        }
        else
        {
            InformationLogManager.instance?.AddRemoteShortageVmp();
        }
    }

    private static void OnResetShortageVmp(string uniqId, bool walkStone)
    {
        OnStateChangedFailure(uniqId);
        instance?.m_OnFailureReset?.Invoke(uniqId, walkStone);
        if (walkStone)
        {
            InformationLogManager.instance?.AddResetShortageWalkStone();
        }
        else
        {
            InformationLogManager.instance?.AddResetShortageVmp();
        }
    }

    private static void RemoteState(CityBlock block, bool useWalkStone)
    {
        block.connecting = true;
        block.SetBoundaryParameters();
        CityBlockUpdater.RemoteState(
            block.uniqId,
            Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, block.clickedPosition),
            GetPayment(useWalkStone),
            static answer => OnStateChangedSuccessTap(answer, answer.blockBonus),
            OnRemoteShortageVmp);
    }

    /// <summary>A block has another state: whether it can be opened from afar, and those around it.</summary>
    private void UpdateRemoteTap(CityBlock block)
    {
        if (block.fantasized)
        {
            EnableRemoteTap(block.neighboringCityBlockIds);
            EnableRemoteTap(block.linkCityBlockIds);
        }
        else
        {
            block.remoteTapEnabled = IsNextToOpen(block.neighboringCityBlockIds) || IsNextToOpen(block.linkCityBlockIds);
            if (!block.remoteTapEnabled)
            {
                Await(block);
            }
        }

        m_NeighboringCheckList.Clear();
        OnNeighboringState(block.uniqId, block.fantasized);
    }

    private void EnableRemoteTap(IEnumerable<string> uniqIds)
    {
        foreach (string uniqId in uniqIds)
        {
            if (Find(uniqId) is { initialized: true, fantasized: false } block)
            {
                block.remoteTapEnabled = true;
                m_SelectedUniqIdsRefresh.Add(uniqId);
            }
        }
    }

    /// <summary>Whether one of them is open. Those of which that isn't known yet are collected.</summary>
    private bool IsNextToOpen(string[] uniqIds)
    {
        foreach (string uniqId in uniqIds)
        {
            if (Find(uniqId) is not { initialized: true } block)
            {
                m_NeighboringCheckList.Add(uniqId);
            }
            else if (block.fantasized)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Lets a block hear of the collected ones as soon as their states come. Nobody has asked yet for those that aren't loaded.</summary>
    private void Await(CityBlock block)
    {
        foreach (string uniqId in m_NeighboringCheckList)
        {
            if (!m_NeighboringCheckDictionary.TryGetValue(uniqId, out HashSet<string>? waiting))
            {
                m_NeighboringCheckDictionary.Add(uniqId, waiting = []);
                if (!Exists(uniqId))
                {
                    m_StateGetListWork.Add(uniqId);
                }
            }

            waiting.Add(block.uniqId);
        }
    }

    private void OnNeighboringState(State state) => OnNeighboringState(state.blockId, state.stateNumber is StateNumber.Vacant or StateNumber.Fantastic);

    private void OnNeighboringState(string uniqId, bool isOpen)
    {
        if (m_NeighboringCheckDictionary.Remove(uniqId, out HashSet<string>? waiting) && isOpen)
        {
            EnableRemoteTap(waiting);
        }
    }
}
