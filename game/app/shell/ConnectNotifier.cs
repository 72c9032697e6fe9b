using System;
using Fwk.Core;

namespace App.General;

/// <summary>Counts the requests of one screen, and tells it when the first begins and the last ends.</summary>
public sealed class ConnectNotifier
{
    private int m_ConnectCount;

    public Action? onBeginConnecting { get; set; }

    public Action? onFinishConnecting { get; set; }

    public bool connecting => m_ConnectCount != 0;

    public void Connect()
    {
        if (m_ConnectCount++ == 0)
        {
            BeginConnecting();
        }
    }

    public void Disconnect()
    {
        if (--m_ConnectCount == 0)
        {
            FinishConnecting();
        }
    }

    public void Clear()
    {
        onBeginConnecting = null;
        onFinishConnecting = null;
        m_ConnectCount = 0;
    }

    public void BeginConnecting() => onBeginConnecting.Call();

    public void FinishConnecting() => onFinishConnecting.Call();
}
