using System;
using System.Collections.Generic;
using App.General;
using Fwk.Core;

namespace App.Work;

/// <summary>Tells a screen when a slot that it shows has run out or its box can be opened, one of each at a time.</summary>
public sealed class TreasureBoxMonitor(TreasureBoxMonitor.IActive activator, int coolTime, Action? onExtinction, Action? onOpen)
{
    private readonly List<TreasureBoxSlotWork> m_TreasureBoxSlotWorkList = [];
    private int m_NextTime;

    /// <summary>The screen that shows the slots.</summary>
    public interface IActive
    {
        /// <summary>Whether the slot has run out and must go.</summary>
        bool IsExtinctionTreausreBoxWork(TreasureBoxSlotWork work);
    }

    /// <summary>A slot that is watched already is not watched twice.</summary>
    public void Add(TreasureBoxSlotWork work)
    {
        if (!m_TreasureBoxSlotWorkList.Contains(work))
        {
            m_TreasureBoxSlotWorkList.Add(work);
        }
    }

    /// <summary>Looks at the slots once in every cool time; what was told of is not watched any more.</summary>
    public void Update()
    {
        int now = TimeManager.instance?.GetUnixTime() ?? 0;
        if (now < m_NextTime)
        {
            return;
        }

        m_NextTime = now + coolTime;
        bool extinction = true;
        bool open = true;
        for (int i = 0; i < m_TreasureBoxSlotWorkList.Count && (extinction || open); i++)
        {
            TreasureBoxSlotWork work = m_TreasureBoxSlotWorkList[i];
            bool isExtinct = extinction && activator.IsExtinctionTreausreBoxWork(work);
            bool isOpen = open && work.IsEnableOpenTreasureBox();
            if (!isExtinct && !isOpen)
            {
                continue;
            }

            m_TreasureBoxSlotWorkList.RemoveAt(i);
            extinction &= !isExtinct;
            open &= !isOpen;
            if (isExtinct)
            {
                onExtinction.Call();
            }

            if (isOpen)
            {
                onOpen.Call();
            }
        }
    }
}
