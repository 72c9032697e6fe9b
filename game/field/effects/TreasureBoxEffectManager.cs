using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Field.Objects;
using Engine;
using Fwk.Core;

namespace App.Field.Effects;

/// <summary>Lets treasure boxes appear on the map: one that the player gets turns into a light that flies to him, any other vanishes.</summary>
public sealed partial class TreasureBoxEffectManager : SingletonBehaviour<TreasureBoxEffectManager>
{
    private const string EffectNameOfDisappear = "500100202";
    private const string SoundNameOfDisappear = "SE_DISAPPEAR_MONS";
    private const string SoundNameOfMoving = "SE_GET_CHEST";
    private const string NonEffectiveTag = "DUMMY-";
    private const float TimeBoxUpdate = 1;
    private const float TimeEffectFree = 1;
    private const float TimeEffectUpper = 0.5f;
    private const float TimeEffectMoveToPlayer = 1.2f;
    private const float TimeEffectLast = 0.2f;

    /// <summary>How a box appears and what it turns into, by its model.</summary>
    private static readonly Dictionary<int, (string Effect, string Sound)> s_Acquisitions = new()
    {
        [279991000] = ("500100404", "SE_APPEAR_CHEST"),
        [600001001] = ("500100401", "SE_APPEAR_CHEST"),
        [600002001] = ("500100402", "SE_APPEAR_CHEST"),
        [600003001] = ("500100403", "SE_APPEAR_CHEST_2"),
        [600004001] = ("500100404", "SE_APPEAR_CHEST_2"),
        [600005001] = ("500100405", "SE_APPEAR_CHEST_3"),
        [600006001] = ("500100402", "SE_APPEAR_CHEST"),
        [600007001] = ("500100403", "SE_APPEAR_CHEST"),
        [600008001] = ("500100404", "SE_APPEAR_CHEST_2"),
    };

    /// <summary>What boxes look like that the player doesn't get: those of blocks, and those of monsters.</summary>
    private static readonly int[][] NonEffectivePrefabIdArrayArray =
    [
        [600001001, 600002001, 600003001, 600004001, 600005001],
        [600006001, 600007001, 600008001],
    ];

    private readonly List<Schedule> m_ScheduleList = new(4);
    private Vector3? m_TargetPosition;
    private Func<Vector3, bool>? m_OnUpdate;
    private int m_NonEffectiveConter;
    private bool m_Ready;

    /// <summary>The listener gets where each box is on its way to the player, until it answers true.</summary>
    public static void AddListenerOfFinish(Func<Vector3, bool> call) => instance?.m_OnUpdate += call;

    public static void RemoveListenerOfFinish(Func<Vector3, bool> call) => instance?.m_OnUpdate -= call;

    /// <summary>Where boxes fly to. While there is no such place they wait.</summary>
    public static void SetTargetPosition(Vector3 position) => instance?.m_TargetPosition = position;

    public static void ResetTargetPosition() => instance?.m_TargetPosition = null;

    /// <summary>Removes all of them at once.</summary>
    public static void Clear() => instance?.ResetSchedule();

    /// <summary>A box that the player gets.</summary>
    public void Put(string uniqId, int modelId, Vector3 position, Vector3 lookAtPosition) =>
        m_ScheduleList.Add(new Schedule(uniqId, modelId, position, lookAtPosition, true));

    /// <summary>A box that the player doesn't get.</summary>
    /// <param name="type">0 is from a block, 1 from a monster.</param>
    /// <param name="position">Where it stands.</param>
    /// <param name="lookAtPosition">What it faces.</param>
    public void PutNonEffective(int type, Vector3 position, Vector3 lookAtPosition)
    {
        m_NonEffectiveConter++;
        int[] modelIds = NonEffectivePrefabIdArrayArray[Math.Clamp(type, 0, NonEffectivePrefabIdArrayArray.Length - 1)];
        string uniqId = NonEffectiveTag + m_NonEffectiveConter.ToString(CultureInfo.InvariantCulture);
        m_ScheduleList.Add(new Schedule(uniqId, modelIds[m_NonEffectiveConter % modelIds.Length], position, lookAtPosition, false));
    }

    protected override void OnStart()
    {
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
        EffectManager.LoadEffect([.. s_Acquisitions.Values.Select(static row => row.Effect).Distinct()], () => m_Ready = true);
    }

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

    protected override void OnDestroySingleton() => MapLocationObserver.RemoveListenerOfReset(OnResetPosition);

    private static (string Effect, string Sound) FindAcquisition(int modelId) =>
        s_Acquisitions.TryGetValue(modelId, out (string, string) row) ? row : s_Acquisitions[NonEffectivePrefabIdArrayArray[0][0]];

    private void OnResetPosition(Vector3 worldShift)
    {
        m_TargetPosition += worldShift;
        foreach (Schedule schedule in m_ScheduleList)
        {
            schedule.position += worldShift;
            schedule.lookAtPosition += worldShift;
        }
    }

    private void ResetSchedule()
    {
        foreach (Schedule schedule in m_ScheduleList)
        {
            TreasureBoxObjectManager.instance?.Release(schedule.uniqId);
            EffectManager.DestroyEffect(ref schedule.effect, true);
        }

        m_ScheduleList.Clear();
    }
}
