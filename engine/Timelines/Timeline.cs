using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>
/// What happens when in a production: tracks side by side, each with clips. The file is shared; every <see cref="Director"/> plays a copy, which it
/// may bind and mute.
/// </summary>
public sealed class Timeline : EngineObject
{
    private readonly List<TimelineTrack> m_Outputs = [];

    internal Timeline(string name, double length, TimelineTrack[] tracks)
    {
        Name = name;
        Length = length;
        Tracks = tracks;
        foreach (TimelineTrack track in tracks)
        {
            track.Join(null, m_Outputs);
        }
    }

    /// <summary>In seconds.</summary>
    public double Length { get; }

    /// <summary>Its groups and the tracks that are in none.</summary>
    public IReadOnlyList<TimelineTrack> Tracks { get; }

    /// <summary>All tracks but the groups, at any depth, in the order in which they are written.</summary>
    public IReadOnlyList<TimelineTrack> Outputs => m_Outputs;

    /// <summary>The library keeps it for everyone else.</summary>
    public override void Destroy()
    {
    }

    internal Timeline Copy() => new(Name, Length, Array.ConvertAll((TimelineTrack[])Tracks, static track => track.Copy()));

    /// <summary>Tells its tracks who plays them.</summary>
    internal void Begin(Director director)
    {
        foreach (TimelineTrack track in m_Outputs)
        {
            track.Begin(director, Length);
        }
    }
}
