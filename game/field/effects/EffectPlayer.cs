using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Effects;

/// <summary>One copy of an effect: holds it where it belongs, and gives it back when its last piece has landed.</summary>
[ExecutionOrder(-1)]
public sealed partial class EffectPlayer : Component
{
    private const int LineAccuracy = 70;

    private readonly List<TrailRenderer> m_TrailRendererList = [];
    private readonly Vector3[] m_LineNodes = new Vector3[3];
    private readonly CubicSpline m_Line = new() { nonuniformAccuracy = LineAccuracy };
    private ParticleSystem? m_ParticleSystem;
    private Routine? m_StopRoutine;
    private double m_StartupTime;
    private MovingParameter m_MovingParameter;

    /// <summary>Keeps an effect where it wants it.</summary>
    public interface IUpdater
    {
        Vector3 position { get; }

        Quaternion rotation { get; }

        Vector3 scale { get; }
    }

    /// <summary>Takes the copy back.</summary>
    public Action<EffectPlayer>? onDisable { private get; set; }

    /// <summary>Hears that the copy is gone for good.</summary>
    public Action<EffectPlayer>? onDestroy { private get; set; }

    /// <summary>Ends it at once, or lets what flies land first.</summary>
    public void Teardown(bool force)
    {
        StopRoutine(m_StopRoutine);
        if (force)
        {
            Disable();
        }
        else
        {
            m_StopRoutine = StartRoutine(StopWhenOver(false));
        }
    }

    /// <summary>Gives the copy back at once.</summary>
    public void Disable()
    {
        if (!IsDestroyed)
        {
            m_StopRoutine = null;
            Transform.SetParent(null, false);
            onDisable.Call(this);
        }
    }

    /// <summary>Takes it along with the map. What hangs on something moves with that.</summary>
    internal void Shift(Vector3 way)
    {
        if (Transform.Parent is null)
        {
            Transform.Position += way;
        }

        for (int i = 0; i < m_LineNodes.Length; i++)
        {
            m_LineNodes[i] += way;
        }

        m_Line.RegisterNodes(m_LineNodes);
        foreach (ParticleSystem system in GameObject.GetComponentsInChildren<ParticleSystem>())
        {
            system.Shift(way);
        }

        ClearTrails();
    }

    protected override void OnCreate()
    {
        m_ParticleSystem = GameObject.GetComponentInChildren<ParticleSystem>();
        GameObject.GetComponentsInChildren(m_TrailRendererList);
        m_OwnRotation = Transform.LocalRotation;
        m_OwnLayers = [.. GameObject.GetComponentsInChildren<Transform>(true).ConvertAll(static node => (node.GameObject, node.GameObject.Layer))];
    }

    protected override void OnLateUpdate()
    {
        if (m_Updater is { } updater)
        {
            Transform.Position = updater.position;
            Transform.Rotation = updater.rotation;
            Transform.LocalScale = updater.scale;
            return;
        }

        if (m_MovingParameter.enabled)
        {
            m_MovingParameter.elapsedTime += Time.Delta;
            Transform.Position = m_Line.EvaluateNonuniform(out bool isEnd, m_MovingParameter.speed, m_MovingParameter.elapsedTime);
            m_MovingParameter.enabled = !isEnd;
        }

        if (!m_Parent.IsNull())
        {
            Follow(m_Parent);
        }
    }

    protected override void OnDisable()
    {
        // What it hung on was switched off while its last pieces flew: nobody waits for them any more.
        if (m_StopRoutine is not null)
        {
            m_StopRoutine = null;
            EngineHost.Current.Post(Disable);
        }
    }

    protected override void OnDestroy() => onDestroy.Call(this);

    private void Play()
    {
        m_ParticleSystem?.Play();
        ClearTrails();
        m_StartupTime = Time.RealElapsed;
    }

    private void ClearTrails()
    {
        foreach (TrailRenderer trail in m_TrailRendererList)
        {
            trail.Clear();
        }
    }

    private void Follow(Transform parent)
    {
        if (m_FollowPosition)
        {
            Transform.Position = parent.TransformPoint(m_Position);
        }

        if (m_FollowRotation)
        {
            Transform.Rotation = parent.Rotation * m_Rotation;
        }
    }

    /// <param name="waitsDuration">It has only just begun.</param>
    private IEnumerator StopWhenOver(bool waitsDuration)
    {
        if (m_ParticleSystem is { } system)
        {
            float rest = system.Duration - (waitsDuration ? 0 : (float)(Time.RealElapsed - m_StartupTime));
            if (!system.Loop && rest > 0)
            {
                yield return Wait.Seconds(rest);
            }

            system.Stop();
            while (system.IsAlive)
            {
                yield return null;
            }
        }

        Disable();
    }

    private struct MovingParameter
    {
        public bool enabled;
        public float elapsedTime;
        public float speed;
    }
}
