/*
 * Plays out the gain from used magic books: Setup finds the levels of the taught type, and Begin
 * works out the experience before and after and hands both to MagicLvUpWindow. That window reports
 * a new rank or mastery through onRankUp; after a delay, Present swaps the gauge for
 * LearnedMagicWindow, which then resumes the gauge or, at the last level, closes everything. A
 * skip or close in the meantime drops a spell whose delay still runs.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>Shows what magic books have taught: the experience as it fills, and each spell that is new. By then the player has it all.</summary>
public sealed class MagicLevelUpProduction : Component
{
    /// <summary>What fills less of a level than this is shown in the shorter time.</summary>
    [Authored] private float m_ExpThresholdForAnimationMinTime = 0.01f;
    [Authored] private float m_AnimationExpGuageMinTime = 0.2f;
    [Authored] private float m_AnimationExpGuageMaxTime = 1;
    [Authored] private float m_DelayTimeToShowLearnedMagicWindow = 2;
    [Authored] private TweenWindow m_TweenWindow = null!;
    [Authored] private LearnedMagicWindow m_LearnedMagicWindow = null!;
    [Authored] private MagicLvUpWindow m_MagicLvUpWindow = null!;

    /// <summary>
    /// Sorted by rank, then level, so the first entry is the first spell and the last one means
    /// mastery.
    /// </summary>
    private PlayerMagic[] m_PlayerMagics = [];
    private bool m_IsSkipped;
    private bool m_IsClosed;

    public Action? onClose { get; set; }

    public static MagicLevelUpProduction? InstaniatePrefab(GameObject template) =>
        Dialogs.Make<MagicLevelUpProduction>(template, UIRoot.Foreground);

    /// <param name="efficacyDefineId">What the books do.</param>
    /// <param name="efficacyValue">The experience of all of them.</param>
    /// <param name="onClickClose">Runs when it is over; at once when the books teach no magic.</param>
    public void Setup(int efficacyDefineId, int efficacyValue, Action? onClickClose)
    {
        onClose = onClickClose;
        m_TweenWindow.Open();
        // An empty set of levels must not pass, because Begin and Present read the first and last
        // entry.
        if (Database.instance is { } data && data.GetEfficacyDefine(efficacyDefineId) is { } efficacy
            && Work.Convert.MagicFlag2MagicTypeId(out int typeId, (MagicFlag)efficacy.bit)
            && data.playerMagicTypeDictionary?.GetValueOrDefault(typeId) is { Count: > 0 } levels)
        {
            m_PlayerMagics = [.. levels.Values.OrderBy(static level => (level.rank, level.lv))];
            Begin(typeId, efficacyValue, data.GetDefaultMagic(typeId) is not null);
        }
        else
        {
            Close();
        }
    }

    public void Close()
    {
        // The gauge, the last spell and a failed lookup can all lead here; only the first call may
        // start the closing, so that onClose runs once.
        if (m_IsClosed)
        {
            return;
        }

        m_IsClosed = true;
        m_TweenWindow.Close(() =>
        {
            GameObject.Destroy();
            onClose.Call();
        });
    }

    private void Begin(int typeId, int gain, bool isKnownFromStart)
    {
        int endExp = GameWork.instance?.magicWorkDictionary.GetValueOrDefault(typeId)?.magicExp ?? 0;
        // The gain is already in the player's total, so the start is counted back: 120 after a
        // gain of 50 starts at 70.
        int startExp = Math.Max(endExp - gain, 0);
        int next = Array.FindIndex(m_PlayerMagics, level => level.exp > startExp);
        // With a threshold of 0.01 and 1000 between two levels, a gain of 9 gets the short time.
        // When no level lies above the start, next is -1 and the long time holds.
        bool isShort = next > 0 && m_ExpThresholdForAnimationMinTime * (m_PlayerMagics[next].exp - m_PlayerMagics[next - 1].exp) > gain;
        float time = isShort ? m_AnimationExpGuageMinTime : m_AnimationExpGuageMaxTime;
        m_MagicLvUpWindow.onRankUp = magic => StartRoutine(this.CallAfterWaitForSeconds(m_DelayTimeToShowLearnedMagicWindow, Present, magic));
        m_MagicLvUpWindow.onClose = Close;
        m_MagicLvUpWindow.onSkip = Skip;
        // From zero the first spell is itself new, unless the type has a default magic, so it is
        // shown before the gauge.
        if (startExp > 0 || isKnownFromStart)
        {
            ShowGauge();
        }
        else
        {
            Present(m_PlayerMagics[0], ShowGauge);
        }

        void ShowGauge() => m_MagicLvUpWindow.Setup(startExp, endExp, m_PlayerMagics, time);
    }

    private void Skip()
    {
        m_IsSkipped = true;
        m_MagicLvUpWindow.Skip();
    }

    private void Present(PlayerMagic magic)
    {
        if (!m_IsSkipped && !m_IsClosed)
        {
            m_MagicLvUpWindow.GameObject.SetActive(false);
            Present(magic, m_MagicLvUpWindow.Resume);
        }
    }

    private void Present(PlayerMagic magic, Action onNext)
    {
        bool isMaster = magic == m_PlayerMagics[^1];
        m_LearnedMagicWindow.Setup(magic, isMaster, isMaster ? Close : onNext);
    }
}
