using System;
using System.Numerics;
using Engine;

namespace App.UI;

public sealed partial class DragPageScrollRect
{
    /// <summary>The finger that drags: a second one changes nothing of what the first one moves.</summary>
    private PointerEventData? m_Holder;

    /// <summary>A cell's touch receiver hands its drag on, as in the next two.</summary>
    public void OnBeginDrag(GameObject go, PointerEventData eventData)
    {
        if (eventData.YieldsTo(m_Holder))
        {
            return;
        }

        m_Holder = eventData;
        if (!m_DragAndDropView.IsNull() && MathF.Abs(GetDirection(eventData).Y) >= m_DragAngleThreshold)
        {
            m_DragMode = DragMode.DragAndDrop;
        }
        else if (m_MaxPageNumber > 1)
        {
            m_DragMode = DragMode.Scroll;
        }

        if (m_DragMode == DragMode.DragAndDrop)
        {
            m_DragAndDropView?.OnBeginDragIcon(go, eventData);
        }
        else
        {
            OnBeginDragScroll(eventData);
        }
    }

    public void OnDrag(GameObject go, PointerEventData eventData)
    {
        if (m_DragMode == DragMode.DragAndDrop)
        {
            m_DragAndDropView?.OnDragIcon(go, eventData);
        }
        else
        {
            OnDragScroll(eventData);
        }
    }

    public void OnEndDrag(GameObject go, PointerEventData eventData)
    {
        if (m_DragMode == DragMode.DragAndDrop && !eventData.YieldsTo(m_Holder))
        {
            m_DragMode = DragMode.None;
            m_Holder = null;
            m_DragAndDropView?.OnEndDragIcon(go, eventData);
        }
        else
        {
            OnEndDragScroll(eventData);
        }
    }

    /// <summary>A drag of the scroll area itself, as in the next two.</summary>
    public void OnBeginDragScroll(EventData eventData)
    {
        if (eventData is not PointerEventData pointer || pointer.YieldsTo(m_Holder))
        {
            return;
        }

        m_Holder = pointer;
        if (m_MaxPageNumber > 1)
        {
            m_DragMode = DragMode.Scroll;
        }

        if (m_DragMode == DragMode.Scroll)
        {
            m_ScrollRect.OnBeginDrag(pointer);
            m_LastTapTime = Time.RealElapsed;
        }
    }

    public void OnDragScroll(EventData eventData)
    {
        if (m_DragMode == DragMode.Scroll && eventData is PointerEventData pointer)
        {
            m_ScrollRect.OnDrag(pointer);
        }
    }

    public void OnEndDragScroll(EventData eventData)
    {
        if (m_DragMode != DragMode.Scroll)
        {
            // While an icon is dragged, the scroll view follows other fingers by itself.
            Settle();
        }
        else if (eventData is PointerEventData pointer && !pointer.YieldsTo(m_Holder))
        {
            m_DragMode = DragMode.None;
            m_Holder = null;
            m_ScrollRect.OnEndDrag(pointer);
            MovePageByDragging(pointer);
        }
    }

    void IBeginDragHandler.OnBeginDrag(PointerEventData data) => OnBeginDragScroll(data);

    void IDragHandler.OnDrag(PointerEventData data) => OnDragScroll(data);

    void IEndDragHandler.OnEndDrag(PointerEventData data) => OnEndDragScroll(data);

    void IScrollHandler.OnScroll(PointerEventData data)
    {
        int page = m_CurrentPageNumber;
        MovePage(-MathF.Sign(data.WheelSteps));
        if (page == m_CurrentPageNumber)
        {
            // The scroll view has followed the wheel by itself.
            Settle();
        }
    }

    /// <summary>
    /// Of the way since the press: x along the list, forwards to the right or, in a vertical view, downwards; y across it.
    /// </summary>
    private Vector2 GetDirection(PointerEventData eventData)
    {
        Vector2 way = eventData.Position - eventData.PressPosition;
        way = way == Vector2.Zero ? way : Vector2.Normalize(way);
        return m_ScrollRect.Horizontal ? way : new Vector2(-way.Y, way.X);
    }

    /// <summary>A fast drag along the list turns one page, any other goes to the nearest one.</summary>
    private void MovePageByDragging(PointerEventData eventData)
    {
        float way = Vector2.Distance(eventData.Position, eventData.PressPosition) * Canvas.UnitsPerPixel;
        Vector2 direction = GetDirection(eventData);
        int page = m_CurrentPageNumber;
        if (way / (Time.RealElapsed - m_LastTapTime) > m_ScrollSpeedThreshold && MathF.Abs(direction.Y) < m_DragAngleThreshold)
        {
            MovePage(direction.X >= 0 ? -1 : 1);
        }

        // Also after a flick beyond the last page: the view has been pulled away from it.
        if (page == m_CurrentPageNumber)
        {
            Settle();
        }
    }

    /// <summary>Goes to the page that is nearest now.</summary>
    private void Settle() => SetNormalizedPosition(m_Infinity ? position : float.Clamp(position, 0, 1));
}
