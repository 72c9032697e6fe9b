/*
 * Mutes or unmutes one track of a director's timeline, with all tracks below it. SetValue does
 * this, and OnCreate calls it with the authored value when m_AutoApplyOnAwake is set.
 */
using Engine;

namespace App.Timeline;

/// <summary>Plays a track of a production, or leaves it out.</summary>
public sealed class ToggleTimelineTrack : Component
{
    [Authored] private Director? m_PlayableDirector;
    [Authored] private bool m_AutoApplyOnAwake;
    [Authored] private string m_ToggleName = "";
    [Authored] private bool m_IsOn = true;
    [Authored] private string m_TargetTrackPath = "";

    private TimelineTrack? m_TargetTrack;

    public string toggleName => m_ToggleName;

    public bool isOn { get => m_IsOn; set => SetValue(value); }

    public void SetValue(bool value)
    {
        // Without a director m_IsOn keeps its old value too.
        if ((m_PlayableDirector ??= GetComponent<Director>()) is not { } director)
        {
            return;
        }

        m_IsOn = value;
        // A track once found is kept; otherwise each call looks again.
        m_TargetTrack ??= TimelineUtilities.GetTrackAsset(director.Timeline, m_TargetTrackPath, true);
        TimelineUtilities.SetMute(m_TargetTrack, !value, true);
    }

    protected override void OnCreate()
    {
        if (m_AutoApplyOnAwake)
        {
            SetValue(m_IsOn);
        }
    }
}
