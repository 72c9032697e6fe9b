using System;
using System.Collections.Generic;
using App.General;

namespace App.Field.Maps;

/// <summary>Waits for a time of each block, such as the end of its visit, and tells when it has come: of one block in a frame.</summary>
/// <param name="onFinish">Gets the block, and the kind of what is on it.</param>
public sealed class BlockSchedule(Action<string, int> onFinish)
{
    private const int Capacity = 2048;

    private readonly Dictionary<string, Work> m_WorkDictionary = new(Capacity);

    /// <summary>The first whose time comes; empty for none.</summary>
    private string m_BlockId = "";
    private Work m_First;
    private bool m_Dirty;

    /// <summary>A block has one time only: a new one takes the place of the old.</summary>
    /// <param name="blockId">The block.</param>
    /// <param name="fixtureId">The kind of what is on it; 0 for nothing.</param>
    /// <param name="finishTime">In Unix seconds.</param>
    public void SetBlock(string blockId, int fixtureId, long finishTime)
    {
        m_WorkDictionary[blockId] = new Work(fixtureId, finishTime);
        m_Dirty = true;
    }

    /// <summary>Nothing is to happen to this block any more.</summary>
    public void Remove(string blockId) => m_Dirty |= m_WorkDictionary.Remove(blockId);

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (m_Dirty)
        {
            m_Dirty = false;
            FindFirst();
        }

        if (m_BlockId.Length > 0 && TimeManager.instance?.GetUnixTimeMillisecond() / 1000 >= m_First.finishTime)
        {
            (string blockId, int fixtureId) = (m_BlockId, m_First.fixtureId);
            Remove(blockId);
            onFinish(blockId, fixtureId);
        }
    }

    private void FindFirst()
    {
        m_BlockId = "";
        foreach ((string blockId, Work work) in m_WorkDictionary)
        {
            if (m_BlockId.Length == 0 || work.finishTime < m_First.finishTime)
            {
                (m_BlockId, m_First) = (blockId, work);
            }
        }
    }

    private readonly record struct Work(int fixtureId, long finishTime);
}
