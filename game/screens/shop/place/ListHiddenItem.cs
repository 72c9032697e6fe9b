using App.UI;
using Engine;

namespace App.Sequence.ItemShop;

/// <summary>Something that the shop will have on its next level.</summary>
public sealed class ListHiddenItem : Component
{
    [Authored] private ItemPicture m_ItemPicture = null!;

    /// <summary>An icon has no room for it.</summary>
    [Authored] private Text? m_TextMessage;

    public void Setup(ShopWork shopWork)
    {
        m_ItemPicture.Setup(shopWork.itemWork);
        m_TextMessage?.Content = TextTag.Replace(m_TextMessage, shopWork.hiddenMessage);
    }
}
