using System;
using System.Collections.Generic;
using App.ActionData.EventExecutors;
using Engine;
using Fwk.Core;

namespace App.ActionData;

/// <summary>Plays one action: tells its receiver of every event whose begin or end the clock passes.</summary>
public sealed class ActionExecutor
{
    private List<EventExecutor>? m_EventExecutors;
    private bool m_IsEnabled;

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
        actionName = action.name;
        totalTime = action.totalTime;
        elapsedTime = 0;
        m_EventExecutors =
        [
            .. Array.ConvertAll(action.animationEventEntities, entity => new AnimationEventExecutor(entity, receiver)),
            .. Array.ConvertAll(action.collisionEventEntities, entity => new CollisionEventExecutor(entity, receiver)),
            .. Array.ConvertAll(action.soundEventEntities, entity => new SoundEventExecutor(entity, receiver)),
            .. Array.ConvertAll(action.effectEventEntities, entity => new EffectEventExecutor(entity, receiver)),
            .. Array.ConvertAll(action.hitEventEntities, entity => new HitEventExecutor(entity, receiver)),
            .. Array.ConvertAll(action.particleEventEntities, entity => new ParticleEventExecutor(entity, receiver)),
            .. Array.ConvertAll(action.stringEventEntities, entity => new StringEventExecutor(entity, receiver)),
        ];
        m_IsEnabled = true;
    }

    /// <summary>An event begins in the update that passes its begin, and ends in the one that passes its end.</summary>
    public void Update(float deltaTime)
    {
        if (!m_IsEnabled || m_EventExecutors is not { } executors)
        {
            return;
        }

        float before = elapsedTime;
        float now = elapsedTime = before + deltaTime;
        foreach (EventExecutor executor in executors)
        {
            if (before <= executor.beginTime && executor.beginTime < now)
            {
                Guard.Call(executor.OnStart);
            }

            if (before <= executor.endTime && executor.endTime < now && m_EventExecutors == executors)
            {
                Guard.Call(executor.OnFinish);
            }

            // Whoever was told has begun another action.
            if (m_EventExecutors != executors)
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
        (List<EventExecutor>? executors, m_EventExecutors) = (m_EventExecutors, null);
        m_IsEnabled = false;
        foreach (EventExecutor executor in executors ?? [])
        {
            Guard.Call(executor.Release);
        }
    }
}
