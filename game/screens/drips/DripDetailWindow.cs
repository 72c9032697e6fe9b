/*
 * Fills and opens a window about one drip. If the drip stands for an item, Setup creates that item
 * to read its details; otherwise item is null, and the texts, attributes and orb slots fall back
 * to the drip's own description, to nothing or to 0. The window can be set up again for another
 * drip.
 */
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.Drips;

/// <summary>Tells all about a drip.</summary>
public sealed class DripDetailWindow : KeptWindow
{
    [Authored] private Image m_IconBackground = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Image m_ImageOrbSlot = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private GameObject m_RootParameter = null!;
    [Authored] private Text m_TextParameter = null!;
    [Authored] private AttributeIconList m_AttributeIconList = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private DripSummaryCard m_Rates = null!;

    private LoadedPicture? m_Picture;

    public void Setup(DripWork work)
    {
        GameObject.SetActive(true);
        ItemWork? item = work is ItemDripWork drip ? ItemFactory.CreateItemWork(drip.itemId) : null;
        m_TextName.Content = TextTag.Replace(m_TextName, work.name);
        // The item's description goes first; the drip's own is used when there is no item or the
        // item has none.
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item?.description ?? work.description);
        // The pattern fails for a missing item as well as for an empty parameter, so both hide the
        // block.
        m_RootParameter.SetActive(item is { parameter.Length: > 0 });
        m_TextParameter.Content = TextTag.Replace(m_TextParameter, item?.parameter ?? "");
        // Other items pass null, just as a drip without an item does.
        m_AttributeIconList.Setup(item is not null && ItemUtilities.IsMainEquipment(item.kind1) ? item : null);
        ItemUtilities.SetOrbSlots(m_ImageOrbSlot, item?.orbSlot ?? 0);
        if (item is not null)
        {
            m_ItemIconSpriteSettingBackground.SetSprite(m_IconBackground, item.iconType);
        }

        // Made on the first call and kept, so later calls only change the texture.
        m_Picture ??= Owns(DripIcon.CreatePicture(work, m_RawImageIcon));
        m_Picture.Show(work.textureName, m_ImageIcon);
        m_Rates.Setup(work);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        Open(OnClickClose);
    }

    public void OnClickClose() => Decide(null);
}
