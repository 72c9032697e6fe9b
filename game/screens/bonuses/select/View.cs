using System;
using System.Collections;
using System.Globalization;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.Sequence.SelectBlockBonus;

/// <summary>Names the neighborhood and shows three rewards.</summary>
public sealed class View : Component
{
    private const float kDelayOfSound = 0.3f;

    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private TweenAnimation[] m_FadeTweens = [];
    [Authored] private Text m_TextVMPValue = null!;
    [Authored] private Text m_TextGoldValue = null!;
    [Authored] private Text m_TextExpValue = null!;
    [Authored] private Text m_MessageText = null!;

    private BonusTweens m_Tweens = null!;

    public Action? onClickVMP { private get; set; }

    public Action? onClickGold { private get; set; }

    public Action? onClickEXP { private get; set; }

    /// <summary>The dialog has gone.</summary>
    public Action? onFinishLongestTween
    {
        set => m_Tweens.onClosed = value;
    }

    /// <summary>Switched off, no tap reaches the dialog.</summary>
    public bool blocksRaycasts
    {
        get => m_CanvasGroup.BlocksRaycasts;
        set => m_CanvasGroup.BlocksRaycasts = value;
    }

    public static IEnumerator Create(Action<View> onCreate) => ViewLoader.Create("Prefabs/Sequence/SelectBlockBonus/View", UIRoot.Main, onCreate);

    public void Setup(Model model)
    {
        string message = LocalizeManager.instance?.GetClientText("OPEN_BONUS_DIALOG_TEXT") ?? "";
        m_MessageText.Content = TextTag.Replace(m_MessageText, TextTag.ReplaceValue(message, model.blockName));
        m_TextVMPValue.Content = Write(model.VMPValue);
        m_TextGoldValue.Content = Write(model.GoldValue);
        m_TextExpValue.Content = Write(model.ExpValue);
    }

    public void Open()
    {
        SoundSetting.PlaySound(SoundSetting.Type.Open);
        m_Tweens.Begin(true);
    }

    public void Close()
    {
        SoundSetting.PlaySound(SoundSetting.Type.Close);
        m_Tweens.Begin(false);
    }

    public void OnBeginMessageBoxTween()
    {
        if (m_Tweens.isOpening)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Popup);
            StartRoutine(this.CallAfterWaitForSeconds(kDelayOfSound, SoundSetting.PlaySound, SoundSetting.Type.Info));
        }
    }

    public void OnClickVMP() => onClickVMP.Call();

    public void OnClickGold() => onClickGold.Call();

    public void OnClickEXP() => onClickEXP.Call();

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.BlockBonus, null, null);

    protected override void OnCreate() => m_Tweens = new BonusTweens(m_FadeTweens);

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);
}
