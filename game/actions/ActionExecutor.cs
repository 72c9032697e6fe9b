using System;
using System.Collections.Generic;
using App.ActionData.EventExecutors;
using Engine;
using Fwk.Core;

namespace App.ActionData;

/// <summary>Plays one action: tells its receiver of every event whose begin or end the clock passes.</summary>
public sealed class ActionExecutor
{
    /// <summary>What was played before is played again with the same ones.</summary>
    private readonly Dictionary<ActionEntity, List<EventExecutor>> m_Prepared = [];
    private ActionEntity? m_Action;
    private List<EventExecutor>? m_EventExecutors;
    private IReceiver? m_Receiver;

    /// <summary>Counts what was begun and broken off.</summary>
    private int m_Turn;

    public string actionName { get; private set; } = "";

    /// <summary>In seconds.</summary>
    public float totalTime { get; private set; }

    /// <summary>Seconds played so far.</summary>
    public float elapsedTime { get; private set; }

    /// <summary>Called when an action has come to its end by itself.</summary>
    public Action? onFinished { get; set; }

    /// <summary>Breaks off the action before, and begins one with the next update.</summary>
    public void Setup(ActionEntity action, IReceiver receiver)
    {
        Release();
        (m_Action, actionName, totalTime, elapsedTime) = (action, action.name, action.totalTime, 0);
        if (m_Receiver != receiver)
        {
            m_Prepared.Clear();
            m_Receiver = receiver;
        }

        m_EventExecutors = m_Prepared.Remove(action, out List<EventExecutor>? executors) ? executors : Create(action, receiver);
        foreach (EventExecutor executor in m_EventExecutors)
        {
            executor.Prepare();
        }
    }

    /// <summary>An event begins in the update that passes its begin, and ends in the one that passes its end.</summary>
    public void Update(float deltaTime)
    {
        if (m_EventExecutors is not { } executors)
        {
            return;
        }

        int turn = m_Turn;
        float before = elapsedTime;
        float now = elapsedTime = before + deltaTime;
        foreach (EventExecutor executor in executors)
        {
            if (before <= executor.beginTime && executor.beginTime < now)
            {
                Guard.Call(static executor => executor.OnStart(), executor);
            }

            if (before <= executor.endTime && executor.endTime < now && turn == m_Turn)
            {
                Guard.Call(static executor => executor.OnFinish(), executor);
            }

            // Whoever was told has begun another action.
            if (turn != m_Turn)
            {
                return;
            }
        }

        if (totalTime <= now)
        {
            Release();
            onFinished.Call();
        }
    }

    /// <summary>Ends all events of the action, and the action with them.</summary>
    public void Release()
    {
        if (m_EventExecutors is not { } executors)
        {
            return;
        }

        (m_EventExecutors, ActionEntity action, IReceiver receiver) = (null, m_Action!, m_Receiver!);
        m_Turn++;
        foreach (EventExecutor executor in executors)
        {
            Guard.Call(static executor => executor.Release(), executor);
        }

        // Only now: whoever was told may have begun the same action again.
        if (m_Receiver == receiver)
        {
            m_Prepared.TryAdd(action, executors);
        }
    }

    private static List<EventExecutor> Create(ActionEntity action, IReceiver receiver) =>
    [
        .. Array.ConvertAll(action.animationEventEntities, entity => new AnimationEventExecutor(entity, receiver)),
        .. Array.ConvertAll(action.collisionEventEntities, entity => new CollisionEventExecutor(entity, receiver)),
        .. Array.ConvertAll(action.soundEventEntities, entity => new SoundEventExecutor(entity, receiver)),
        .. Array.ConvertAll(action.effectEventEntities, entity => new EffectEventExecutor(entity, receiver)),
        .. Array.ConvertAll(action.hitEventEntities, entity => new HitEventExecutor(entity, receiver)),
        .. Array.ConvertAll(action.particleEventEntities, entity => new ParticleEventExecutor(entity, receiver)),
        .. Array.ConvertAll(action.stringEventEntities, entity => new StringEventExecutor(entity, receiver)),
    ];
}
