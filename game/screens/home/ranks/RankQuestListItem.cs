/*
 * Draws one rank as a place on a moving strip and keeps it on the bow. Initialize gives it the
 * bow, Setup fills it and can run again when the item stands for another rank, and OnLateUpdate
 * derives its height from its distance to the middle and plays a sound when it passes there. For a
 * rank-up, RankQuestWindow finds the item by its number and calls PlayAnimation.
 */
using System;
using System.Globalization;
using App.Sound;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>One rank on the strip: what it brings, its number, and whether the player has it.</summary>
public sealed class RankQuestListItem : Component, ListPage.IListItem
{
    private const string SoundNameOfCursor = "SE_RANK_CURSOR";

    [Authored] private GameObject m_Animation = null!;
    [Authored] private GameObject m_Unknown = null!;
    [Authored] private Button m_ButtonBackground = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Image m_ImageIconAnimation = null!;
    [Authored] private Text m_TextNumber = null!;
    [Authored] private Color m_ColorIconAcquired = Color.White;
    [Authored] private Color m_ColorBackgroundAcquired = Color.White;
    [Authored] private Color m_ColorBackgroundNormal = Color.White;
    [Authored] private SpriteColorScaleSetting m_SpriteColorScaleSettingIcon = null!;

    /// <summary>Where the mark of a boss that is out on the map goes.</summary>
    [Authored] private Transform m_TransformParent = null!;
    [Authored] private TweenAnimation m_TweenAlpha = null!;
    [Authored] private TweenAnimation m_TweenTransition = null!;
    [Authored] private GameObject m_BossPrefab = null!;

    /// <summary>
    /// Counts from zero; -1 until the first Setup, so that it matches no rank before.
    /// </summary>
    private int m_Number = -1;
    private RankArc m_Arc;
    /// <summary>
    /// The distance at the last check, which tells on which side of the middle the item was.
    /// </summary>
    private float m_OldX;
    private GameObject? m_Boss;
    /// <summary>
    /// Null until OnStart, and until then Setup and OnLateUpdate leave the distance alone.
    /// </summary>
    private Transform? m_Parent;

    public int number => m_Number;

    public string name
    {
        set => GameObject.Name = value;
    }

    public Transform transform => Transform;

    public Action? onAnimationFinished { private get; set; }

    public Action<int>? onClick { private get; set; }

    /// <summary>
    /// The item's width is read here once, so it must have its size by now. In a view of 1000 an
    /// item 100 wide is in the middle when its left edge is at 450.
    /// </summary>
    public void Initialize(float viewWidth, float radius2, float height) => m_Arc = new RankArc(viewWidth, ((RectTransform)Transform).Rect.Width, radius2, height);

    /// <param name="number">Which place it is now.</param>
    /// <param name="kind">What the rank brings.</param>
    /// <param name="bossStop">Its boss is out on the map.</param>
    /// <param name="finished">The player has it.</param>
    public void Setup(int number, RankQuestIconKind kind, bool bossStop, bool finished)
    {
        m_Number = number;
        m_Unknown.SetActive(kind == RankQuestIconKind.None);
        m_ImageIcon.GameObject.SetActive(kind != RankQuestIconKind.None);
        if (kind != RankQuestIconKind.None)
        {
            // The kind's own number is the index here, unlike in the tables of RankQuestUtilities:
            // Gold is 3 here but 2 in IconIndexDictionary.
            m_SpriteColorScaleSettingIcon.SetSprite(m_ImageIcon, (int)kind);
            m_SpriteColorScaleSettingIcon.SetSprite(m_ImageIconAnimation, (int)kind);
            if (finished)
            {
                m_ImageIcon.Color = m_ColorIconAcquired;
            }
        }

        // The mark is made for the first boss and afterwards just shown or hidden.
        if (bossStop && m_Boss is null)
        {
            m_Boss = Utilities.Instantiate(m_BossPrefab, m_TransformParent);
        }

        m_Boss?.SetActive(bossStop);
        m_ButtonBackground.NormalColor = finished ? m_ColorBackgroundAcquired : m_ColorBackgroundNormal;
        m_TextNumber.Content = (number + 1).ToString(CultureInfo.InvariantCulture);
        if (m_Parent is not null)
        {
            // Takes the present distance as the old one, so that a jump across the middle made
            // before this call is not heard as a pass.
            m_OldX = GetDistance(m_Parent);
        }
    }

    /// <summary>The player gets it now.</summary>
    public void PlayAnimation()
    {
        m_TweenAlpha.Begin(false);
        m_TweenTransition.Begin(false);
    }

    public void OnAnimationBegin() => m_Animation.SetActive(true);

    public void OnAnimationEnd()
    {
        m_Animation.SetActive(false);
        onAnimationFinished.Call();
    }

    /// <summary>
    /// Hands over the number counted from zero, one less than the text shows.
    /// </summary>
    public void OnClick() => onClick.Call(m_Number);

    protected override void OnCreate()
    {
        m_Animation.SetActive(false);
        m_Unknown.SetActive(false);
        m_ImageIcon.GameObject.SetActive(false);
    }

    protected override void OnStart()
    {
        m_Parent = Transform.Parent!;
        m_OldX = GetDistance(m_Parent);
    }

    protected override void OnLateUpdate()
    {
        if (m_Parent is null)
        {
            return;
        }

        float x = GetDistance(m_Parent);
        Transform.LocalPosition = Transform.LocalPosition with { Y = m_Arc.GetHeight(x) };
        // Sounds once for each pass: from 5 to 0 it plays, and from 0 on to -3 it does not,
        // because the old distance is then no longer above zero.
        if ((x <= 0 && m_OldX > 0) || (x >= 0 && m_OldX < 0))
        {
            SoundManager.instance.Play(SoundNameOfCursor);
        }

        m_OldX = x;
    }

    /// <summary>
    /// The item's place within its parent plus the parent's own offset gives its left edge in the
    /// view. Only X is used, so the height set in OnLateUpdate does not feed back.
    /// </summary>
    private float GetDistance(Transform parent) => m_Arc.GetDistance(Transform.LocalPosition.X + parent.LocalPosition.X);
}
