/*
 * Arranges the screen for each step the controller enters. A Setup method switches the parts
 * through ShowParts, sets the texts, clears or fills the lists and the question, and brings the
 * marks up to date with SetupSelectorProgress. Each one also clears away what a neighbouring step
 * may have left, so steps can be entered forward or back.
 */
using System;
using System.Collections;
using App.UI;
using Engine;

namespace App.Sequence.PlayerCreation;

/// <content>What each step shows.</content>
public sealed partial class View
{
    /// <summary>Seconds between the two sounds of the question.</summary>
    private const float DelayOfSound = 0.3f;

    [Flags]
    private enum Parts
    {
        None = 0,
        Back = 1,
        Decide = 2,
        Selector = 4,
        Name = 8,
        NameGuide = 16,
    }

    public void SetupBodySkinList()
    {
        ShowParts(Parts.Decide | Parts.Selector);
        m_LocalizeDescription.id = "PLAYER_MAKE_SELECT_CHARA";
        m_LocalizeDecide.id = "PLAYER_MAKE_BUTTON_CHARA";
        m_ConsentSetting.Close();
        m_ScrollListColor.Teardown();
        m_ScrollListBody.Setup(m_Model.GetBodySkinWorkList());
        SetupSelectorProgress(0);
    }

    public void SetupColorSkinList()
    {
        ShowParts(Parts.Back | Parts.Decide | Parts.Selector);
        m_LocalizeDescription.id = "PLAYER_MAKE_SELECT_COLOR";
        m_LocalizeDecide.id = "PLAYER_MAKE_BUTTON_COLOR";
        m_ConsentSetting.Close();
        m_ScrollListBody.Teardown();
        // Without a selected skin this asks for group 0; an unknown group makes the model return
        // null, which is passed on as it is.
        m_ScrollListColor.Setup(m_Model.GetColorSkinWorkList(m_Model.GetSelectedSkinWork()?.colorGroupId ?? 0));
        SetupSelectorProgress(1);
    }

    /// <param name="withInputFieldName">Begins anew with the skin's own name, which the first letter replaces; otherwise what was typed goes on.</param>
    public void SetupNameEdit(bool withInputFieldName = true)
    {
        ShowParts(Parts.Back | Parts.Selector | Parts.Name | Parts.NameGuide);
        m_LocalizeDescription.id = "PLAYER_MAKE_SELECT_NAME";
        m_ConsentSetting.Close();
        HideChoice();
        SetupSelectorProgress(2);
        // OnUpdate passes false when the field gains the focus; setting the text then would wipe
        // what was typed.
        if (withInputFieldName)
        {
            SetName(m_Model.GetSelectedSkinWork()?.name ?? "");
            // When this changes the focus, OnUpdate calls the method again with false, which
            // leaves name and selection alone.
            m_InputFieldName.Focus();
            m_InputFieldName.SelectAll();
        }
    }

    /// <summary>Asks whether the name is right.</summary>
    public void SetupFinishCheck()
    {
        ShowParts(Parts.Name);
        HideChoice();
        m_ConsentSetting.Open();
        // 3 lies past the last mark, so all three marks show checks and both lines are active.
        SetupSelectorProgress(3);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        // Runs as a routine, so the caller doesn't wait for the delay.
        StartRoutine(PlaySecondSound());
    }

    /// <summary>The server is asked now: nothing is left to touch.</summary>
    public void SetupFinished()
    {
        ShowParts(Parts.None);
        HideChoice();
        m_ConsentSetting.Close();
        SetupSelectorProgress(3);
    }

    private static IEnumerator PlaySecondSound()
    {
        yield return Wait.Seconds(DelayOfSound);
        SoundSetting.PlaySound(SoundSetting.Type.Info);
    }

    /// <summary>
    /// A part that isn't named is switched off. Decide | Selector is 6, so the back button, the
    /// name and its guide disappear.
    /// </summary>
    private void ShowParts(Parts parts)
    {
        m_BackButton.SetActive(parts.HasFlag(Parts.Back));
        m_DecideButton.SetActive(parts.HasFlag(Parts.Decide));
        m_Selector.SetActive(parts.HasFlag(Parts.Selector));
        m_InputFieldName.GameObject.SetActive(parts.HasFlag(Parts.Name));
        m_NameGuide.SetActive(parts.HasFlag(Parts.NameGuide));
    }

    private void HideChoice()
    {
        // Hide also clears the panel's active flag, so a tap can't bring the credits back during
        // the name step.
        m_InformationSetting.Hide();
        m_ScrollListBody.Teardown();
        m_ScrollListColor.Teardown();
    }

    /// <summary>
    /// A line lights up once the step before it is done: with current 1, the first line is active
    /// and the second isn't.
    /// </summary>
    private void SetupSelectorProgress(int current)
    {
        m_IconSetting0.Show(0, current, m_ActiveColor, m_InactiveColor);
        m_IconSetting1.Show(1, current, m_ActiveColor, m_InactiveColor);
        m_IconSetting2.Show(2, current, m_ActiveColor, m_InactiveColor);
        m_ImageLine0.Color = current > 0 ? m_ActiveColor : m_InactiveColor;
        m_ImageLine1.Color = current > 1 ? m_ActiveColor : m_InactiveColor;
    }
}
