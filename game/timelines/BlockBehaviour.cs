using System;
using Engine;
using Fwk.Core;

namespace App.Timeline;

/// <summary>A named part of a production. It may wait at its start until it is asked for.</summary>
public sealed class BlockBehaviour : TimelineClip
{
    [Authored] private bool m_AutoPause;

    private bool m_IsPlaying;

    /// <summary>Called once, when playing has left it.</summary>
    public Action? onFinish { get; set; }

    /// <summary>From its start.</summary>
    public void Play(Action? onFinished)
    {
        onFinish = onFinished;
        m_IsPlaying = true;
        Track.Director.Time = Start;
        Track.Director.Speed = 1;
        Track.Director.Play();
    }

    /// <summary>Goes to its end, if playing is in it.</summary>
    public void Skip()
    {
        if (Track.Director.Time >= Start && Track.Director.Time < End)
        {
            Track.Director.Time = End;
        }
    }

    public void Pause() => Track.Director.Speed = 0;

    public void Finish()
    {
        m_IsPlaying = false;
        (Action? finish, onFinish) = (onFinish, null);
        finish.Call();
    }

    protected override void OnEnter()
    {
        if (m_AutoPause && !m_IsPlaying)
        {
            Pause();
        }
        else
        {
            m_IsPlaying = true;
        }
    }

    protected override void OnLeave()
    {
        if (m_IsPlaying)
        {
            Finish();
        }
    }
}
