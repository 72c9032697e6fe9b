using Engine;

namespace Fwk.Graphics.UI;

/// <summary>An image with the sprites between which it switches.</summary>
public sealed class ImageSpritesSetting
{
    [Authored] private Image m_Image = null!;
    [Authored] private Sprite[] m_SpriteArray = [];

    public Image image => m_Image;

    public Sprite[] sprites => m_SpriteArray;

    /// <summary>A number without a sprite changes nothing.</summary>
    public int spriteIndex
    {
        set
        {
            if (value >= 0 && value < m_SpriteArray.Length)
            {
                m_Image.Sprite = m_SpriteArray[value];
            }
        }
    }
}
