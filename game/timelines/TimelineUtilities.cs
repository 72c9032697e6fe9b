using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace App.Timeline;

/// <summary>Finds tracks by where they stand: the names of their groups from the outermost on, then their own, with slashes between.</summary>
public static class TimelineUtilities
{
    public static void SetMute(TimelineTrack? track, bool muted, bool includeChildren)
    {
        if (track is null)
        {
            return;
        }

        track.IsMuted = muted;
        foreach (TimelineTrack child in includeChildren ? GetAllChildTracks(track) : [])
        {
            child.IsMuted = muted;
        }
    }

    /// <summary>Those right in it, then those in each of them.</summary>
    public static IEnumerable<TimelineTrack> GetAllChildTracks(TimelineTrack track) => track.Children.Concat(track.Children.SelectMany(GetAllChildTracks));

    public static string GetPath(TimelineTrack track) => track.Parent is { } group ? $"{GetPath(group)}/{track.Name}" : track.Name;

    /// <summary>A group of that path if groups count, else a track. One whose name is the only one of its kind is found from anywhere.</summary>
    public static TimelineTrack? GetTrackAsset(Engine.Timeline? timeline, string path, bool includeGroupTrack)
    {
        if (timeline is null)
        {
            return null;
        }

        string[] names = path.Split('/');
        if (includeGroupTrack && FindGroup(timeline.Tracks, names) is { } group)
        {
            return group;
        }

        TimelineTrack[] tracks = [.. timeline.Outputs.Where(track => track.Name == names[^1])];
        return names.Length == 1 || tracks.Length == 1 ? tracks.FirstOrDefault() : Array.Find(tracks, track => GetPath(track) == path);
    }

    private static TimelineTrack? FindGroup(IReadOnlyList<TimelineTrack> tracks, ReadOnlySpan<string> names)
    {
        foreach (TimelineTrack track in tracks)
        {
            if (track is TrackGroup && track.Name == names[0])
            {
                TimelineTrack? found = names.Length == 1 ? track : FindGroup(track.Children, names[1..]);
                if (found is not null)
                {
                    return found;
                }
            }
        }

        return null;
    }
}
