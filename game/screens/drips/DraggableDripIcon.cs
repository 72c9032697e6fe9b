/*
 * Gives the dragged object the look of the drip icon it was picked up from. InitializeObject finds
 * that icon, keeps its work and puts it into dragging mode; FinalizeObject ends the mode when the
 * drag is over.
 */
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.Drips;

/// <summary>A drip on its way into the machine.</summary>
public sealed class DraggableDripIcon : DraggableObject
{
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private ItemIconSpriteSetting m_SpriteSettingBackground = null!;

    private LoadedPicture? m_Picture;
    private DripIcon? m_OriginalIcon;

    /// <summary>What was picked up. The icon that it comes from may show another one by now.</summary>
    public DripWork? work { get; private set; }

    public override void InitializeObject(GameObject go)
    {
        m_OriginalIcon = go.GetComponentInChildren<DripIcon>();
        work = m_OriginalIcon?.work;
        // Without an icon or a drip on it nothing is drawn, and the icon doesn't enter dragging
        // mode.
        if (m_OriginalIcon is not { } icon || work is null)
        {
            return;
        }

        icon.SetDraggingMode(true);
        m_TextName.Content = TextTag.Replace(m_TextName, work.name);
        if (work is ItemDripWork item)
        {
            m_SpriteSettingBackground.SetSprite(m_ImageBackground, item.iconType);
        }

        // Made for the first drip and used again for later ones, which change just the texture.
        m_Picture ??= Owns(DripIcon.CreatePicture(work, m_RawImageIcon));
        m_Picture.Show(work.textureName);
    }

    public override void FinalizeObject()
    {
        // The icon may have been destroyed during the drag.
        if (!m_OriginalIcon.IsNull())
        {
            m_OriginalIcon.SetDraggingMode(false);
        }

        // Only the icon is let go; work can still be read after the drop.
        m_OriginalIcon = null;
    }
}
