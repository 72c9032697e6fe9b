/*
 * Spreads a list of skins over pages of equal size and moves a single frame onto the skin in use.
 * Setup takes the list and sizes the pager; OnInitializeItemList wires the cells' touches, and
 * OnInitializeItem fills a page by turning page and cell number into an index of the list. The
 * frame is placed either while a page is filled, if onSkinEquipped says yes, or after a tap that
 * onSkinSelected accepts. A page filled while onSkinEquipped is unset gets no frame.
 */
using System;
using System.Collections.Generic;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>Skins on pages that can be turned, with a frame around the one in use.</summary>
public sealed class SkinScrollList : Component
{
    [Authored] private DragPageScrollRect m_DragPageScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private GameObject m_ButtonPagePrev = null!;
    [Authored] private GameObject m_ButtonPageNext = null!;
    [Authored] private Transform m_TransformCursor = null!;
    /// <summary>
    /// Has to be above 0, since pageCount divides by it.
    /// </summary>
    [Authored] private int m_ItemCountInPage;

    private Func<SkinWork, bool>? m_OnSkinEquipped;
    private Func<SkinWork, bool>? m_OnSkinSelected;
    private List<SkinWork>? m_CurrentList;

    /// <summary>Says whether a skin is the one in use.</summary>
    public Func<SkinWork, bool>? onSkinEquipped { set => m_OnSkinEquipped = value; }

    /// <summary>Hears of a tap; says whether the skin is taken.</summary>
    public Func<SkinWork, bool>? onSkinSelected { set => m_OnSkinSelected = value; }

    /// <summary>
    /// Rounds up, so a last page that is partly filled counts: with 6 to a page, 12 skins make 2
    /// pages and 13 make 3. An empty list has 0.
    /// </summary>
    private int pageCount => m_CurrentList is null ? 0 : (m_CurrentList.Count + m_ItemCountInPage - 1) / m_ItemCountInPage;

    public void Setup(List<SkinWork>? skinWorkList)
    {
        GameObject.SetActive(true);
        // Hidden until a page with the skin in use is filled; otherwise the frame would stay where
        // the former list had it.
        m_TransformCursor.GameObject.SetActive(false);
        m_CurrentList = skinWorkList;
        if (skinWorkList is not null)
        {
            // Stays on the current page where the new list still has it: from page 4, a list of 2
            // pages leads to page 1, the last. The inner Max keeps the upper bound at 0 for an
            // empty list, as Clamp throws when it lies below the lower one.
            m_DragPageScrollRect.RefreshPage(Math.Clamp(m_DragPageScrollRect.currentPageNumber, 0, Math.Max(pageCount - 1, 0)), pageCount);
            m_WrapContent.Resize(pageCount);
            m_WrapContent.Enabled = true;
            m_ButtonPagePrev.SetActive(pageCount > 1);
            m_ButtonPageNext.SetActive(pageCount > 1);
        }
    }

    public void Teardown() => GameObject.SetActive(false);

    public void OnClickPagePrev() => m_DragPageScrollRect.MovePage(-1);

    public void OnClickPageNext() => m_DragPageScrollRect.MovePage(1);

    /// <summary>The pages are there: what happens on their cells comes here.</summary>
    public void OnInitializeItemList(List<RectTransform> itemList)
    {
        foreach (RectTransform item in itemList)
        {
            ListPage? page = item.GetComponent<ListPage>();
            for (int i = 0; i < (page?.listItemCount ?? 0); i++)
            {
                if (page!.GetListItem<ListItem>(i)?.GetComponent<TouchReceiver>() is { } touches)
                {
                    touches.onClick.AddListener(OnClickIcon);
                    // The cell receives the drag, so it is handed on to the pager; a swipe that
                    // begins on an icon still turns the page.
                    touches.onBeginDrag.AddListener(m_DragPageScrollRect.OnBeginDrag);
                    touches.onDrag.AddListener(m_DragPageScrollRect.OnDrag);
                    touches.onEndDrag.AddListener(m_DragPageScrollRect.OnEndDrag);
                }
            }
        }

        m_TransformCursor.SetAsLastSibling();
    }

    /// <summary>A page comes into view.</summary>
    public void OnInitializeItem(RectTransform item, int wrapIndex, int realIndex)
    {
        int pageNumber = m_DragPageScrollRect.NormalizePageNumber(realIndex);
        if (m_CurrentList is null || pageNumber >= pageCount || item.GetComponent<ListPage>() is not { } page)
        {
            return;
        }

        // The frame isn't for what hides beyond the ends; nor, where pages come round, for what a single one shows beside itself.
        bool isTrue = item.GameObject.IsActive && (realIndex == pageNumber || pageCount > 1);
        for (int i = 0; i < Math.Min(m_ItemCountInPage, page.listItemCount); i++)
        {
            // With 6 to a page, cell 3 of page 2 is skin 15. Cells past the end of the list get
            // null and show their empty look.
            int index = (pageNumber * m_ItemCountInPage) + i;
            if (page.GetListItem<ListItem>(i) is { } slot)
            {
                Show(slot, index < m_CurrentList.Count ? m_CurrentList[index] : null, isTrue);
            }
        }
    }

    /// <summary>
    /// Stays off until Setup brings a list to fill the pages from.
    /// </summary>
    protected override void OnCreate() => m_WrapContent.Enabled = false;

    private void Show(ListItem slot, SkinWork? skin, bool mayHaveCursor)
    {
        slot.active?.SetActive(skin is not null);
        slot.deactive?.SetActive(skin is null);
        if (skin is not null)
        {
            slot.GameObject.GetComponentInChildren<ISkinIcon>()?.Setup(skin);
            if (mayHaveCursor && m_OnSkinEquipped?.Invoke(skin) == true)
            {
                ShowCursor(slot.Transform);
            }
        }
    }

    private void OnClickIcon(GameObject target)
    {
        // An empty cell may still hold an icon without a skin, and a refused skin leaves the frame
        // where it is.
        if (target.GetComponentInChildren<ISkinIcon>()?.skinWork is { } skin && m_OnSkinSelected?.Invoke(skin) == true)
        {
            ShowCursor(target.Transform);
        }
    }

    private void ShowCursor(Transform icon)
    {
        m_TransformCursor.GameObject.SetActive(true);
        m_TransformCursor.Position = icon.Position;
    }
}
