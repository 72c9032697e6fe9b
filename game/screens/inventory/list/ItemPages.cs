/*
 * Lays the entries of an InventoryList out on pages of twelve and keeps track of the page in the
 * middle. Setup takes the list and has to come before whatever asks for pageCount. From then on
 * scrolling picks the page, asks the list for the block with the page's first entry and notes its
 * entries as seen. When a block arrives, the list's onOrdered has the pages drawn again through
 * ShowPage. Touches on the cells go out through onClick and onLongTap, while drags are handed to
 * the scroll rect.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.Inventory;

/// <summary>Items on pages that can be turned. They can be touched and dragged away, and one can have a frame around it.</summary>
public sealed class ItemPages : Component
{
    [Authored] private DragPageScrollRect m_DragPageScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private GameObject m_ButtonPagePrev = null!;
    [Authored] private GameObject m_ButtonPageNext = null!;
    [Authored] private Text m_TextPage = null!;
    [Authored] private GameObject m_ListEmpty = null!;
    [Authored] private Transform? m_TransformCursor;
    [Authored] private ItemIcon.DisplayType m_DisplayType;
    [Authored] private bool m_IsDisplayEquipment;

    private InventoryList m_List = null!;
    private int m_SeenPage;
    private int m_MarkedItemId;

    /// <summary>Hears which cell was touched, as the next one does.</summary>
    public Action<GameObject>? onClick { private get; set; }

    public Action<GameObject>? onLongTap { private get; set; }

    public Action<int>? onPageChanged { private get; set; }

    /// <summary>
    /// ShowPage steps by this number but fills as many cells as the page has, so a page needs just
    /// twelve: with fewer, entries would be left out, with more, some would stand on two pages.
    /// </summary>
    public int itemCountInPage => 12;

    /// <summary>
    /// Rounds up: 25 entries give (25 + 11) / 12 = 3 pages, and no entries give 11 / 12 = 0.
    /// </summary>
    private int pageCount => (m_List.contents.Count + itemCountInPage - 1) / itemCountInPage;

    /// <summary>Shows a list from a page on.</summary>
    /// <param name="list">What there is.</param>
    /// <param name="page">Where to begin.</param>
    /// <param name="markedItemId">The item with the frame; 0 for none.</param>
    public void Setup(InventoryList list, int page, int markedItemId = 0)
    {
        m_MarkedItemId = markedItemId;
        m_List = list;
        // Hands the marked item on, since Refresh without it would drop the frame. This only
        // redraws: the number of pages is settled in Setup, so the list must know its total by
        // then.
        m_List.onOrdered = () => Refresh(m_MarkedItemId);
        // Without entries pageCount - 1 is -1, and Math.Clamp throws when the upper bound lies
        // below the lower one; hence the inner Max.
        m_SeenPage = Math.Clamp(page, 0, Math.Max(pageCount - 1, 0));
        m_ListEmpty.SetActive(pageCount == 0);
        m_WrapContent.GameObject.SetActive(pageCount > 0);
        m_ButtonPagePrev.SetActive(pageCount > 1);
        m_ButtonPageNext.SetActive(pageCount > 1);
        m_DragPageScrollRect.RefreshPage(m_SeenPage, pageCount);
        HideCursor();
        m_WrapContent.Show<ListPage>(pageCount, ShowPage);
        See();
    }

    /// <summary>Shows what has changed, with the frame around another item.</summary>
    /// <param name="markedItemId">0 for none.</param>
    public void Refresh(int markedItemId = 0)
    {
        m_MarkedItemId = markedItemId;
        // ShowPage only turns the cursor on, so it is hidden first; otherwise the frame would stay
        // when the marked item is no longer shown.
        HideCursor();
        m_WrapContent.Refresh();
    }

    public void OnClickPagePrev() => m_DragPageScrollRect.MovePage(-1);

    public void OnClickPageNext() => m_DragPageScrollRect.MovePage(1);

    public void OnPageChanged(int page)
    {
        m_TextPage.Content = pageCount > 1 ? string.Create(CultureInfo.InvariantCulture, $"{page + 1}/{pageCount}") : "";
        onPageChanged.Call(page);
    }

    /// <summary>Another page is in the middle now.</summary>
    public void OnScrollValueChanged(Vector2 position)
    {
        // With 5 pages, 0.6 gives 0.6 * 4 = 2.4, so page 2. Without pages the factor is -1 and the
        // result can be -1, which the check below drops.
        int page = (int)MathF.Round(float.Clamp(position.X, 0, 1) * (pageCount - 1));
        if (page != m_SeenPage && page >= 0)
        {
            m_SeenPage = page;
            // See runs at once if the block was asked for before, else when it has come. It reads
            // m_SeenPage only then, so it notes the page that is in the middle by that time.
            m_List.ConnectInventory(page * itemCountInPage, See);
        }
    }

    /// <summary>The pages are there: what happens on their cells comes here.</summary>
    public void OnInitializeItemList(List<RectTransform> pages)
    {
        foreach (RectTransform page in pages)
        {
            foreach (TouchReceiver touches in page.GameObject.GetComponentsInChildren<TouchReceiver>(true))
            {
                // The handler is looked up at the touch, so one that is set after the cells were
                // made is heard too.
                touches.onClick.AddListener(cell => onClick.Call(cell));
                touches.onBeginLongTap.AddListener(cell => onLongTap.Call(cell));
                touches.onBeginDrag.AddListener(m_DragPageScrollRect.OnBeginDrag);
                touches.onDrag.AddListener(m_DragPageScrollRect.OnDrag);
                touches.onEndDrag.AddListener(m_DragPageScrollRect.OnEndDrag);
            }
        }

        m_TransformCursor?.SetAsLastSibling();
    }

    protected override void OnCreate()
    {
        m_WrapContent.Enabled = false;
        m_ListEmpty.SetActive(false);
    }

    private void See() => m_List.AddNewItems(m_SeenPage * itemCountInPage, itemCountInPage);

    private void HideCursor() => m_TransformCursor?.GameObject.SetActive(false);

    private void ShowPage(ListPage page, int number)
    {
        for (int i = 0; i < page.listItemCount; i++)
        {
            int index = (number * itemCountInPage) + i;
            ListItem cell = page.GetListItem<ListItem>(i)!;
            bool isFilled = index < m_List.contents.Count;
            cell.active!.SetActive(isFilled);
            cell.deactive!.SetActive(!isFilled);
            if (isFilled)
            {
                ItemIconContent content = m_List.contents[index];
                cell.active.GetComponent<ItemIcon>()!.Setup(content, m_DisplayType, m_IsDisplayEquipment);
                if (m_MarkedItemId != 0 && content.EqualItemId(m_MarkedItemId) && m_TransformCursor is { } cursor)
                {
                    cursor.GameObject.SetActive(true);
                    cursor.Position = cell.Transform.Position;
                }
            }
        }
    }
}
