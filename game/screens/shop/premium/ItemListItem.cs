using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.PurchaseShop;

/// <summary>One item of a set, and how many pieces of it.</summary>
public sealed class ItemListItem : Component
{
    [Authored] private ItemPicture m_ItemPicture = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextValue = null!;
    [Authored] private GameObject m_TextOverCount = null!;

    /// <param name="itemWork">Its bag count is the pieces in the set.</param>
    /// <param name="isOverCount">The player would have too many.</param>
    public void Setup(ItemWork itemWork, bool isOverCount)
    {
        m_ItemPicture.Setup(itemWork);
        m_TextName.Content = TextTag.Replace(m_TextName, itemWork.name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, itemWork.parameter.Length > 0 ? itemWork.parameter : itemWork.description);
        m_TextValue.Content = ItemUtilities.GetCountText(itemWork.bagCount);
        m_TextOverCount.SetActive(isOverCount);
    }
}
