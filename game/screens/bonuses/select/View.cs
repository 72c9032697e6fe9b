/*
 * Writes the neighborhood's name and three amounts, and passes taps on to callbacks that the
 * controller sets. It doesn't hold back repeated taps itself; the controller takes the first and
 * ignores the rest.
 */
using System;
using System.Globalization;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.SelectBlockBonus;

/// <summary>Names the neighborhood and shows three rewards.</summary>
public sealed class View : ScreenView
{
    /// <summary>
    /// In seconds, from the popup's sound to the one that follows it.
    /// </summary>
    private const float DelayOfSound = 0.3f;

    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private Text m_TextVMPValue = null!;
    [Authored] private Text m_TextGoldValue = null!;
    [Authored] private Text m_TextExpValue = null!;
    [Authored] private Text m_MessageText = null!;

    public Action? onClickVMP { private get; set; }

    public Action? onClickGold { private get; set; }

    public Action? onClickEXP { private get; set; }

    /// <summary>Switched off, no tap reaches the dialog.</summary>
    public bool blocksRaycasts
    {
        get => m_CanvasGroup.BlocksRaycasts;
        set => m_CanvasGroup.BlocksRaycasts = value;
    }

    public void Setup(Model model)
    {
        // The name is put into the text before tags are replaced, so tags in either of them are
        // handled.
        m_MessageText.Content = TextTag.Replace(m_MessageText, Texts.Get("OPEN_BONUS_DIALOG_TEXT", model.blockName));
        m_TextVMPValue.Content = Write(model.VMPValue);
        m_TextGoldValue.Content = Write(model.GoldValue);
        m_TextExpValue.Content = Write(model.ExpValue);
    }

    public void OnBeginMessageBoxTween()
    {
        // A tween that begins while the screen is closing stays silent.
        if (!isClosing)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Popup);
            // Waits in a routine, so the method returns at once and the second sound follows 0.3
            // seconds after the first.
            StartRoutine(this.CallAfterWaitForSeconds(DelayOfSound, SoundSetting.PlaySound, SoundSetting.Type.Info));
        }
    }

    public void OnClickVMP() => onClickVMP.Call();

    public void OnClickGold() => onClickGold.Call();

    public void OnClickEXP() => onClickEXP.Call();

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.BlockBonus, null, null);

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);
}
