/*
 * Mutes every listed track of a director's timeline except the chosen one, each together with the
 * tracks below it. SetIndex does this, called from outside, by the index setter, or by OnCreate
 * when m_AutoApplyOnAwake is set.
 */
using System;
using Engine;

namespace App.Timeline;

/// <summary>Plays one of several tracks of a production, and leaves the others out.</summary>
public sealed class ToggleGroupTimelineTrack : Component
{
    [Authored] private Director? m_PlayableDirector;
    [Authored] private bool m_AutoApplyOnAwake;
    [Authored] private string m_ToggleName = "";
    [Authored] private int m_Index;
    [Authored] private string[] m_TargetTrackPathList = [];

    private TimelineTrack?[]? m_TargetTrackList;

    public string toggleName => m_ToggleName;

    /// <summary>Of the track that plays.</summary>
    public int index
    {
        get => m_Index;
        set
        {
            // An equal value is not applied again; SetIndex applies it regardless.
            if (value != m_Index)
            {
                SetIndex(value);
            }
        }
    }

    public void SetIndex(int value)
    {
        if (m_TargetTrackPathList.Length == 0 || (m_PlayableDirector ??= GetComponent<Director>()) is not { } director)
        {
            return;
        }

        // Looked up once and kept. A path that finds nothing leaves null, which SetMute passes
        // over.
        m_TargetTrackList ??= Array.ConvertAll(m_TargetTrackPathList, path => TimelineUtilities.GetTrackAsset(director.Timeline, path.Trim(), true));
        // With three paths, 5 becomes 2 and -1 becomes 0.
        m_Index = Math.Clamp(value, 0, m_TargetTrackList.Length - 1);
        for (int i = 0; i < m_TargetTrackList.Length; i++)
        {
            TimelineUtilities.SetMute(m_TargetTrackList[i], i != m_Index, true);
        }
    }

    protected override void OnCreate()
    {
        if (m_AutoApplyOnAwake)
        {
            SetIndex(m_Index);
        }
    }
}
