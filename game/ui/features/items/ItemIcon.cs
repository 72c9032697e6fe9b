/*
 * Draws one cell of an item list from an ItemIconContent, which it polls. Setup only stores its
 * arguments and marks the cell dirty; the next OnUpdate clears the dirty flags of cell and content
 * and lets Show write the pictures, texts and equipment mark. Whether the item can be chosen is
 * asked anew at every update, apart from the dirty flags, and changes the brightness only when the
 * answer differs from the last one. OnCreate has to run before SetActiveMode or an update, since
 * it makes the colours and the picture that they use.
 */
using System.Globalization;
using App.General;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>An item that the player owns, as a cell of a list. It draws itself anew only when its content has changed.</summary>
public sealed class ItemIcon : Component, IItemIcon
{
    /// <summary>
    /// Equals the #C44A39FF that PocketIcon writes for an empty count: 0.769 × 255 is about 196, or
    /// C4. Change both to keep them alike.
    /// </summary>
    private static readonly Color ColorFull = new(0.769f, 0.29f, 0.224f);

    [Authored] private GameObject m_IsEquipment = null!;
    [Authored] private GameObject m_IsNew = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageEquipmentIcon = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private GameObject m_Veil = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private SpriteSetting m_SpriteSettingEquipmentIcon = null!;
    [Authored] private CanvasGroup m_CanvasGroup = null!;

    private GraphicColors m_Colors = null!;
    private LoadedPicture m_Picture = null!;
    /// <summary>
    /// Read from the text in OnCreate, before ShowDescription first overwrites that colour.
    /// </summary>
    private Color m_ColorNormal;
    private ItemIconContent? m_Content;
    /// <summary>
    /// The name last given to m_Picture. It starts empty, which fits the image that OnCreate turns
    /// off.
    /// </summary>
    private string m_TextureName = "";
    private DisplayType m_DisplayType;
    private bool m_IsActive = true;
    /// <summary>
    /// Starts true, so that the first update draws the cell even without a call to Setup.
    /// </summary>
    private bool m_IsDirty = true;
    private bool m_IsDisplayEquipment;

    /// <summary>What stands below the name.</summary>
    public enum DisplayType
    {
        None,
        Efficacy,

        /// <summary>How many the player has, in another colour when there is no room for more.</summary>
        LimitCount,
    }

    public ItemWork? itemWork => m_Content?.itemWork;

    /// <param name="content">None for an empty cell.</param>
    /// <param name="displayType">What stands below the name.</param>
    /// <param name="isDisplayEquipment">Marks what is worn or in a pocket.</param>
    public void Setup(ItemIconContent? content, DisplayType displayType, bool isDisplayEquipment)
    {
        m_Content = content;
        m_DisplayType = displayType;
        m_IsDisplayEquipment = isDisplayEquipment;
        // Needed besides the content's own flag: content that was drawn before has isDirty false,
        // yet is new to this cell.
        m_IsDirty = true;
    }

    /// <summary>Faint when it can't be chosen.</summary>
    public void SetActiveMode(bool enable) => m_Colors.SetBrightness(enable ? 1 : 0.5f);

    /// <summary>Pale while its item is being dragged.</summary>
    public void SetDraggingMode(bool enable) => SetGraphicColor(enable ? 0.5f : 1);

    /// <summary>
    /// Works on the whole cell through its CanvasGroup, apart from the brightness that
    /// SetActiveMode sets, so ending a drag leaves a dimmed cell dim.
    /// </summary>
    public void SetGraphicColor(float ratio) => m_CanvasGroup.Alpha = ratio;

    /// <summary>Where the pieces are: in the bag, worn, in a pocket.</summary>
    public void SetItemCount(ItemWork itemWork) =>
        m_TextDescription.Content = string.Create(CultureInfo.InvariantCulture, $"{itemWork.bagCount}/{itemWork.equipmentCount}/{itemWork.pocketCount}");

    protected override void OnCreate()
    {
        m_Colors = new GraphicColors([m_ImageBackground, m_RawImageIcon], m_Veil);
        m_ColorNormal = m_TextDescription.Color;
        m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
        m_RawImageIcon.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (m_IsDirty || m_Content is { isDirty: true })
        {
            m_IsDirty = false;
            if (m_Content is not null)
            {
                // Taken back by whichever cell draws first, so two cells that share one content
                // would not both see a change.
                m_Content.isDirty = false;
            }

            Show(itemWork);
        }

        bool isActive = m_Content?.isActive ?? true;
        if (isActive != m_IsActive)
        {
            m_IsActive = isActive;
            SetActiveMode(isActive);
        }
    }

    private void Show(ItemWork? item)
    {
        m_IsNew.SetActive(item is { isNew: true });
        ItemUtilities.SetOrbSlots(m_ImageSlot, item?.orbSlot ?? 0);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, item?.iconType ?? IconType.None);
        m_TextName.Content = TextTag.Replace(m_TextName, item?.name ?? "");
        ShowDescription(item);
        ShowEquipment(item);
        string textureName = item?.textureName ?? "";
        // A redraw for a new count or mark keeps the picture. Calling Show again would give back
        // the handle and blank the image until the texture has come.
        if (textureName != m_TextureName)
        {
            m_TextureName = textureName;
            m_Picture.Show(textureName);
        }
    }

    private void ShowDescription(ItemWork? item)
    {
        bool isCount = m_DisplayType == DisplayType.LimitCount;
        // With a limit of 20, a count of 20 takes ColorFull and 19 the normal colour. Both cases
        // set it, as the cell is used again for other items.
        m_TextDescription.Color = isCount && item is not null && item.count == item.limitCount ? ColorFull : m_ColorNormal;
        string description = item is null || m_DisplayType == DisplayType.None ? "" : isCount ? ItemUtilities.GetCountText(item.count) : item.parameter;
        // SetItemCount writes to this same text, so its words last only until the next redraw.
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, description);
    }

    private void ShowEquipment(ItemWork? item)
    {
        bool isEquipped = item is { equipmentCount: > 0 };
        // Worn pieces win over those in pockets: 1 worn and 3 in pockets gives 1 with sprite 0,
        // none worn and 3 in pockets gives 3 with sprite 1. A count of 0 hides the mark.
        int count = !m_IsDisplayEquipment || item is null ? 0 : isEquipped ? item.equipmentCount : item.pocketCount;
        m_IsEquipment.SetActive(count > 0);
        if (count > 0)
        {
            m_SpriteSettingEquipmentIcon.SetSprite(m_ImageEquipmentIcon, isEquipped ? 0 : 1);
            m_TextCount.Content = count.ToString(CultureInfo.InvariantCulture);
        }
    }
}
