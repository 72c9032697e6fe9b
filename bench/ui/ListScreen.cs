/*
 * Runs a recycled list whose icons can be dragged. OnInitializeItemList wires the cells of the
 * rows, and OnInitializeItem numbers a row's cells for the place it is to show. OnBeginDrag
 * chooses between the list and the drag view by the finger's direction, and the later drag events
 * follow that choice. RecyclingLists reads the two counters to check that rows came and to leave
 * out the memory of their texts.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Graphics.UI;

namespace Bench;

/// <summary>A bag of icons that can be dragged out of a list, or along it to scroll.</summary>
internal sealed class ListScreen : Component, DragAndDropView.IDroppedObject
{
    [Authored] private ScrollRect m_List = null!;
    [Authored] private WrapContent m_Content = null!;
    [Authored] private DragAndDropView m_View = null!;

    /// <summary>
    /// Decided when a drag begins and kept to its end, so that whichever got the start also gets
    /// the moves and the end.
    /// </summary>
    private bool m_IsPickedUp;

    public ScrollRect List => m_List;

    public WrapContent Content => m_Content;

    /// <summary>Taken by the texts of what was newly shown.</summary>
    public long TextBytes { get; private set; }

    public int ShownRows { get; private set; }

    public bool BeginDragging(out int index, GameObject go, PointerEventData eventData)
    {
        index = 0;
        return true;
    }

    public void Dragging(GameObject go, PointerEventData eventData)
    {
    }

    public DragAndDropView.DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData) =>
        DragAndDropView.DroppedResult.None;

    /// <summary>
    /// Listeners are added, not replaced, so a row that came twice would handle each touch twice.
    /// Hidden cells are wired as well.
    /// </summary>
    public void OnInitializeItemList(List<RectTransform> rows)
    {
        foreach (RectTransform row in rows)
        {
            foreach (TouchReceiver cell in row.GameObject.GetComponentsInChildren<TouchReceiver>(includeInactive: true))
            {
                // A touch stops a list that still glides.
                cell.onInitializePotentialDrag.AddListener((_, eventData) => m_List.OnInitializePotentialDrag(eventData));
                cell.onBeginDrag.AddListener(OnBeginDrag);
                cell.onDrag.AddListener(OnDrag);
                cell.onEndDrag.AddListener(OnEndDrag);
            }
        }
    }

    public void OnInitializeItem(RectTransform item, int wrapIndex, int realIndex)
    {
        ShownRows++;
        ListPage row = item.GetComponent<ListPage>()!;
        for (int i = 0; i < row.listItemCount; i++)
        {
            Text count = row.GetListItem<ListItem>(i)!.active!.GetComponentInChildren<Text>(includeInactive: true)!;
            // Counts only the making of the string, not what the Text does with it; that cost
            // stays in the list's figure.
            long before = GC.GetAllocatedBytesForCurrentThread();
            // With four cells, row 2,500 reads 10000 to 10003.
            string text = ((realIndex * row.listItemCount) + i).ToString(CultureInfo.InvariantCulture);
            TextBytes += GC.GetAllocatedBytesForCurrentThread() - before;
            count.Content = text;
        }
    }

    private void OnBeginDrag(GameObject go, PointerEventData eventData)
    {
        Vector2 way = Vector2.Abs(eventData.Position - eventData.PressPosition);
        // In a vertical list a move of (20, 5) picks the icon up and (5, 20) scrolls; a horizontal
        // list swaps the two. A tie such as (10, 10) scrolls.
        m_IsPickedUp = m_List.Vertical ? way.X > way.Y : way.Y > way.X;
        if (m_IsPickedUp)
        {
            m_View.OnBeginDragIcon(go, eventData);
        }
        else
        {
            m_List.OnBeginDrag(eventData);
        }
    }

    private void OnDrag(GameObject go, PointerEventData eventData)
    {
        if (m_IsPickedUp)
        {
            m_View.OnDragIcon(go, eventData);
        }
        else
        {
            m_List.OnDrag(eventData);
        }
    }

    private void OnEndDrag(GameObject go, PointerEventData eventData)
    {
        if (m_IsPickedUp)
        {
            m_View.OnEndDragIcon(go, eventData);
        }
        else
        {
            m_List.OnEndDrag(eventData);
        }
    }

    /// <summary>
    /// Sits on the icon in Proxy.xml, which needs nothing set up or cleared for a drag.
    /// </summary>
    public sealed class Proxy : DraggableObject
    {
        public override void InitializeObject(GameObject go)
        {
        }

        public override void FinalizeObject()
        {
        }
    }
}
