using App.UI;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.ItemShop;

/// <summary>Base of the rows and icons of what can be bought or sold.</summary>
public abstract class ListActiveItemBase : Component
{
    [Authored] private TouchReceiver m_BackGroundTouchReceiver = null!;
    [Authored] private GameObject m_IsNewImage = null!;
    [Authored] private ItemPicture m_ItemPicture = null!;
    [Authored] private EquipmentFrameSetting m_EquipmentFrameSetting = new();
    [Authored] private Text m_TextName = null!;
    [Authored] private TweenAnimation m_ShowAnimation = null!;

    protected ShopWork shopWork { get; private set; } = null!;

    protected ScrollList list { get; private set; } = null!;

    /// <param name="shopWork">What it shows.</param>
    /// <param name="list">Where it stands.</param>
    /// <param name="isLate">The player has been looking at its empty place.</param>
    public void Setup(ShopWork shopWork, ScrollList list, bool isLate)
    {
        bool isOther = shopWork != this.shopWork;
        (this.shopWork, this.list) = (shopWork, list);
        m_BackGroundTouchReceiver.PassDragsTo(list.scrollRect);
        m_IsNewImage.SetActive(shopWork.itemWork.isNew);
        m_ItemPicture.Setup(shopWork.itemWork);
        m_EquipmentFrameSetting.Setup(shopWork.itemWork);
        m_TextName.Content = TextTag.Replace(m_TextName, shopWork.itemWork.name);
        Show();
        if (isLate)
        {
            m_ShowAnimation.Begin(false);
        }
        else if (isOther)
        {
            m_ShowAnimation.Skip();
        }
    }

    public void OnClick() => list.OnClickActiveItem(shopWork);

    public void OnLongClick() => list.OnLongClickActiveItem(shopWork);

    /// <summary>Shows what only this look has.</summary>
    protected abstract void Show();
}
