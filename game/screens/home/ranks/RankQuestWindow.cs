/*
 * Shows the ranks on a scrolling strip along an arc, marks how far the player has come and what
 * waits to be added, and opens a panel for a tapped rank. Setup fills the list of ranks and sizes
 * the strip, whose places are then prepared by OnInitializeItemList and filled by
 * OnInitializeItem. Open takes fresh numbers and starts a routine that waits for the layout before
 * it scrolls to the player. OnLateUpdate keeps the scroll within its limit and redraws icon and
 * bar. Ranks count from 1, list indexes from 0, and strip places begin RankIconOffset blanks
 * earlier.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Data;
using App.Work;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>All ranks on a strip, with what each brings, and how far the player has come.</summary>
public sealed partial class RankQuestWindow : Component
{
    /// <summary>Blank places before the first rank, and as many after the last.</summary>
    private const int RankIconOffset = 3;
    private const float PlayerIconHeight = -978;
    private const float RankExpCircleRadius = 840;
    private const float RankQuestListItemHeight = -822;
    private const string SoundNameOfOpen = "SE_RANK_UP_BAR_IN";
    private const string SoundNameOfUpIcon = "SE_RANK_UP_GET";
    private const string SoundNameOfUpCount = "SE_RANK_UP_COUNT";
    private const string SoundNameOfPopup = "SE_POPUP_MESSAGE";
    private const string SoundNameOfFanfare = "SE_SUB_FANFARE";
    private const string SoundNameOfClose = "SE_RANK_UP_BAR_OUT";

    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private Text m_TextRank = null!;

    /// <summary>What the next rank still needs.</summary>
    [Authored] private Text m_TextRest = null!;
    [Authored] private TweenAlphaAnchor m_TweenAlphaAnchorInformation = null!;
    [Authored] private TweenAlphaAnchor m_TweenAlphaAnchorWindow = null!;
    [Authored] private TweenAnimation m_TweenAnimationRank = null!;
    [Authored] private InformationSetting m_InformationSetting = null!;
    [Authored] private PlayerIconSetting m_PlayerIconSetting = null!;
    [Authored] private RankExpBar m_RankExpBar = null!;

    private readonly List<RankQuest> m_RankQuestList = [];
    private long m_RankExp;
    private long m_PendingRankExp;
    /// <summary>
    /// Index into m_RankQuestList, one less than the rank: rank 5 is index 4.
    /// </summary>
    private int m_CurrentRankIndex;
    /// <summary>
    /// The rank whose information is open, or -1 for none.
    /// </summary>
    private int m_DisplayRankIndex = -1;
    private int m_Rank;

    /// <summary>The place of a player below the first rank, who is shown at it.</summary>
    private int? m_OriginalRankIndex;

    /// <summary>Where on the strip what the player has gone ends, and what waits to be added.</summary>
    private float m_Middle;
    private float m_End;
    /// <summary>
    /// The furthest normalized scroll position allowed; 1 leaves the whole strip open.
    /// </summary>
    private float m_ScrollLimit = 1;
    private IBossMonsterInformation? m_BossMonsterInformation;

    /// <summary>Knows whether a rank's boss is out on the map.</summary>
    public interface IBossMonsterInformation
    {
        bool IsAlive(int monsterId);
    }

    /// <summary>Hears of what each new rank brings, and how much of it.</summary>
    public Action<RankQuestIconKind, int>? onRewardGot { private get; set; }

    private float ItemSize => m_WrapContent.itemSize;

    private float ViewWidth => m_ScrollRect.Viewport!.Rect.Width;

    private float ContentWidth => m_ScrollRect.Content!.Rect.Width;

    /// <summary>
    /// GetScroll divides by the item size and by a width taken from the content, so nothing may be
    /// scrolled before both are known.
    /// </summary>
    private bool IsLaidOut => ItemSize > 0 && ContentWidth > 0;

    /// <summary>Builds the strip; once, before it first opens.</summary>
    public void Setup(int rank, long rankExp, long pendingRankExp, IBossMonsterInformation bossMonsterInformation)
    {
        (m_Rank, m_RankExp, m_PendingRankExp, m_CurrentRankIndex) = (rank, rankExp, pendingRankExp, rank - 1);
        m_BossMonsterInformation = bossMonsterInformation;
        // Emptied first, so that another call does not double the ranks.
        m_RankQuestList.Clear();
        // The list keeps the order of the dictionary, and the rest of the class takes index i for
        // rank i + 1. Rank 0 is left out to keep that match.
        m_RankQuestList.AddRange(
            Database.instance!.playerRankDictionary!.Values.Where(playerRank => playerRank.rank != 0)
                .Select(playerRank => new RankQuest((RankQuestIconKind)playerRank.iconPrefabId, playerRank)));
        // Comes after the list is filled, because the limit is divided by its count.
        CalculateScrollLimit(rankExp);
        // Blanks at both ends let the first and last rank reach the middle of the view: 50 ranks
        // make 56 places.
        m_WrapContent.Resize(m_RankQuestList.Count + (RankIconOffset * 2));
        m_WrapContent.Enabled = true;
    }

    /// <summary>Hides everything at once.</summary>
    public void Deactivate()
    {
        m_TweenAlphaAnchorWindow.GameObject.SetActive(false);
        m_TweenAlphaAnchorInformation.GameObject.SetActive(false);
    }

    public void Open(int rank, long rankExp, long pendingRankExp)
    {
        (m_Rank, m_RankExp, m_PendingRankExp, m_CurrentRankIndex) = (rank, rankExp, pendingRankExp, rank - 1);
        CalculateScrollLimit(rankExp);
        UpdateView();
        // Runs before the index is raised to 0 below, so a player of rank 0 reads "0" and not the
        // first rank.
        SetRankText();
        // Rank 0 gives index -1. It is kept here so that places filled later compare with -1 and
        // none counts as reached, while m_CurrentRankIndex becomes a valid index.
        m_OriginalRankIndex = m_CurrentRankIndex < 0 ? m_CurrentRankIndex : null;
        m_CurrentRankIndex = int.Max(m_CurrentRankIndex, 0);
        m_TweenAlphaAnchorWindow.Begin(false);
        StartRoutine(ShowPlayer(CalculateRankExpRatio(rankExp), CalculateRankExpRatio(rankExp + pendingRankExp)));
    }

    /// <param name="force">Also when it is hidden or on its way.</param>
    public void Close(bool force)
    {
        // Forgotten here, or the next tap on the same place would count as a second one and close
        // instead of open.
        m_DisplayRankIndex = -1;
        Hide(m_TweenAlphaAnchorInformation, false);
        Hide(m_TweenAlphaAnchorWindow, force);
    }

    public void UpdateView() => m_WrapContent.Refresh();

    /// <summary>A place of the strip shows another rank.</summary>
    public void OnInitializeItem(RectTransform item, int wrapIndex, int realIndex)
    {
        if (item.GameObject.GetComponent<RankQuestListItem>() is not { } place)
        {
            return;
        }

        // With 50 ranks, real index 3 is the first rank and 52 the last; 0 to 2 and 53 to 55 are
        // blanks.
        int index = realIndex - RankIconOffset;
        if (index < 0 || index >= m_RankQuestList.Count)
        {
            item.GameObject.SetActive(false);
            return;
        }

        RankQuest quest = m_RankQuestList[index];
        int boss = quest.playerRank.popBoss;
        // A popBoss of 0 means no boss, and without a lookup the boss counts as not alive. The
        // last argument is true for each rank up to the player's own.
        place.Setup(index, quest.kind, boss != 0 && m_BossMonsterInformation?.IsAlive(boss) == true, (m_OriginalRankIndex ?? m_CurrentRankIndex) >= index);
    }

    /// <summary>The strip has its places.</summary>
    public void OnInitializeItemList(List<RectTransform> itemList)
    {
        const float radius2 = RankExpCircleRadius * RankExpCircleRadius;
        foreach (RectTransform item in itemList)
        {
            if (item.GameObject.GetComponent<RankQuestListItem>() is { } place)
            {
                place.Initialize(ViewWidth, radius2, RankQuestListItemHeight);
                place.onAnimationFinished = OnIconAnimationFinished;
                place.onClick = DisplayInformation;
            }
        }

        m_PlayerIconSetting.Initialize(ViewWidth, radius2, PlayerIconHeight);
        // The bar follows the same arc as the places, with a width of 0 where the player's icon
        // passes its own.
        m_RankExpBar.Initialize(new RankArc(ViewWidth, 0, radius2, RankQuestListItemHeight));
    }

    public void OnClickCloseInformation()
    {
        if (m_DisplayRankIndex >= 0)
        {
            // Passing the index that is already shown takes the closing branch of
            // DisplayInformation.
            DisplayInformation(m_DisplayRankIndex);
        }
    }

    protected override void OnCreate()
    {
        // The strip stays off until Setup has told it how many places it has.
        m_WrapContent.Enabled = false;
        m_PlayerIconSetting.Create();
        m_TweenAlphaAnchorWindow.onFinish.AddListener(OnRankupFinish);
        m_TweenAlphaAnchorWindow.ReflectStart();
        m_TweenAlphaAnchorInformation.ReflectStart();
        m_InformationSetting.Initialize(this);
    }

    protected override void OnLateUpdate()
    {
        if (!m_TweenAlphaAnchorWindow.GameObject.IsActive)
        {
            return;
        }

        // Goes first, so that icon and bar are drawn from the limited position and not from one
        // that is about to jump back.
        LimitScroll();
        m_PlayerIconSetting.Update();
        float x = m_ScrollRect.Content!.LocalPosition.X;
        // Both ends are measured within the content; adding its shift turns them into places in
        // the view.
        m_RankExpBar.Draw(x + m_Middle, x + m_End);
    }

    protected override void OnDestroy()
    {
        m_RankQuestList.Clear();
        (onRewardGot, m_BossMonsterInformation, m_OnRankupFinish) = (null, null, null);
    }

    /// <summary>A place among the ranks, with the part of the way to the next one.</summary>
    private static float CalculateRankExpRatio(long rankExp)
    {
        WorkUtilities.CalculateRank(out int rank, out long numerator, out long denominator, rankExp);
        // Rank 5 with 30 of 120 gone gives 4.25. The cast comes before the division, which would
        // otherwise drop the fraction.
        return rank - 1 + ((float)numerator / denominator);
    }

    private static void Hide(TweenAnimation tween, bool force)
    {
        // Without force, only a tween that is visible and at rest is sent back.
        if (force || (tween.GameObject.IsActive && !tween.isPlay))
        {
            tween.Begin(true);
        }
    }

    private void CalculateScrollLimit(long rankExp)
    {
        WorkUtilities.CalculateRank(out _, out long numerator, out long denominator, rankExp);
        // Reads m_Rank, so that must be set first. Rank 10, half way on, among 50 ranks gives (10
        // + 0.5 + 0.5) / 50 = 0.22. An empty list gives 1 and avoids dividing by zero.
        m_ScrollLimit = m_RankQuestList.Count == 0 ? 1 : (m_Rank + ((float)numerator / denominator) + 0.5f) / m_RankQuestList.Count;
    }

    /// <summary>One can't look much further than one has come.</summary>
    private void LimitScroll()
    {
        if (IsLaidOut && m_ScrollRect.HorizontalNormalizedPosition > m_ScrollLimit)
        {
            m_ScrollRect.HorizontalNormalizedPosition = m_ScrollLimit;
        }
    }

    private void SetRankText()
    {
        m_TextRank.Content = m_CurrentRankIndex < 0 || m_CurrentRankIndex >= m_RankQuestList.Count
            ? "0"
            : m_RankQuestList[m_CurrentRankIndex].playerRank.rank.ToString(CultureInfo.InvariantCulture);
        WorkUtilities.CalculateRank(out _, out long numerator, out long denominator, m_RankExp);
        // With 30 of 120 gone, 90 is shown. A denominator of 1 or less leaves the text empty.
        m_TextRest.Content = denominator > 1 ? Texts.Get("HOME_RANK_REST", (denominator - numerator).ToString("N0", CultureInfo.InvariantCulture)) : "";
    }

    /// <summary>The scroll position that has a place in the middle of the view.</summary>
    private float GetScroll(float place)
    {
        // Half a view is taken off the middle of the place to get the left edge, which is then
        // divided by the width that can scroll. With items of 100, a view of 500 and a content of
        // 5600, place 4 gives 100 * (4 + 1) / 5100, about 0.098.
        float adjust = (-0.5f * ViewWidth / ItemSize) + RankIconOffset + 0.5f;
        return ItemSize * (place + adjust) / (ContentWidth - ViewWidth);
    }

    /// <summary>Where on the strip a place's middle lies.</summary>
    private float GetPosition(float place) => ItemSize * (place + RankIconOffset + 0.5f);

    private IEnumerator ShowPlayer(float place, float pending)
    {
        // Tries again each frame, since the sizes may not be known when the window opens.
        while (!IsLaidOut)
        {
            yield return null;
        }

        // Movement left from an earlier drag would carry the strip away from the place set next.
        m_ScrollRect.StopMovement();
        m_ScrollRect.HorizontalNormalizedPosition = Math.Clamp(GetScroll(place), 0, 1);
        (m_Middle, m_End) = (GetPosition(place), GetPosition(pending));
        m_PlayerIconSetting.Move(place + RankIconOffset);
    }

    /// <summary>A tap on a place opens what it brings, or closes it again.</summary>
    private void DisplayInformation(int index)
    {
        bool isSame = index == m_DisplayRankIndex;
        m_DisplayRankIndex = isSame ? -1 : index;
        // A rank that brings nothing has no panel to show, so one that is open for another rank is
        // closed.
        if (isSame || m_RankQuestList[index].kind == RankQuestIconKind.None)
        {
            // Forced exactly when the panel is visible: it then closes even in the middle of its
            // tween, and a hidden one is left alone.
            Hide(m_TweenAlphaAnchorInformation, m_TweenAlphaAnchorInformation.GameObject.IsActive);
            return;
        }

        m_InformationSetting.Setup(m_RankQuestList[index].playerRank);
        m_TweenAlphaAnchorInformation.Begin(false);
    }

    /// <summary>A rank and the kind of what it brings.</summary>
    private readonly record struct RankQuest(RankQuestIconKind kind, PlayerRank playerRank);
}
