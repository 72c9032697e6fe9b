/*
 * Fills a scrolling page with product rows and, if wanted, title rows between them. Initialize
 * must run first, since it builds four row pools that share the scroll content as their parent.
 * Setup then stores the title choice, fills the list and resets the scroll position, while Refresh
 * fills it again with the stored choice. A fill hides the rows of all pools and takes them anew in
 * the order of the products.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace App.Sequence.PurchaseShop;

/// <summary>A page with products, and titles between what is sold only for a time and what always is.</summary>
public sealed class ItemListLayer : Layer
{
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private GameObject m_ListEmpty = null!;
    [Authored] private GameObject m_ListItemNormalItemPrefab = null!;
    [Authored] private GameObject m_ListItemNormalTitlePrefab = null!;
    [Authored] private GameObject m_ListItemSpecialItemPrefab = null!;
    [Authored] private GameObject m_ListItemSpecialTitlePrefab = null!;

    private RowPool<ListProduct> m_NormalItems = null!;
    private RowPool<ListProduct> m_SpecialItems = null!;
    private RowPool<ListTitle> m_NormalTitles = null!;
    private RowPool<ListTitle> m_SpecialTitles = null!;
    private bool m_IsShowTitle;
    private Action<BaseProduct>? m_OnClickBuy;
    private Action<BaseProduct>? m_OnBeginLongTap;

    public void Initialize(Action<BaseProduct> onClickBuy, Action<BaseProduct> onBeginLongTap)
    {
        (m_OnClickBuy, m_OnBeginLongTap) = (onClickBuy, onBeginLongTap);
        Transform content = m_ScrollRect.Content!;
        m_NormalItems = new RowPool<ListProduct>(m_ListItemNormalItemPrefab, content);
        m_SpecialItems = new RowPool<ListProduct>(m_ListItemSpecialItemPrefab, content);
        m_NormalTitles = new RowPool<ListTitle>(m_ListItemNormalTitlePrefab, content);
        m_SpecialTitles = new RowPool<ListTitle>(m_ListItemSpecialTitlePrefab, content);
    }

    public void Setup(IReadOnlyList<BaseProduct> products, bool isShowTitle)
    {
        // Has to be stored before Refresh, which reads it and has no parameter for it.
        m_IsShowTitle = isShowTitle;
        Refresh(products);
        m_ScrollRect.VerticalNormalizedPosition = 1;
    }

    /// <summary>The list stays where it was scrolled to.</summary>
    public void Refresh(IReadOnlyList<BaseProduct> products)
    {
        m_ListEmpty.SetActive(products.Count == 0);
        // All pools are emptied before a row is taken. Take moves its row behind its siblings, so
        // rows from different pools end up in the order of the calls below.
        m_NormalItems.Clear();
        m_SpecialItems.Clear();
        m_NormalTitles.Clear();
        m_SpecialTitles.Clear();
        for (int i = 0; i < products.Count; i++)
        {
            BaseProduct product = products[i];
            // A title starts each run of equal isSpecial: special, special, normal gives titles
            // before index 0 and index 2. It takes its text and period from the first product of
            // the run.
            if (m_IsShowTitle && (i == 0 || products[i - 1].isSpecial != product.isSpecial))
            {
                (product.isSpecial ? m_SpecialTitles : m_NormalTitles).Take().Setup(product.title, product.period);
            }

            (product.isSpecial ? m_SpecialItems : m_NormalItems).Take().Setup(product, m_ScrollRect, m_OnClickBuy, m_OnBeginLongTap);
        }
    }
}
