/*
 * Draws an efficacy as a symbol on two plates, the forward one filling up over the backward one as
 * time passes. SetEfficacyIconType looks up the plate and symbol and stores the times, and
 * UpdateTime turns those into the fill. The icon has no clock of its own, so its owner has to call
 * UpdateTime, as EfficacyDetail does on every update. SetSize and SetEnabledOfButton work apart
 * from the type and can be called in any order with it.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>An efficacy or an abnormal state: a plate by its family, a symbol, and how much of its time has passed.</summary>
public sealed class EfficacyIcon : Component
{
    /// <summary>The plate (abnormal, buff, debuff) and the symbol of each icon type. What weakens has the symbol of what strengthens.</summary>
    private static readonly Dictionary<int, (int Background, int Symbol)> IconDictionary = new(16)
    {
        [(int)EfficacyIconType.AbnormalDot] = (0, 0),
        [(int)EfficacyIconType.AbnormalSleep] = (0, 1),
        [(int)EfficacyIconType.AbnormalSilence] = (0, 2),
        [(int)EfficacyIconType.AbnormalHallucination] = (0, 3),
        [(int)EfficacyIconType.UpAttack] = (1, 4),
        [(int)EfficacyIconType.UpDefence] = (1, 5),
        [(int)EfficacyIconType.UpMagic] = (1, 6),
        [(int)EfficacyIconType.UpMaxHp] = (1, 7),
        [(int)EfficacyIconType.UpMaxMp] = (1, 8),
        [(int)EfficacyIconType.UpVmp] = (1, 9),
        [(int)EfficacyIconType.UpExp] = (1, 10),
        [(int)EfficacyIconType.UpGold] = (1, 11),
        [(int)EfficacyIconType.UpCircle] = (1, 12),
        [(int)EfficacyIconType.DownAttack] = (2, 4),
        [(int)EfficacyIconType.DownDefence] = (2, 5),
        [(int)EfficacyIconType.DownMagic] = (2, 6),
    };

    /// <summary>
    /// The size that OnCreate applies; SetSize replaces it later.
    /// </summary>
    [Authored] private Size m_Size = Size.M;
    [Authored] private Transform m_TransformBackward = null!;
    [Authored] private Transform m_TransformForward = null!;
    [Authored] private Transform m_TransformIcon = null!;
    [Authored] private ScaleSetting m_ScaleSettingL = new();
    [Authored] private ScaleSetting m_ScaleSettingM = new();
    [Authored] private ScaleSetting m_ScaleSettingS = new();
    [Authored] private ScaleSetting m_ScaleSettingSS = new();
    [Authored] private Image m_ImageBackward = null!;
    /// <summary>
    /// Filled by the share of time that has passed: begun at 1000 with 200 seconds to last, it is a
    /// quarter full at 1050 and stays full from 1200 on. Before the start, or with a duration below
    /// 1, it is empty.
    /// </summary>
    [Authored] private Image m_ImageForward = null!;
    [Authored] private Selectable m_SelectableBackward = null!;
    [Authored] private Selectable m_SelectableForward = null!;
    /// <summary>
    /// Indexed by the plate number in IconDictionary, so it needs entries 0 to 2. The pressed array
    /// needs the same length and order, as one number picks from both.
    /// </summary>
    [Authored] private Sprite[] m_SpriteBackgroundArray = [];
    [Authored] private Sprite[] m_SpriteBackgroundPressedArray = [];
    [Authored] private ImageSpritesSetting m_SpritesSettingIcon = null!;

    private int m_AppliedTime;
    /// <summary>
    /// A duration and not a moment: the end is m_AppliedTime plus this.
    /// </summary>
    private int m_ExpireTime;

    public enum Size
    {
        L = 0,
        M = 1,
        S = 2,
        SS = 3,
    }

    /// <summary>When it began, in Unix seconds.</summary>
    public int appliedTime => m_AppliedTime;

    /// <summary>How many seconds it lasts; 0 when no time is shown.</summary>
    public int expireTime => m_ExpireTime;

    public void SetSize(Size size)
    {
        m_Size = size;
        (float background, float icon) = size switch
        {
            Size.L => (m_ScaleSettingL.Background, m_ScaleSettingL.Icon),
            Size.M => (m_ScaleSettingM.Background, m_ScaleSettingM.Icon),
            Size.S => (m_ScaleSettingS.Background, m_ScaleSettingS.Icon),
            Size.SS => (m_ScaleSettingSS.Background, m_ScaleSettingSS.Icon),
            _ => (1, 1),
        };
        // Both plates take one scale, so that the filling one keeps covering the one behind it.
        m_TransformBackward.LocalScale = m_TransformForward.LocalScale = new Vector3(background);
        m_TransformIcon.LocalScale = new Vector3(icon);
    }

    /// <summary>A type without an icon changes nothing.</summary>
    public void SetEfficacyIconType(int iconType, int appliedTime, int expireTime)
    {
        if (!IconDictionary.TryGetValue(iconType, out (int Background, int Symbol) look))
        {
            return;
        }

        // Both plates get the same sprite. UpMagic and DownMagic, for example, share symbol 6 but
        // take plates 1 and 2.
        m_ImageBackward.Sprite = m_ImageForward.Sprite = m_SpriteBackgroundArray[look.Background];
        // Highlighted and pressed look alike, and both selectables change together, so the two
        // plates don't differ under a finger.
        m_SelectableBackward.HighlightedSprite = m_SelectableBackward.PressedSprite = m_SpriteBackgroundPressedArray[look.Background];
        m_SelectableForward.HighlightedSprite = m_SelectableForward.PressedSprite = m_SpriteBackgroundPressedArray[look.Background];
        m_SpritesSettingIcon.spriteIndex = look.Symbol;
        (m_AppliedTime, m_ExpireTime) = (appliedTime, expireTime);
    }

    /// <param name="currentTime">In Unix seconds.</param>
    public void UpdateTime(int currentTime) =>
        m_ImageForward.FillAmount = m_ExpireTime < 1 ? 0 : Math.Clamp((float)((double)((long)currentTime - m_AppliedTime) / m_ExpireTime), 0, 1);

    /// <summary>
    /// Turned off, the icon is a mere picture, as in the popup of EfficacyDetail: the backward
    /// plate takes no touches and neither selectable reacts.
    /// </summary>
    public void SetEnabledOfButton(bool value) =>
        m_ImageBackward.RaycastTarget = m_SelectableBackward.Enabled = m_SelectableForward.Enabled = value;

    protected override void OnCreate() => SetSize(m_Size);

    /// <summary>How large the plate and the symbol are.</summary>
    public sealed class ScaleSetting
    {
        /// <summary>
        /// A factor for both axes of the plates; 1 leaves them at their own size.
        /// </summary>
        [Authored] public float Background = 1;
        [Authored] public float Icon = 1;
    }
}
