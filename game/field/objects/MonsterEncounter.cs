using System.Collections.Generic;
using System.Numerics;
using App.Field.Maps;
using App.Network.Entity.Encount;
using App.Network.Service.Encount;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>Asks which monsters stand on the blocks around the camera: whenever it has gone far enough, and from time to time.</summary>
public sealed partial class MonsterEncounter : SingletonBehaviour<MonsterEncounter>
{
    [Authored] private float m_CircleRadius = 400;
    [Authored] private float m_IntervalDistance = 100;
    [Authored] private float m_IntervalTime = 30;

    private readonly List<string> m_BlockIdList = new(256);

    /// <summary>When it was last switched off: time goes on meanwhile.</summary>
    private double m_SaveTime;
    private float m_ElapsedTime;
    private bool m_EncounterUpdate;
    private Vector3 m_CameraPosition;

    public void SetEnabled(bool value) => Enabled = value;

    /// <summary>Asks in the next frame.</summary>
    public void EncounterMonsterOfCityBlocksForcibly() => m_EncounterUpdate = true;

    protected override void OnCreateSingleton()
    {
        m_SaveTime = Time.RealElapsed;
        Enabled = false;
    }

    protected override void OnEnable() => UpdateTime((float)(Time.RealElapsed - m_SaveTime));

    protected override void OnUpdate() => UpdateTime(Time.Delta);

    protected override void OnDisable() => m_SaveTime = Time.RealElapsed;

    /// <summary>Whoever comes back to the game meets those who are there now.</summary>
    protected override void OnPause(bool paused) => m_EncounterUpdate |= !paused;

    private void UpdateTime(float deltaTime)
    {
        if (CameraController.instance is not { } camera)
        {
            return;
        }

        Vector3 position = camera.root.Position;
        if (!m_EncounterUpdate
            && !(camera.isRootStopped && Vector3.DistanceSquared(position, m_CameraPosition) >= m_IntervalDistance * m_IntervalDistance))
        {
            m_ElapsedTime += deltaTime;
            if (m_ElapsedTime < m_IntervalTime)
            {
                return;
            }
        }

        (m_EncounterUpdate, m_ElapsedTime, m_CameraPosition) = (false, 0, position);
        EncounterMonsterOfCityBlocks(position);
    }

    private void EncounterMonsterOfCityBlocks(Vector3 position)
    {
        CityBlockManager.instance?.GetBlockIdListOfMonsterEncounter(m_BlockIdList, position, m_CircleRadius);
        if (m_BlockIdList.Count > 0)
        {
            new Encounts().Put(new EncountBlock { blockIds = [.. m_BlockIdList] }, OnEncounts);
            m_BlockIdList.Clear();
        }
    }
}
