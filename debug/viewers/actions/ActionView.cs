/*
 * Links the list, the sliders and the texts to an ActionPlayer. Setup hands over the player,
 * SetActions fills the list, and a choice in the list, the play button and the two step buttons
 * all end in Play. Progress isn't reported to this class: OnUpdate reads it from the player.
 */
using System;
using System.Globalization;
using System.Linq;
using App.ActionData;
using Engine;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>The actions of a file: which one plays, how far it is, and how fast it runs.</summary>
public sealed class ActionView : Component
{
    [Authored] private ScrollList m_ActionList = null!;
    [Authored] private Slider m_TimeSlider = null!;
    [Authored] private Slider m_SpeedSlider = null!;
    [Authored] private Text m_TextElapsedFrame = null!;
    [Authored] private Text m_TextTotalFrame = null!;

    private ActionPlayer m_ActionPlayer = null!;
    private ActionEntity[] m_Actions = [];
    /// <summary>
    /// Index into m_Actions, or -1 until something of the present list has played. Play and Turn
    /// both ignore -1.
    /// </summary>
    private int m_Current = -1;

    /// <summary>Actions of the file.</summary>
    public int count => m_Actions.Length;

    public void Setup(ActionPlayer player, Action<float> onSpeedValueChanged)
    {
        m_ActionPlayer = player;
        m_SpeedSlider.OnValueChanged.AddListener(onSpeedValueChanged);
    }

    public void SetActions(ActionEntity[] actions)
    {
        (m_Actions, m_Current) = (actions, -1);
        m_ActionList.CreateListItem([.. actions.Select(static action => action.name)], index => Play(index, false));
    }

    /// <summary>From its start; what isn't there doesn't play.</summary>
    public void Play(int index, bool autoScroll)
    {
        if (index >= 0 && index < m_Actions.Length)
        {
            m_Current = index;
            m_ActionList.Mark(index, autoScroll);
            m_ActionPlayer.Play(m_Actions[index].name);
        }
    }

    public void OnClickPlay() => Play(m_Current, false);

    public void OnClickNextAction() => Turn(1);

    public void OnClickPrevAction() => Turn(-1);

    protected override void OnUpdate()
    {
        // Updates can come before Setup has handed over the player.
        if (m_ActionPlayer.IsNull())
        {
            return;
        }

        m_TextElapsedFrame.Content = m_ActionPlayer.elapsedFrame.ToString(CultureInfo.InvariantCulture);
        m_TextTotalFrame.Content = m_ActionPlayer.totalFrame.ToString(CultureInfo.InvariantCulture);
        // The range is set before the value, so that the value meets the length of the present
        // action.
        m_TimeSlider.MaxValue = m_ActionPlayer.totalFrame;
        m_TimeSlider.Value = m_ActionPlayer.elapsedFrame;
    }

    private void Turn(int step)
    {
        // Only Play sets an index of 0 or more, and only for an existing action, so the division
        // below is never by zero.
        if (m_Current >= 0)
        {
            // Adding the length keeps the remainder from being negative. Of 5 actions, back from 0
            // gives 4 % 5 = 4, and on from 4 gives 10 % 5 = 0.
            Play((m_Current + step + m_Actions.Length) % m_Actions.Length, true);
        }
    }
}
