using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Base of the sprite tables that are asked by index.</summary>
public abstract class SpriteList<TSetting> : DataAsset
    where TSetting : SpriteEntry
{
    [Authored] private TSetting[] m_Settings = [];

    public int length => m_Settings.Length;

    /// <summary>Shows an entry; false, with the image left alone, when there is none.</summary>
    public bool SetSprite(Image image, int index)
    {
        if (index < 0 || index >= m_Settings.Length)
        {
            return false;
        }

        m_Settings[index].Show(image);
        return true;
    }
}
