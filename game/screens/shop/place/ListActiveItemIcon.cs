using App.UI;
using Engine;

namespace App.Sequence.ItemShop;

/// <summary>An icon of the grid; a touch asks how many of it.</summary>
public sealed class ListActiveItemIcon : ListActiveItemBase
{
    [Authored] private Text m_TextItemCount = null!;
    [Authored] private Color m_ColorNormal;

    /// <summary>There is no room for more.</summary>
    [Authored] private Color m_ColorFull;

    protected override void Show()
    {
        m_TextItemCount.Content = TextTag.Replace(m_TextItemCount, ItemUtilities.GetCountText(shopWork.ownedCount));
        m_TextItemCount.Color = shopWork.itemWork.isFull ? m_ColorFull : m_ColorNormal;
    }
}
