using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Plays a timeline on the objects that its tracks are bound to. Its moves come after those of all animators.</summary>
[ExecutionOrder(100)]
public sealed class Director : Component
{
    [Authored] private Timeline? m_Timeline;
    [Authored] private bool m_PlaysAtStart = true;

    private readonly Queue<(TimelineClip Clip, bool IsEntered)> m_Calls = new();
    private Timeline? m_Played;
    private double m_Time;
    private bool m_HasJumped = true;
    private bool m_IsCalling;

    /// <summary>Its own copy of what its template names, made when it is first asked for.</summary>
    public Timeline? Timeline
    {
        get
        {
            if (m_Played is null && m_Timeline is not null)
            {
                m_Played = m_Timeline.Copy();
                m_Played.Begin(this);
            }

            return m_Played;
        }
    }

    /// <summary>Begins by itself whenever it is switched on.</summary>
    public bool PlaysAtStart { get => m_PlaysAtStart; set => m_PlaysAtStart = value; }

    public bool IsPlaying { get; private set; }

    /// <summary>1 is as written, 0 holds it where it is.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since the start of the timeline. Where it is set to shows with the next evaluation.</summary>
    public double Time
    {
        get => m_Time;
        set
        {
            m_Time = Math.Clamp(value, 0, Timeline?.Length ?? 0);
            m_HasJumped = true;
        }
    }

    /// <summary>Goes on from where it is; at the end it holds the last moment.</summary>
    public void Play() => IsPlaying = true;

    /// <summary>Leaves all clips and goes back to the start, which shows with the next evaluation.</summary>
    public void Stop()
    {
        IsPlaying = false;
        Time = 0;
        foreach (TimelineTrack track in Timeline?.Outputs ?? [])
        {
            foreach (TimelineClip clip in track.Clips)
            {
                Leave(clip);
            }
        }

        MakeCalls();
    }

    /// <summary>Shows the present time at once, whether it plays or not.</summary>
    public void Evaluate() => Evaluate(0);

    protected override void OnEnable()
    {
        if (m_PlaysAtStart)
        {
            Play();
        }
    }

    protected override void OnDisable()
    {
        // One that is destroyed tells nobody.
        if (Life == Life.Alive)
        {
            Stop();
        }
    }

    protected internal override void OnAnimate()
    {
        if (IsPlaying)
        {
            Evaluate(Engine.Time.Delta * Speed);
        }
    }

    private void Evaluate(double seconds)
    {
        if (Timeline is not { } timeline)
        {
            return;
        }

        if (m_HasJumped)
        {
            m_HasJumped = false;
            Pass(timeline, m_Time, m_Time);
        }

        double from = m_Time;
        m_Time = Math.Clamp(m_Time + seconds, 0, timeline.Length);
        Pass(timeline, from, m_Time);
        IReadOnlyList<TimelineTrack> tracks = timeline.Outputs;
        for (int i = 0; i < tracks.Count; i++)
        {
            if (tracks[i].IsPlayed)
            {
                Guard.Call(static (track, start, end) => track.OnEvaluate(start, end), tracks[i], from, m_Time, this);
            }
        }

        MakeCalls();
    }

    /// <summary>Notes which clips were left and entered between two times, those left first. A clip in between is entered and left, however short.</summary>
    private void Pass(Timeline timeline, double from, double to)
    {
        IReadOnlyList<TimelineTrack> tracks = timeline.Outputs;
        for (int i = 0; i < tracks.Count; i++)
        {
            IReadOnlyList<TimelineClip> clips = tracks[i].Clips;
            for (int k = 0; k < clips.Count; k++)
            {
                if (!tracks[i].IsPlayed || !clips[k].Contains(to))
                {
                    Leave(clips[k]);
                }
            }
        }

        for (int i = 0; i < tracks.Count; i++)
        {
            IReadOnlyList<TimelineClip> clips = tracks[i].Clips;
            for (int k = 0; k < clips.Count && tracks[i].IsPlayed; k++)
            {
                TimelineClip clip = clips[k];
                bool isPassed = clip.Start > from && clip.End <= to;
                if (!clip.IsEntered && (isPassed || clip.Contains(to)))
                {
                    clip.IsEntered = true;
                    m_Calls.Enqueue((clip, true));
                }

                if (isPassed)
                {
                    Leave(clip);
                }
            }
        }
    }

    private void Leave(TimelineClip clip)
    {
        if (clip.IsEntered)
        {
            clip.IsEntered = false;
            m_Calls.Enqueue((clip, false));
        }
    }

    /// <summary>Who is called may evaluate again or stop: what comes of that waits for its turn.</summary>
    private void MakeCalls()
    {
        if (m_IsCalling)
        {
            return;
        }

        m_IsCalling = true;
        while (!IsDestroyed && m_Calls.TryDequeue(out (TimelineClip Clip, bool IsEntered) call))
        {
            Guard.Call(call.IsEntered ? call.Clip.OnEnter : call.Clip.OnLeave, this);
        }

        m_IsCalling = false;
    }
}
