/*
 * Switches between two looks of which one is active at a time: the item picture, or a background
 * with an icon. Setup decides by the number of items in the product first, and by its shop type
 * only after that.
 */
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.PurchaseShop;

/// <summary>The picture of a product on its ground: a single item looks as in the bag, all else has pictures of the market.</summary>
public sealed class IconSetting : Component
{
    [Authored] private ItemPicture m_ItemPicture = null!;
    [Authored] private GameObject m_General = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private SpriteSetting m_GeneralSpriteSettingIcon = null!;
    [Authored] private SpriteSetting m_GeneralSpriteSettingBackground = null!;
    [Authored] private PackIconSetting m_PackIconSetting = null!;

    /// <summary>The pictures' places in their tables.</summary>
    private enum GeneralIconType
    {
        /// <summary>
        /// Cast to int to pick from both sprite tables, so a changed number needs both tables
        /// changed too.
        /// </summary>
        None = 0,
        WalkStone = 1,
        PackageS = 2,
        TreasureBoxSlot = 5,
    }

    public void Setup(BaseProduct product)
    {
        ItemWork? item = product.itemWorkList.Count == 1 ? product.itemWorkList[0] : null;
        m_ItemPicture.GameObject.SetActive(item is not null);
        m_General.SetActive(item is null);
        if (item is not null)
        {
            m_ItemPicture.Setup(item);
            return;
        }

        // A set of three items becomes PackageS, so index 2 in both tables; a set without items
        // becomes None, index 0.
        GeneralIconType type = product.shopItemType switch
        {
            ShopItemType.WalkStone => GeneralIconType.WalkStone,
            ShopItemType.TreasureBoxSlot => GeneralIconType.TreasureBoxSlot,
            _ => product.itemWorkList.Count > 0 ? GeneralIconType.PackageS : GeneralIconType.None,
        };
        m_GeneralSpriteSettingBackground.SetSprite(m_ImageBackground, (int)type);
        if (type == GeneralIconType.WalkStone)
        {
            // Only the background comes from the shared table here; the icon depends on how many
            // walk stones the pack holds.
            m_ImageIcon.Sprite = m_PackIconSetting.GetSprite(product.count);
        }
        else
        {
            m_GeneralSpriteSettingIcon.SetSprite(m_ImageIcon, (int)type);
        }
    }
}
