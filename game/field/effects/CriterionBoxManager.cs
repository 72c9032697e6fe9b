using System;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Field.Objects;
using App.Network.Entity.BlockState;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Effects;

/// <summary>Sets chests on closed blocks of sections that the player has reached. Opening the block opens the chest.</summary>
public sealed class CriterionBoxManager : SingletonBehaviour<CriterionBoxManager>
{
    private const string EffectNameOfOpen = "500100704";

    /// <summary>An open chest stays for so many seconds.</summary>
    private const float OpenTime = 4;

    /// <summary>Blocks whose chest stands there or waits.</summary>
    private readonly HashSet<string> m_CityBlockHashSet = [];
    private readonly HashSet<string> m_SectionBlockHashSet = [];
    private readonly Dictionary<string, List<DelayWork>> m_DelayWorksDictionary = [];
    private readonly List<Schedule> m_ScheduleList = new(4);
    private bool m_Ready;

    private enum Phase
    {
        Initialize,
        Update,
        Finalize,
    }

    /// <returns>Whether it waits until the player has reached its section.</returns>
    public bool AddToCityBlock(string cityBlockId, string sectionBlockId, Vector2d location, CriterionBoxStateResult result)
    {
        if (!m_CityBlockHashSet.Add(cityBlockId))
        {
            return false;
        }

        DelayWork work = new(cityBlockId, location, result.id);
        if (m_SectionBlockHashSet.Contains(sectionBlockId))
        {
            Initialize(work);
            return false;
        }

        if (!m_DelayWorksDictionary.TryGetValue(sectionBlockId, out List<DelayWork>? works))
        {
            m_DelayWorksDictionary.Add(sectionBlockId, works = []);
        }

        works.Add(work);
        return true;
    }

    /// <summary>The player has reached a section: its chests show.</summary>
    public void AddSectionBlock(string sectionBlockId)
    {
        if (m_SectionBlockHashSet.Add(sectionBlockId) && m_DelayWorksDictionary.Remove(sectionBlockId, out List<DelayWork>? works))
        {
            works.ForEach(Initialize);
        }
    }

    /// <summary>The block was opened, and with it the chest.</summary>
    public void RemoveFromCityBlock(string cityBlockId)
    {
        if (m_CityBlockHashSet.Remove(cityBlockId))
        {
            m_ScheduleList.Add(new Schedule(cityBlockId));
        }
    }

    /// <summary>The block has left the map, and its chest with it. When the block comes back, its state tells of the chest again.</summary>
    public void ForgetCityBlock(string cityBlockId)
    {
        if (m_CityBlockHashSet.Remove(cityBlockId))
        {
            StopWaiting(cityBlockId);
            TreasureBoxObjectManager.instance?.Release(cityBlockId);
        }
    }

    protected override void OnStart() => EffectManager.LoadEffect(EffectNameOfOpen, () => m_Ready = true);

    protected override void OnUpdate()
    {
        for (int i = 0; m_Ready && i < m_ScheduleList.Count; i++)
        {
            if (UpdateSchedule(m_ScheduleList[i], Time.Delta))
            {
                m_ScheduleList.RemoveAt(i--);
            }
        }
    }

    private static void Initialize(DelayWork work)
    {
        if (Database.instance?.GetCriterionBox(work.criterionBoxId) is not { } box || Database.instance.GetTreasureBoxType(box.treasureBoxType) is not { } type)
        {
            return;
        }

        Vector3 position = Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, work.location);
        (float sin, float cos) = MathF.SinCos(EngineHost.Current.Random.Range(0, 2 * MathF.PI));
        TreasureBoxObjectManager.instance?.Activate(work.cityBlockId, type.prefabId, false, position, position + new Vector3(sin, 0, cos), true);
    }

    private void StopWaiting(string cityBlockId)
    {
        foreach (List<DelayWork> works in m_DelayWorksDictionary.Values)
        {
            works.RemoveAll(work => work.cityBlockId == cityBlockId);
        }
    }

    /// <returns>Whether it has ended.</returns>
    private bool UpdateSchedule(Schedule schedule, float deltaTime)
    {
        switch (schedule.phase)
        {
            case Phase.Initialize when TreasureBoxObjectManager.instance?.Get(schedule.uniqId) is { } box:
                if (box.SetOpen())
                {
                    EffectManager.CreateEffect(ref schedule.effect, box.Transform, EffectNameOfOpen);
                }

                schedule.phase = Phase.Update;
                return false;
            case Phase.Initialize:
                // The section wasn't reached with the block: the chest must not come to an open one.
                StopWaiting(schedule.uniqId);
                schedule.phase = Phase.Finalize;
                return false;
            case Phase.Update:
                schedule.time -= deltaTime;
                schedule.phase = schedule.time <= 0 ? Phase.Finalize : Phase.Update;
                return false;
            default:
                EffectManager.DestroyEffect(ref schedule.effect, true);
                TreasureBoxObjectManager.instance?.Release(schedule.uniqId);
                return true;
        }
    }

    private sealed record DelayWork(string cityBlockId, Vector2d location, int criterionBoxId);

    private sealed class Schedule(string uniqId)
    {
        public readonly string uniqId = uniqId;
        public Phase phase;
        public float time = OpenTime;
        public GameObject? effect;
    }
}
