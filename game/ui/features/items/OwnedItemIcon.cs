using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>Base of the cells and rows that show an item with all that the player has of it, worn and in pockets too.</summary>
public abstract class OwnedItemIcon : Component
{
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private GameObject m_IsNewImage = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Text m_TextItemCount = null!;
    [Authored] private Color m_ColorNormal;
    [Authored] private Color m_ColorFull;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private EquipmentFrameSetting m_EquipmentFrameSetting = null!;

    private GraphicColors m_Colors = null!;
    private LoadedPicture m_Picture = null!;

    /// <param name="itemWork">What to show.</param>
    /// <param name="count">How many the player has, as it is written.</param>
    /// <param name="picture">Whoever gives it gives it back.</param>
    protected void ShowItem(ItemWork itemWork, string count, TextureLoader.TextureHandle picture)
    {
        m_CanvasGroup.Alpha = 1;
        m_IsNewImage.SetActive(itemWork.isNew);
        m_TextItemCount.Content = count;
        m_TextItemCount.Color = itemWork.isFull ? m_ColorFull : m_ColorNormal;
        ItemUtilities.SetOrbSlots(m_ImageSlot, itemWork.orbSlot);
        m_Picture.Show(picture, m_ImageIcon);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, itemWork.iconType);
        m_EquipmentFrameSetting.Setup(itemWork);
        m_Colors.SetBrightness(itemWork.count > 0 ? 1 : 0.5f);
    }

    /// <summary>For an entry of which nothing is known yet.</summary>
    protected void Hide() => m_CanvasGroup.Alpha = 0;

    protected override void OnCreate()
    {
        m_Colors = new GraphicColors([m_ImageBackground, m_RawImageIcon, m_ImageIcon]);
        m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
    }
}
