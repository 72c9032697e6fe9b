using App.Work;
using Engine;

namespace App.UI;

/// <summary>What lies under the pictures of items, by their type.</summary>
public sealed class ItemIconSpriteSetting : DataAsset
{
    [Authored] private Sprite m_SpriteItemIconNone = null!;

    /// <summary>In the order of <see cref="IconType"/>, from the tool on.</summary>
    [Authored] private Sprite[] m_Sprites = [];

    /// <summary>False for an item without a type.</summary>
    public bool GetSprite(out Sprite? sprite, IconType iconType)
    {
        int index = (int)iconType - 1;
        sprite = iconType == IconType.None ? null : index >= 0 && index < m_Sprites.Length ? m_Sprites[index] : m_SpriteItemIconNone;
        return sprite is not null;
    }

    /// <summary>Hides the image when there is none.</summary>
    public bool SetSprite(Image image, IconType iconType)
    {
        bool isFound = GetSprite(out Sprite? sprite, iconType);
        image.Sprite = sprite;
        image.Enabled = isFound;
        return isFound;
    }
}
