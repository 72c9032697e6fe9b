/*
 * Shows a type of magic with its highest learned rank and level, and keeps its active and selected
 * looks in step with a Work. Setup draws everything once; after that OnUpdate asks the Work and
 * applies only what differs from the stored flags. Names, levels and the new mark aren't polled
 * and need another Setup. OnCreate has to come before Setup, as it makes the colour sets.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Data;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>A type of magic in its slot, as far as the player has learned it.</summary>
public sealed class MagicIcon : Component
{
    [Authored] private GameObject m_IsNewImage = null!;
    [Authored] private GameObject m_SelectedFrame = null!;
    [Authored] private GameObject m_ObjectMaster = null!;
    [Authored] private GameObject m_ObjectLevel = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextLevel = null!;
    [Authored] private Text m_TextRank = null!;

    /// <summary>Shows while it can't be chosen.</summary>
    [Authored] private GameObject? m_TextSet;
    [Authored] private MagicIconSpriteSetting m_MagicIconSpriteSettingBackground = null!;

    /// <summary>
    /// Holds only the icon, for the brightness of the active state, while m_Colors holds all
    /// graphics for the opacity of a drag.
    /// </summary>
    private GraphicColors m_IconColor = null!;
    private GraphicColors m_Colors = null!;
    private MagicWork? m_MagicWork;
    /// <summary>
    /// When null, OnUpdate leaves the icon alone, and its state changes only through Setup and the
    /// public setters.
    /// </summary>
    private Work? m_Work;
    private bool m_IsActive;
    private bool m_IsSelected;

    /// <summary>Says what can be chosen, and what is.</summary>
    public interface Work
    {
        bool IsActive(MagicWork magicWork);

        bool IsSelected(MagicWork magicWork);
    }

    public MagicWork? magicWork => m_MagicWork;

    public void Setup(MagicWork magicWork, Work? work)
    {
        m_MagicWork = magicWork;
        m_Work = work;
        // Without a Work the magic counts as active and not selected.
        SetActiveMode(work?.IsActive(magicWork) ?? true);
        SetSelected(work?.IsSelected(magicWork) ?? false);
        m_IsNewImage.SetActive(magicWork.isNew);
        m_TextName.Content = TextTag.Replace(m_TextName, magicWork.typeName);
        // Reads m_MagicWork instead of a parameter, so the field has to be set before.
        SetLevel();
        m_MagicIconSpriteSettingBackground.SetBookSprite(m_ImageIcon, magicWork.magicTypeId);
        m_TextRank.Content = (magicWork.GetMaxParameter()?.rank ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    public void SetActiveMode(bool enable)
    {
        // Stored for the comparison in OnUpdate. With a Work set, a direct call that disagrees
        // with it is undone at the next update.
        m_IsActive = enable;
        m_IconColor.SetBrightness(enable ? 1 : 0.5f);
        m_TextSet?.SetActive(!enable);
    }

    public void SetSelected(bool isSelected)
    {
        m_IsSelected = isSelected;
        m_SelectedFrame.SetActive(isSelected);
    }

    /// <summary>Pale while it is being dragged.</summary>
    public void SetDraggingMode(bool enable) => SetGraphicColor(enable ? 0.5f : 1);

    public void SetGraphicColor(float ratio) => m_Colors.SetOpacity(ratio);

    /// <summary>Its highest rank stands at the last level that there is.</summary>
    public bool IsMasterMagic()
    {
        // Tuples compare the rank first, so rank 2 level 1 stands above rank 1 level 9.
        PlayerMagic? last = m_MagicWork is null ? null
            : Database.instance?.playerMagicTypeDictionary?.GetValueOrDefault(m_MagicWork.magicTypeId)?.Values.MaxBy(static level => (level.rank, level.lv));
        // If the last is rank 3 level 10, only that very pair counts; rank 3 level 9 doesn't.
        // Missing data or nothing learned gives false.
        return last is not null && m_MagicWork?.GetMaxParameter() is { } highest && (highest.rank, highest.lv) == (last.rank, last.lv);
    }

    protected override void OnCreate()
    {
        // The argument true takes in inactive children as well, such as a frame or mark that is
        // off now and shows later.
        m_Colors = new GraphicColors([.. GameObject.GetComponentsInChildren<Graphic>(true)]);
        m_IconColor = new GraphicColors([m_ImageIcon]);
    }

    protected override void OnUpdate()
    {
        if (m_Work is null || m_MagicWork is null)
        {
            return;
        }

        if (m_Work.IsActive(m_MagicWork) != m_IsActive)
        {
            // The answer differs from the stored flag, so its opposite is the new state and the
            // Work needn't be asked twice.
            SetActiveMode(!m_IsActive);
        }

        if (m_Work.IsSelected(m_MagicWork) != m_IsSelected)
        {
            SetSelected(!m_IsSelected);
        }
    }

    private void SetLevel()
    {
        bool isMaster = IsMasterMagic();
        m_ObjectMaster.SetActive(isMaster);
        m_ObjectLevel.SetActive(!isMaster);
        // Written even while the master mark hides it. Without a learned level only the label
        // remains, since null adds nothing to a string.
        m_TextLevel.Content = TextTag.Replace(m_TextLevel, Texts.Get("SYSTEM_STATUS_LEVEL") + m_MagicWork?.GetMaxParameter()?.lv);
    }
}
