/*
 * Draws one slot of the equipment screen from what the model says of it. Group, kind and index
 * name the slot; Setup then asks the model for the item there and whether the slot can be used,
 * and switches the parts of the icon accordingly. The item is kept, so that View can read it for
 * dragging, long taps and the search for a free slot. Nothing here follows the model by itself:
 * after a change, Setup has to run again.
 */
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.EquipmentCustomization;

/// <summary>A slot: what is worn there, a hint of what could be, or a cross where nothing can.</summary>
public sealed class SlotIcon : Component, IItemIcon
{
    /// <summary>
    /// Group, kind and index together are the slot. The authored ones hold until the slot is
    /// assigned, as View.OpenSelector does for the icons of its panel.
    /// </summary>
    [Authored] private EquipmentGroup m_Group;
    [Authored] private EquipmentKind m_Kind;
    [Authored] private int m_Index;
    [Authored] private GameObject m_EmptyIcon = null!;
    [Authored] private GameObject m_FreeIcon = null!;
    [Authored] private Image m_ImageKind = null!;
    [Authored] private SpriteSetting m_KindSpriteSetting = null!;
    [Authored] private GameObject m_ItemIcon = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private GameObject m_Cursor = null!;
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    private LoadedPicture m_Picture = null!;

    public Slot slot
    {
        get => new(m_Group, m_Kind, m_Index);
        set => (m_Group, m_Kind, m_Index) = value;
    }

    public ItemWork? itemWork { get; private set; }

    /// <summary>It has the frame.</summary>
    public bool isSelected { set => m_Cursor.SetActive(value); }

    public void Setup(Model model)
    {
        itemWork = model.Get(slot);
        bool isUsable = model.IsUsable(slot);
        // The cross depends on usability alone; the hint needs a slot that is both usable and
        // empty.
        m_EmptyIcon.SetActive(!isUsable);
        m_FreeIcon.SetActive(isUsable && itemWork is null);
        m_ItemIcon.SetActive(itemWork is not null);
        m_KindSpriteSetting.SetSprite(m_ImageKind, (int)m_Kind);
        m_Picture.Show(itemWork?.textureName ?? "");
        // Name, holes and background can only be read from an item, so for an empty slot they stay
        // as they last were.
        if (itemWork is not null)
        {
            m_TextName.Content = TextTag.Replace(m_TextName, itemWork.name);
            ItemUtilities.SetOrbSlots(m_ImageSlot, itemWork.orbSlot);
            m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, itemWork.iconType);
        }
    }

    public void SetDraggingMode(bool enable) => m_CanvasGroup.Alpha = enable ? 0.5f : 1;

    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
}
