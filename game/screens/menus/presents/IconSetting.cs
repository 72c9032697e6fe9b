/*
 * Draws the icon of anything that implements IIcon, in one of two ways. An item takes its ground
 * from its icon type and its picture from a texture loaded by name, while keys and walk stones
 * take both from sprite lists by index. Each Setup first clears what the last one left, so the
 * component can be used again for another present.
 */
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.PresentBox;

/// <summary>The picture of a present, on a ground that tells its kind.</summary>
public sealed class IconSetting : Component
{
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private RawImage m_RawImageItemIcon = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    /// <summary>Of keys and walk stones, as the next one.</summary>
    [Authored] private SpriteSetting m_SpriteSettingBackground = null!;
    [Authored] private SpriteSetting m_SpriteSettingIcon = null!;

    private LoadedPicture m_Picture = null!;

    /// <summary>
    /// The order matters: Setup subtracts TreasureBoxKey to get an index into the sprites.
    /// </summary>
    public enum Kind
    {
        None = 0,
        Item = 1,
        TreasureBoxKey = 2,
        WalkStone = 3,
    }

    /// <summary>What has such a picture.</summary>
    public interface IIcon
    {
        Kind kind { get; }

        ItemWork? itemWork { get; }
    }

    public void Setup(IIcon icon)
    {
        m_Picture.Clear();
        // Hidden for all kinds at first; of the branches below, only the one for sprites enables
        // it directly, if SetSprite reports success.
        m_ImageIcon.Enabled = false;
        m_ImageBackground.Enabled = icon.kind != Kind.None;
        if (icon.kind == Kind.Item)
        {
            m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, icon.itemWork?.iconType ?? IconType.None);
            m_Picture.Show(icon.itemWork?.textureName ?? "", m_ImageIcon);
        }
        else if (icon.kind != Kind.None)
        {
            // A key gives 2 - 2 = 0 and a walk stone 3 - 2 = 1, so both sprite lists must keep
            // this order.
            int index = icon.kind - Kind.TreasureBoxKey;
            m_SpriteSettingBackground.SetSprite(m_ImageBackground, index);
            m_ImageIcon.Enabled = m_SpriteSettingIcon.SetSprite(m_ImageIcon, index);
        }
    }

    /// <summary>
    /// Must have run before Setup, which clears the picture first.
    /// </summary>
    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageItemIcon, TextureLoader.TextureKind.IconItems));
}
