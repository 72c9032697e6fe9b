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

    public override void InitializeObject(GameObject go)
    {
        m_OriginalIcon = go.GetComponentInChildren<DripIcon>();
        if (m_OriginalIcon is not { work: { } work } icon)
        {
            return;
        }

        icon.SetDraggingMode(true);
        m_TextName.Content = TextTag.Replace(m_TextName, work.name);
        if (work is ItemDripWork item)
        {
            m_SpriteSettingBackground.SetSprite(m_ImageBackground, item.iconType);
        }

        m_Picture ??= Owns(DripIcon.CreatePicture(work, m_RawImageIcon));
        m_Picture.Show(work.textureName);
    }

    public override void FinalizeObject()
    {
        if (!m_OriginalIcon.IsNull())
        {
            m_OriginalIcon.SetDraggingMode(false);
        }

        m_OriginalIcon = null;
    }
}
