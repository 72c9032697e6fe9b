using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>One row of a timeline. Tracks of other kinds derive from <see cref="TimelineTrack{TClip}"/>.</summary>
public abstract class TimelineTrack
{
    [Authored] private string m_Name = "";

    public string Name { get => m_Name; internal init => m_Name = value; }

    /// <summary>The group that it is in, or none.</summary>
    public TrackGroup? Parent { get; private set; }

    /// <summary>What is in a group.</summary>
    public virtual IReadOnlyList<TimelineTrack> Children => [];

    /// <summary>In the order in which they are written.</summary>
    public virtual IReadOnlyList<TimelineClip> Clips => [];

    /// <summary>Who plays it.</summary>
    public Director Director { get; private set; } = null!;

    /// <summary>What it plays on, an object or a component: whoever has the director binds it by the track's name.</summary>
    public EngineObject? Target { get; set; }

    /// <summary>As if it weren't there, and all that is in it.</summary>
    public bool IsMuted { get; set; }

    internal bool IsPlayed => !IsMuted && (Parent?.IsPlayed ?? true);

    /// <summary>The director has made it, with its clips.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>Shows what it shows at a time, at each evaluation.</summary>
    /// <param name="from">Up to where it was played before; the same time after a jump.</param>
    /// <param name="to">In seconds from the start of the timeline.</param>
    protected internal virtual void OnEvaluate(double from, double to)
    {
    }

    internal virtual TimelineTrack Copy()
    {
        TimelineTrack copy = (TimelineTrack)Activator.CreateInstance(GetType(), nonPublic: true)!;
        FieldCopier.Of(GetType())(this, copy);
        return copy;
    }

    internal void Join(TrackGroup? parent, List<TimelineTrack> outputs)
    {
        Parent = parent;
        if (this is not TrackGroup group)
        {
            outputs.Add(this);
            return;
        }

        foreach (TimelineTrack child in group.Children)
        {
            child.Join(group, outputs);
        }
    }

    internal void Begin(Director director, double length)
    {
        Director = director;
        foreach (TimelineClip clip in Clips)
        {
            clip.Begin(this, length);
        }

        Guard.Call(OnCreate, director);
    }
}

/// <summary>Base of tracks with clips of one kind: <c>&lt;clip/&gt;</c> elements with the authored fields of that kind.</summary>
public abstract class TimelineTrack<TClip> : TimelineTrack
    where TClip : TimelineClip, new()
{
    [Authored] private TClip[] m_Clips = [];

    public sealed override IReadOnlyList<TClip> Clips => m_Clips;
}
