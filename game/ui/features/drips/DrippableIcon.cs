using System.Globalization;
using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>What a drip may bring, and how likely.</summary>
public sealed class DrippableIcon : Component
{
    /// <summary>A rate that was calculated may miss 1 by a little.</summary>
    private const float Certain = 0.999999f;

    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Image m_ImageIconBackGround = null!;

    /// <summary>They take the colour of the rank.</summary>
    [Authored] private Image[] m_ImageRankArray = [];
    [Authored] private Slider m_RateGauge = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDripRate = null!;
    [Authored] private DripRankIconSetting m_RarityIconSetting = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    private LoadedPicture m_Picture = null!;

    public ItemWork? itemWork { get; private set; }

    /// <param name="itemWork">What it brings.</param>
    /// <param name="dripRate">1 for certain.</param>
    /// <param name="rarity">The rank of that chance: 0 is the rarest.</param>
    public void Setup(ItemWork itemWork, float dripRate, int rarity)
    {
        this.itemWork = itemWork;
        m_TextName.Content = TextTag.Replace(m_TextName, itemWork.name);
        m_Picture.Show(itemWork.textureName, m_ImageIcon);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageIconBackGround, itemWork.iconType);
        m_TextDripRate.Content = (dripRate * 100).ToString(dripRate >= Certain ? "0" : "0.00", CultureInfo.InvariantCulture) + Texts.Get("SYSTEM_ICON_SIGN_PERCENT");
        m_RateGauge.Value = dripRate;
        foreach (Image image in m_ImageRankArray)
        {
            image.Color = m_RarityIconSetting.GetRankColor(rarity);
        }
    }

    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
}
