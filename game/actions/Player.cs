using System;
using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.ActionData;

/// <summary>Plays the actions of one file on a receiver, one at a time, by their names.</summary>
public sealed class Player : Component
{
    private readonly ActionExecutor m_ActionExecutor = new();
    private readonly Dictionary<string, ActionEntity> m_ActionDictionary = new(StringComparer.Ordinal);
    private IReceiver? m_Receiver;

    /// <summary>Called whenever an action has come to its end by itself.</summary>
    public Action? onFinish { private get; set; }

    /// <summary>The action stands still.</summary>
    public bool pause { get; set; }

    /// <summary>Takes another file. What plays goes on.</summary>
    public void Setup(ContentEntity content, IReceiver receiver)
    {
        m_Receiver = receiver;
        m_ActionDictionary.Clear();
        foreach (ActionEntity action in content.actionEntities)
        {
            if (!m_ActionDictionary.TryAdd(action.name, action))
            {
                Log.Warning($"{GameObject.Path}: a second action '{action.name}' is left out.");
            }
        }
    }

    /// <summary>Breaks off what plays. An action that the file lacks only makes it stand still.</summary>
    public void Play(string name)
    {
        Enabled = m_ActionDictionary.TryGetValue(name, out ActionEntity? action);
        if (action is not null)
        {
            m_ActionExecutor.Setup(action, m_Receiver!);
        }
    }

    /// <summary>Breaks off what plays.</summary>
    public void Release() => m_ActionExecutor.Release();

    protected override void OnCreate()
    {
        m_ActionExecutor.onFinished = OnFinish;
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (!pause)
        {
            m_ActionExecutor.Update(Time.Delta);
        }
    }

    private void OnFinish() => onFinish.Call();
}
