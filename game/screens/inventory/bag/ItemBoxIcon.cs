using App.Work;
using Engine;

namespace App.Sequence.ItemBox;

/// <summary>An item as a cell of the bag's grid.</summary>
public sealed class ItemBoxIcon : BagIcon
{
    [Authored] private Text m_TextName = null!;

    protected override void ShowTexts(ItemWork itemWork, ItemWorkTexts texts) => m_TextName.Content = texts.GetGridIconName(m_TextName);
}
