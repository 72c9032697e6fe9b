using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>The picture of an item on the ground of its type, with its holes for orbs. A row that is used again keeps a picture that still fits.</summary>
public sealed class ItemPicture : Component
{
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private RawImage m_RawImageIcon = null!;

    /// <summary>Stands in for a picture that is missing.</summary>
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    private LoadedPicture? m_Picture;
    private string? m_TextureName;

    public void Setup(ItemWork itemWork)
    {
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, itemWork.iconType);
        ItemUtilities.SetOrbSlots(m_ImageSlot, itemWork.orbSlot);
        if (itemWork.textureName != m_TextureName)
        {
            m_TextureName = itemWork.textureName;
            m_Picture ??= Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
            m_Picture.Show(m_TextureName, m_ImageIcon);
        }
    }
}
