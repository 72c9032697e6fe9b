using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Sprites by index.</summary>
public sealed class SpriteSetting : DataAsset
{
    [Authored] private Sprite[] m_Sprites = [];

    public Sprite? GetSprite(int index) => index >= 0 && index < m_Sprites.Length ? m_Sprites[index] : null;

    /// <summary>False, with the image left alone, when there is none.</summary>
    public bool SetSprite(Image image, int index)
    {
        if (index < 0 || index >= m_Sprites.Length)
        {
            return false;
        }

        image.Sprite = m_Sprites[index];
        return true;
    }
}
