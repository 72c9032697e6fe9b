using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>One kind of attack.</summary>
public sealed class AttributeIcon : Component
{
    /// <summary>By the number of the attribute.</summary>
    [Authored] private SpriteSetting m_AttributeSpriteSetting = null!;
    [Authored] private Image m_IconImage = null!;

    public void Setup(AttributeType attributeType) => m_AttributeSpriteSetting.SetSprite(m_IconImage, (int)attributeType);
}
