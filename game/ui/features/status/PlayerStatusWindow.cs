/*
 * Fills the player's status texts and bars, flashes the background and shadow in routines, and
 * shows a grid of timed icons. Setup turns raw values into bar shares, while the icon calls share
 * a list that grows by one icon at a time and never shrinks. A caller sets icons from index 0
 * upwards, then passes their count, which resizes the ground and hides the leftovers. OnUpdate
 * hands the current time to the icons.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>How the player is: name, level, HP, MP, and what has hold of him.</summary>
public sealed partial class PlayerStatusWindow : Component, IPlayerStatus
{
    /// <summary>Over the detail's background, which darkens everything else.</summary>
    private const int SortingOrderOfChosen = 410;

    [Authored] private Canvas m_CanvasEfficacyIconRoot = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageShadow = null!;
    [Authored] private Slider m_SliderLvExp = null!;
    [Authored] private Slider m_SliderHp = null!;
    [Authored] private Slider m_SliderMp = null!;
    [Authored] private Slider m_SliderMpBlink = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextLv = null!;
    [Authored] private Text m_TextHp = null!;
    [Authored] private Text m_TextMp = null!;
    [Authored] private TweenColor m_TweenColorMpBlink = null!;
    [Authored] private CrossFadeSetting m_BackgroundCrossFadeSetting = null!;
    [Authored] private CrossFadeSetting m_ShadowCrossFadeSetting = null!;
    [Authored] private EfficacyIconSetting m_EfficacyIconSetting = null!;

    /// <summary>
    /// Position in the list is also the cell in the grid. Hidden icons stay here, to be shown again
    /// by a later SetEfficacyIcon.
    /// </summary>
    private readonly List<EfficacyIcon> m_EfficacyIconList = new(8);
    private int m_Lv;
    private int m_Hp;
    private int m_Mp;
    /// <summary>
    /// Index of the chosen icon, or -1 when none is chosen.
    /// </summary>
    private int m_EfficacyIconIndex = -1;

    /// <summary>
    /// The numbers are indices into the background setting's ColorArray, which therefore needs
    /// three colours in this order.
    /// </summary>
    public enum BackgroundColorEffect
    {
        HpRecovery = 0,
        MpRecovery = 1,
        Resurrection = 2,
    }

    public enum ShadowColorEffect
    {
        Damage = 0,
    }

    /// <summary>
    /// The level and the experience bar both come from the single lvExp, which CalculateLv splits
    /// into a level and a fraction.
    /// </summary>
    public void Setup(string name, int lvExp, int hp, int maxHp, int mp, int maxMp)
    {
        WorkUtilities.CalculateLv(out int lv, out int numerator, out int denominator, lvExp);
        m_SliderLvExp.Value = GetShare(numerator, denominator);
        m_SliderHp.Value = GetShare(hp, maxHp);
        m_SliderMp.Value = GetShare(mp, maxMp);
        m_TextName.Content = name;
        TextUtilities.SetText(m_TextLv, ref m_Lv, lv);
        TextUtilities.SetText(m_TextHp, ref m_Hp, hp);
        TextUtilities.SetText(m_TextMp, ref m_Mp, mp);
    }

    public void CrossFadeBackgroundColor(BackgroundColorEffect colorEffect) => StartRoutine(FlashBackground(m_BackgroundCrossFadeSetting.ColorArray[(int)colorEffect]));

    public void CrossFadeShadowColor(ShadowColorEffect colorEffect) => StartRoutine(FlashShadow(m_ShadowCrossFadeSetting.ColorArray[(int)colorEffect]));

    /// <summary>Shows how much of the MP something would take.</summary>
    public void ActivateMpBlink(Color color, float ratio)
    {
        m_TweenColorMpBlink.SetStartColor(color);
        m_SliderMpBlink.Value = ratio;
        m_SliderMpBlink.GameObject.SetActive(true);
    }

    public void DeactivateMpBlink() => m_SliderMpBlink.GameObject.SetActive(false);

    /// <summary>
    /// The index may be at most the number of icons made so far, because one call adds only one.
    /// With two icons, index 2 makes the third, but index 4 would also make just the third and then
    /// fail on the list access.
    /// </summary>
    public void SetEfficacyIcon(int index, int offset, int iconType, int appliedTime, int expireTime, Action<int>? onPointerClick)
    {
        if (index >= m_EfficacyIconList.Count)
        {
            m_EfficacyIconList.Add(m_EfficacyIconSetting.Create(m_EfficacyIconList.Count));
        }

        EfficacyIcon icon = m_EfficacyIconList[index];
        icon.GameObject.SetActive(true);
        Utilities.AddPointerClickListener(icon.GameObject, _ => onPointerClick.Call(index));
        icon.SetEfficacyIconType(iconType, appliedTime, expireTime);
    }

    /// <summary>
    /// Call it after the icons are set: it hides those from count on but activates none. With five
    /// icons and a count of 3, the icons at 3 and 4 are hidden.
    /// </summary>
    public void SetEfficacyIconCount(int count)
    {
        // While no icon has been made, the ground stays hidden whatever the count.
        m_EfficacyIconSetting.Fit(m_EfficacyIconList.Count > 0 ? count : 0);
        for (int i = count; i < m_EfficacyIconList.Count; i++)
        {
            m_EfficacyIconList[i].GameObject.SetActive(false);
        }
    }

    public int GetEfficacyIconIndex() => m_EfficacyIconIndex;

    public void HideEfficacyIcon() => Choose(-1, 0);

    public void ShowEfficacyIcon(int index) => Choose(index, SortingOrderOfChosen);

    protected override void OnCreate()
    {
        // int.Parse throws on anything but an integer, so the template's texts must hold numbers.
        // The fields then match what is shown before Setup first passes them to SetText.
        m_Lv = int.Parse(m_TextLv.Content, CultureInfo.InvariantCulture);
        m_Hp = int.Parse(m_TextHp.Content, CultureInfo.InvariantCulture);
        m_Mp = int.Parse(m_TextMp.Content, CultureInfo.InvariantCulture);
        m_ImageShadow.CrossFadeColor(Color.Clear, 0);
        m_ImageShadow.GameObject.SetActive(false);
        m_SliderMpBlink.GameObject.SetActive(false);
        m_EfficacyIconSetting.Fit(0);
    }

    protected override void OnUpdate()
    {
        if (m_EfficacyIconList.Count > 0 && TimeManager.instance is { } clock)
        {
            // Read once, so that all icons count from the same moment.
            int now = clock.GetUnixTime();
            foreach (EfficacyIcon icon in m_EfficacyIconList)
            {
                icon.UpdateTime(now);
            }
        }
    }

    /// <summary>
    /// The cast comes before the division, which would otherwise cut 30 of 120 to 0 instead of
    /// 0.25. A whole of zero or less gives an empty bar; the result isn't clamped.
    /// </summary>
    private static float GetShare(int value, int whole) => whole > 0 ? (float)value / whole : 0;

    /// <summary>
    /// Keeps the index and the canvas order in step: -1 goes with 0, a chosen icon with 410, which
    /// raises the whole icon canvas.
    /// </summary>
    private void Choose(int index, int sortingOrder)
    {
        m_EfficacyIconIndex = index;
        if (!m_CanvasEfficacyIconRoot.IsNull())
        {
            m_CanvasEfficacyIconRoot.SortingOrder = sortingOrder;
        }
    }

    private IEnumerator FlashBackground(Color color)
    {
        m_ImageBackground.CrossFadeColor(color, m_BackgroundCrossFadeSetting.FadeinTime, withAlpha: false);
        yield return Wait.Seconds(m_BackgroundCrossFadeSetting.FadeinTime);
        m_ImageBackground.CrossFadeColor(Color.White, m_BackgroundCrossFadeSetting.FadeoutTime, withAlpha: false);
    }

    private IEnumerator FlashShadow(Color color)
    {
        m_ImageShadow.GameObject.SetActive(true);
        m_ImageShadow.CrossFadeColor(color, m_ShadowCrossFadeSetting.FadeinTime);
        yield return Wait.Seconds(m_ShadowCrossFadeSetting.FadeinTime);
        m_ImageShadow.CrossFadeColor(Color.Clear, m_ShadowCrossFadeSetting.FadeoutTime);
        // The object may go inactive only after the fade to clear has had its time, or the shadow
        // would vanish at once.
        yield return Wait.Seconds(m_ShadowCrossFadeSetting.FadeoutTime);
        m_ImageShadow.GameObject.SetActive(false);
    }
}
