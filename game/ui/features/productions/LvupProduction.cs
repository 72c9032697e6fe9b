using System;
using System.Globalization;
using App.Data;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.UI;

/// <summary>Celebrates the player's new level, then shows what it has brought until he closes it.</summary>
public sealed class LvupProduction : Production
{
    private const float DelayOfFanfare = 0.3f;

    [Authored] private GameObject m_CloseButton = null!;

    /// <summary>Here and below: level, HP, MP, attack, defence.</summary>
    [Authored] private Text[] m_BeforeState = [];
    [Authored] private Text[] m_AfterState = [];

    /// <summary>What the next level still needs.</summary>
    [Authored] private Text m_NextLvExp = null!;

    /// <summary>Its end is the end of the result's opening and closing.</summary>
    [Authored] private TweenAnimation m_Tweener = null!;
    [Authored] private TweenAnimation[] m_TweenerArray = [];

    private WindowTweens m_Tweens = null!;
    private Action? m_OnClickClose;
    private bool m_IsOpen;

    /// <param name="beforeExp">All experience before.</param>
    /// <param name="afterExp">And now.</param>
    /// <param name="onClickClose">Runs when the result is closed.</param>
    /// <param name="onFinish">Runs when it is gone.</param>
    public static void Show(int beforeExp, int afterExp, Action? onClickClose, Action? onFinish) =>
        Load<LvupProduction>(nameof(LvupProduction), production => production.Setup(beforeExp, afterExp, onClickClose, onFinish));

    public void OnClickClose()
    {
        if (!m_IsOpen)
        {
            return;
        }

        m_IsOpen = false;
        m_CloseButton.SetActive(false);
        BackKey.instance?.Remove(GameObject);
        Guard.Call(() => m_OnClickClose.Call(), this);
        m_Tweens.Begin(true);
        m_Tweens.CallAtEnd(Finish, holdsBackKey: false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_CloseButton.SetActive(false);
        m_Tweens = new WindowTweens(this, m_Tweener, m_TweenerArray);
        m_Tweens.ReflectStart();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        BackKey.instance?.Remove(GameObject);
        m_OnClickClose = null;
    }

    protected override void OnPlayed()
    {
        animationObject.SetActive(false);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        StartRoutine(this.CallAfterWaitForSeconds(DelayOfFanfare, SoundSetting.PlaySound, SoundSetting.Type.Fanfare));
        m_Tweens.Begin(false);
        m_Tweens.CallAtEnd(
            () =>
            {
                m_IsOpen = true;
                m_CloseButton.SetActive(true);
                BackKey.instance?.Push(GameObject, irregular: true, null, _ => OnClickClose());
            },
            holdsBackKey: false);
    }

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);

    private void Setup(int beforeExp, int afterExp, Action? onClickClose, Action? onFinish)
    {
        PlayerLevel before = WorkUtilities.FindLevel(beforeExp);
        PlayerLevel after = WorkUtilities.FindLevel(afterExp);
        m_NextLvExp.Content = Write((Database.instance?.GetPlayerLevel(after.lv + 1)?.lvExp ?? afterExp) - afterExp);
        if (GameWork.instance?.playerWork is { } player)
        {
            // A level that has come just now isn't in the player's values yet.
            PlayerLevel present = WorkUtilities.FindLevel(player.lvExp);
            ShowState(m_BeforeState, player, before, present);
            ShowState(m_AfterState, player, after, present);
        }

        m_OnClickClose = onClickClose;
        Setup(onFinish, "ME_RANK_UP");
    }

    /// <summary>The player has the values of his present level; those of another differ as the levels do.</summary>
    private static void ShowState(Text[] texts, PlayerWork player, PlayerLevel level, PlayerLevel present)
    {
        texts[0].Content = TextTag.Replace(texts[0], Texts.Get("SYSTEM_STATUS_LEVEL") + Write(level.lv));
        texts[1].Content = Write(player.maxHpWithoutOverride + level.maxHp - present.maxHp);
        texts[2].Content = Write(player.maxMpWithoutOverride + level.maxMp - present.maxMp);
        texts[3].Content = Write(player.attackNoEquipment + level.attack - present.attack);
        texts[4].Content = Write(player.defenceNoEquipment + level.defence - present.defence);
    }
}
