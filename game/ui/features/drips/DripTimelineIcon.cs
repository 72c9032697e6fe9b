/*
 * Shows an item that takes part in the drip scene, its picture in front and the background chosen
 * by its icon type behind; OnCreate makes the picture holder that Setup draws through, so it has
 * to run first.
 */
using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>An item that flies about the drip machine.</summary>
public sealed class DripTimelineIcon : Component
{
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    private LoadedPicture m_Picture = null!;

    public void Setup(ItemWork itemWork)
    {
        m_Picture.Show(itemWork.textureName, m_ImageIcon);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, itemWork.iconType);
    }

    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
}
