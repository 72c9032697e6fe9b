/*
 * Fills one icon of the bag from its content. Setup sets the visibility, fetches the texts from
 * the list, reports the item as shown, draws the parts that cells and rows have in common and
 * leaves the other texts to the subclass's ShowTexts. OnCreate must have run before an item is set
 * up, since it makes the colours and the picture that Show uses.
 */
using App.General;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.ItemBox;

/// <summary>Base of the bag's cells and rows, which show an item with all that the player has of it. One whose item hasn't come yet is there, but can't be seen.</summary>
public abstract class BagIcon : Component
{
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private GameObject m_IsNewImage = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private GameObject m_Veil = null!;
    [Authored] private Text m_TextItemCount = null!;
    [Authored] private Color m_ColorNormal;
    [Authored] private Color m_ColorFull;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private EquipmentFrameSetting m_EquipmentFrameSetting = null!;

    private GraphicColors m_Colors = null!;
    private LoadedPicture m_Picture = null!;

    /// <summary>The list that the icon is in.</summary>
    public interface IWork
    {
        ItemWorkTexts GetItemWorkText(ItemWork itemWork);

        /// <summary>The player has seen it.</summary>
        void AddShowedNewItem(ItemWork itemWork);
    }

    /// <summary>
    /// The content of the latest Setup, null before the first.
    /// </summary>
    public ItemIconContent? itemIconContent { get; private set; }

    public void Setup(ItemIconContent itemIconContent, IWork work)
    {
        this.itemIconContent = itemIconContent;
        m_CanvasGroup.Alpha = itemIconContent.isValid ? 1 : 0;
        // Without an item only the alpha has changed: a reused icon keeps its former picture and
        // texts.
        if (itemIconContent.itemWork is { } itemWork)
        {
            ItemWorkTexts texts = work.GetItemWorkText(itemWork);
            // Called whether or not the item is new, so the list has to tell them apart. Show
            // reads isNew only afterwards; an implementation that cleared it at once would lose
            // the mark.
            work.AddShowedNewItem(itemWork);
            Show(itemWork, texts);
            ShowTexts(itemWork, texts);
        }
    }

    protected abstract void ShowTexts(ItemWork itemWork, ItemWorkTexts texts);

    protected override void OnCreate()
    {
        // These three graphics change their brightness together, with the veil handed along.
        m_Colors = new GraphicColors([m_ImageBackground, m_RawImageIcon, m_ImageIcon], m_Veil);
        m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
    }

    private void Show(ItemWork itemWork, ItemWorkTexts texts)
    {
        m_IsNewImage.SetActive(itemWork.isNew);
        m_TextItemCount.Content = texts.itemCount;
        m_TextItemCount.Color = itemWork.isFull ? m_ColorFull : m_ColorNormal;
        ItemUtilities.SetOrbSlots(m_ImageSlot, itemWork.orbSlot);
        m_Picture.Show(texts.picture, m_ImageIcon);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, itemWork.iconType);
        m_EquipmentFrameSetting.Setup(itemWork);
        // An item of which nothing is left stays in view at half brightness: a count of 0 gives
        // 0.5, a count of 1 gives 1.
        m_Colors.SetBrightness(itemWork.count > 0 ? 1 : 0.5f);
    }
}
