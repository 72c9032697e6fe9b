/*
 * Bundles tracks into a row that plays nothing itself: Join passes through it to its children.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Tracks that belong together.</summary>
public sealed class TrackGroup : TimelineTrack
{
    private readonly TimelineTrack[] m_Tracks;

    internal TrackGroup(string name, TimelineTrack[] tracks)
    {
        Name = name;
        m_Tracks = tracks;
    }

    public override IReadOnlyList<TimelineTrack> Children => m_Tracks;

    /// <summary>
    /// Copies each child too, down through nested groups; the base's way needs a constructor
    /// without parameters.
    /// </summary>
    internal override TimelineTrack Copy() => new TrackGroup(Name, Array.ConvertAll(m_Tracks, static track => track.Copy()));
}
