using System;
using System.Collections;
using App.Data;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <remarks>A rank-up goes from rank to rank: the player walks there, gets the rank, sees what it brings.</remarks>
public sealed partial class RankQuestWindow
{
    /// <summary>Canvas units a second, from rank to rank and to where the player stays.</summary>
    private const float SpeedToRank = 250;
    private const float SpeedToEnd = 50;

    /// <summary>The player stays short of the rank after the last new one, however much he has.</summary>
    private const float FurthestRest = 0.9f;
    private const float DelayOfFanfare = 0.3f;

    private bool m_RankupClose;
    private bool m_FirstRankUp;
    private bool m_TextAnimationComplete;
    private Action? m_OnRankupFinish;

    /// <param name="rank">The new rank.</param>
    /// <param name="rankExp">All rank experience now.</param>
    /// <param name="oldRankExp">And before.</param>
    /// <param name="pendingRankExp">What waits to be added.</param>
    /// <param name="onFinish">Runs when the window has closed again.</param>
    public void OpenRankup(int rank, long rankExp, long oldRankExp, long pendingRankExp, Action? onFinish)
    {
        m_FirstRankUp = true;
        (m_Rank, m_RankExp, m_PendingRankExp) = (rank, rankExp, pendingRankExp);
        m_OnRankupFinish = onFinish;
        SoundManager.instance.Play(SoundNameOfOpen);

        // A routine needs its object to be there, which only the tween shows.
        m_TweenAlphaAnchorWindow.Begin(false);
        StartRoutine(LevelUpAnimation(oldRankExp));
    }

    /// <summary>The rank's number has counted up.</summary>
    public void OnTextAnimationFinished() => m_TextAnimationComplete = true;

    private static int GetValue(PlayerRank rank) => (RankQuestIconKind)rank.iconPrefabId switch
    {
        RankQuestIconKind.Gold => rank.gold,
        RankQuestIconKind.Vmp => rank.vmp,
        RankQuestIconKind.WalkStone => rank.walkStone,
        _ => 0,
    };

    private void OnIconAnimationFinished()
    {
        m_TweenAnimationRank.Begin(false);
        SoundManager.instance.Play(SoundNameOfUpCount);
    }

    private void OnRankupFinish()
    {
        if (m_RankupClose)
        {
            m_RankupClose = false;
            Action? onFinish = m_OnRankupFinish;
            m_OnRankupFinish = null;
            onFinish.Call();
        }
    }

    private IEnumerator LevelUpAnimation(long oldRankExp)
    {
        CalculateScrollLimit(m_RankExp);

        // The menu may have shown the new rank already.
        WorkUtilities.CalculateRank(out int oldRank, out _, out _, oldRankExp);
        m_CurrentRankIndex = oldRank - 1;
        m_OriginalRankIndex = null;
        UpdateView();
        SetRankText();
        while (!IsLaidOut)
        {
            yield return null;
        }

        int last = int.Min(m_Rank, m_RankQuestList.Count) - 1;
        while (m_CurrentRankIndex < last)
        {
            m_CurrentRankIndex++;
            yield return ScrollTo(GetScroll(m_CurrentRankIndex));
            float from = m_FirstRankUp ? CalculateRankExpRatio(oldRankExp) : int.Max(m_CurrentRankIndex - 1, 0);
            yield return CompletionScroll(from, m_CurrentRankIndex, SpeedToRank);
            yield return GetRank(m_RankQuestList[m_CurrentRankIndex]);
            m_FirstRankUp = false;
        }

        float rest = float.Min(CalculateRankExpRatio(m_RankExp + m_PendingRankExp), m_CurrentRankIndex + FurthestRest);
        yield return CompletionScroll(m_CurrentRankIndex, rest, SpeedToEnd);
        m_RankupClose = true;
        m_TweenAlphaAnchorWindow.Begin(true);
        SoundManager.instance.Play(SoundNameOfClose);
    }

    /// <summary>The first rank is there at once, to the next the strip glides.</summary>
    private IEnumerator ScrollTo(float target)
    {
        m_ScrollRect.StopMovement();
        float position = m_ScrollRect.HorizontalNormalizedPosition;
        while (!m_FirstRankUp && target - position > 0.001f)
        {
            position = Math.Clamp(position + (0.01f * Time.Delta), 0, 1);
            m_ScrollRect.HorizontalNormalizedPosition = position;
            yield return null;
        }

        m_ScrollRect.HorizontalNormalizedPosition = Math.Clamp(target, 0, 1);
    }

    /// <summary>The player walks from one place to another, and the bar with him.</summary>
    private IEnumerator CompletionScroll(float from, float to, float speed)
    {
        float final = GetPosition(to);
        float begin = m_Middle = GetPosition(from);
        if (m_FirstRankUp)
        {
            m_End = GetPosition(CalculateRankExpRatio(m_RankExp + m_PendingRankExp));
        }

        m_PlayerIconSetting.Move(from + RankIconOffset);
        while (final - m_Middle > 0.01f)
        {
            yield return null;
            m_Middle = float.Min(m_Middle + (Time.Delta * speed), final);
            m_PlayerIconSetting.Move(float.Lerp(from, to, (m_Middle - begin) / (final - begin)) + RankIconOffset);
        }

        m_Middle = final;
        m_PlayerIconSetting.Move(to + RankIconOffset);
    }

    private IEnumerator GetRank(RankQuest quest)
    {
        UpdateView();
        SetRankText();
        m_TextAnimationComplete = false;
        if (m_WrapContent.itemList!.Find(item => item.GameObject.IsActive && item.GameObject.GetComponent<RankQuestListItem>()?.number == m_CurrentRankIndex) is { } place)
        {
            place.GameObject.GetComponent<RankQuestListItem>()!.PlayAnimation();
        }
        else
        {
            OnIconAnimationFinished();
        }

        SoundManager.instance.Play(SoundNameOfUpIcon);
        while (!m_TextAnimationComplete)
        {
            yield return null;
        }

        // A rank that brings nothing has no window.
        if (quest.kind != RankQuestIconKind.None)
        {
            bool isClosed = false;
            RankQuestRewardWindow.Show(quest.playerRank, () => isClosed = true);
            SoundManager.instance.Play(SoundNameOfPopup);
            StartRoutine(this.CallAfterWaitForSeconds(DelayOfFanfare, () => SoundManager.instance.Play(SoundNameOfFanfare)));
            while (!isClosed)
            {
                yield return null;
            }
        }

        Guard.Call(() => onRewardGot.Call(quest.kind, GetValue(quest.playerRank)), this);
    }
}
