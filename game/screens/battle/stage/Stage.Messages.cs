using System;
using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

// What is said in a fight, one after the other.
public sealed partial class Stage
{
    /// <summary>Seconds for each.</summary>
    [Authored] private float m_MessageShowTime;

    private readonly Queue<MessagePack> m_MessagePackQueue = new(8);
    private Action? m_MessageFinishListener;
    private bool m_IsMessageOpen;

    public void AddMessage(string message) => m_MessagePackQueue.Enqueue(new MessagePack(message, "", ""));

    /// <summary>Calls once when all has been said.</summary>
    public void AddListenerOfMessageFinish(Action call) => m_MessageFinishListener += call;

    /// <returns>There is something to say.</returns>
    private bool AddMessage(string message, IUnit attacker, IUnit target)
    {
        if (message.Length > 0)
        {
            m_MessagePackQueue.Enqueue(new MessagePack(message, attacker.actorWork.name, target.actorWork.name));
        }

        return message.Length > 0;
    }

    /// <summary>When nobody strikes and no menu is open: who reads sees nothing else, and can do nothing.</summary>
    private void ShowMessages()
    {
        if (m_IsMessageOpen || isPlaying || (m_Phase == Phase.AcceptingShot && (m_PauseFlag & PauseFlag.GestureIgnore) != PauseFlag.None))
        {
            return;
        }

        if (m_MessagePackQueue.Count > 0)
        {
            m_IsMessageOpen = true;
            SetPause(PauseFlag.Message, result == Result.None);
            m_View.ShowMessage(m_MessagePackQueue, m_MessageShowTime, OnCloseMessage, result == Result.Win);
        }
        else if (m_MessageFinishListener is { } listener)
        {
            m_MessageFinishListener = null;
            listener.Call();
        }
    }

    private void OnCloseMessage()
    {
        m_IsMessageOpen = false;
        SetPause(PauseFlag.Message, false);
    }
}
