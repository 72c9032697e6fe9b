using System;
using System.Collections.Generic;

namespace App.Field.Maps;

/// <summary>Finds the blocks that can be opened from afar: those next to one that is open, or linked to one.</summary>
/// <param name="find">Gives a loaded block.</param>
/// <param name="ask">Asks the server for the state of a block that isn't loaded.</param>
/// <param name="onReach">Hears of blocks that can be opened from now on.</param>
internal sealed class RemoteReach(Func<string, CityBlock?> find, Action<string> ask, Action<string> onReach)
{
    /// <summary>Blocks whose states aren't known, and those that wait for them.</summary>
    private readonly Dictionary<string, HashSet<string>> m_Waiting = [];
    private readonly List<string> m_Unknown = [];

    /// <summary>A block has another state: that decides about itself and about those around it.</summary>
    public void Update(CityBlock block)
    {
        if (block.fantasized)
        {
            Enable(block.neighboringCityBlockIds);
            Enable(block.linkCityBlockIds);
        }
        else
        {
            block.remoteTapEnabled = IsNextToOpen(block.neighboringCityBlockIds) || IsNextToOpen(block.linkCityBlockIds);
            if (!block.remoteTapEnabled)
            {
                Await(block);
            }
        }

        m_Unknown.Clear();
        OnState(block.uniqId, block.fantasized);
    }

    /// <summary>Tells those that have waited for a block.</summary>
    public void OnState(string uniqId, bool isOpen)
    {
        if (m_Waiting.Remove(uniqId, out HashSet<string>? waiting) && isOpen)
        {
            Enable(waiting);
        }
    }

    private void Enable(IEnumerable<string> uniqIds)
    {
        foreach (string uniqId in uniqIds)
        {
            if (find(uniqId) is { initialized: true, fantasized: false } block)
            {
                block.remoteTapEnabled = true;
                onReach(uniqId);
            }
        }
    }

    /// <summary>Whether one of them is open. Those of which that isn't known yet are collected.</summary>
    private bool IsNextToOpen(string[] uniqIds)
    {
        foreach (string uniqId in uniqIds)
        {
            if (find(uniqId) is not { initialized: true } block)
            {
                m_Unknown.Add(uniqId);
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
        foreach (string uniqId in m_Unknown)
        {
            if (!m_Waiting.TryGetValue(uniqId, out HashSet<string>? waiting))
            {
                m_Waiting.Add(uniqId, waiting = []);
                if (find(uniqId) is null)
                {
                    ask(uniqId);
                }
            }

            waiting.Add(block.uniqId);
        }
    }
}
