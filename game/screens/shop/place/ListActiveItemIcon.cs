using App.UI;
using App.Work;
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
        ItemWork item = shopWork.itemWork;
        m_TextItemCount.Content = TextTag.Replace(m_TextItemCount, ItemUtilities.GetCountText(item.bagCount));
        m_TextItemCount.Color = item.isFull ? m_ColorFull : m_ColorNormal;
    }
}
