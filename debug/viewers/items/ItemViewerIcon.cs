/*
 * Shows an item's picture and parameter text in a grid cell; the cast means that the list must
 * hold nothing but Item entries.
 */
using App.UI;
using Engine;

namespace App.Sequence.Viewer.ItemViewer;

/// <summary>An item in the grid.</summary>
public sealed class ItemViewerIcon : EntryCell
{
    [Authored] private ItemPicture m_ItemPicture = null!;
    [Authored] private Text m_TextDescription = null!;

    protected override void Show(Entry entry)
    {
        Item item = (Item)entry;
        m_ItemPicture.Setup(item.work);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item.work.parameter);
    }
}
