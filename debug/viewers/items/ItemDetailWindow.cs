/*
 * Fills the texts and the picture of the detail window from one item. Setup writes each field
 * anew, so the window can be used again for the next item; shops and drips are turned into text by
 * a helper each, and an empty list shows a fixed word instead.
 */
using System.Linq;
using System.Text;
using App.Data;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.Viewer.ItemViewer;

/// <summary>Tells all about an item, and where it can be had.</summary>
public sealed class ItemDetailWindow : Component
{
    private const string None = "無し";

    [Authored] private ItemPicture m_ItemPicture = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextShop = null!;
    [Authored] private Text m_TextMonsterDrip = null!;
    [Authored] private Text m_TextItemDrip = null!;

    public void Setup(Item item)
    {
        m_ItemPicture.Setup(item.work);
        m_TextName.Content = TextTag.Replace(m_TextName, item.work.name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item.work.description);
        m_TextShop.Content = item.seilingShops.Length == 0 ? None : GetShops(item.seilingShops);
        m_TextMonsterDrip.Content = TextTag.Replace(m_TextMonsterDrip, GetDrips(item.monsterDrips, item.id));
        m_TextItemDrip.Content = TextTag.Replace(m_TextItemDrip, GetDrips(item.itemDrips, item.id));
    }

    /// <summary>Two in a line.</summary>
    private static string GetShops(ShopPlace[] shops)
    {
        StringBuilder text = new();
        for (int i = 0; i < shops.Length; i++)
        {
            // No separator before the first, a wide space before each odd index and a new line
            // before each even one: three shops give two in the first line and one in the second.
            text.Append(i == 0 ? "" : i % 2 == 1 ? "　" : "\n");
            if (Database.instance?.GetBlockPlaceData(shops[i].placeFunction) is { } place)
            {
                text.Append($"Lv.{shops[i].placeLv}{WorkText.Get(place.nameTextId)}");
            }
        }

        return text.ToString();
    }

    private static string GetDrips(DripWork[] drips, int itemId) => drips.Length == 0 ? None : string.Join('\n', drips.Select(drip =>
    {
        // Can't be null here, as CreateList keeps only drips in which the same search found this
        // item.
        DripWork.AvailableItem product = Item.FindProduct(drip, itemId)!;
        // Share of the total weight in whole percent, cut off and not rounded: 1 of 3 gives 33.
        // Empty slots weigh nothing.
        int share = product.weight * 100 / drip.availableItem.Sum(static other => other?.weight ?? 0);
        return $"{TextTag.RemoveWordWrapTags(drip.name)}<color=#FFC1BAFF>{share}%</color>({product.itemValue})";
    }));
}
