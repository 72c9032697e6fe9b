/*
 * Brings a scroll view to rest on whole pages. The end of a drag, the wheel and the SetMove
 * methods choose an index and m_TargetPosition; OnUpdate then glides NormalizedPosition there,
 * except while m_IsDrag is set. OnBeginDrag notes the start and sets m_FlickTime, which OnUpdate
 * counts down. If flicks are on and time is left, OnEndDrag turns a page through SetMovePage;
 * otherwise it calls EndDrag, which snaps to the nearest one.
 */
using System;
using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>A scroll view of a fixed number of pages in each direction: a short drag turns one page, any other goes to the nearest.</summary>
public sealed class PageScrollRect : ScrollRect
{
    [Authored] private int m_HorizontalPages = 3;
    [Authored] private int m_VerticalPages = 3;
    [Authored] private float m_FlickMaxTime = 0.2f;
    [Authored] private float m_Smooth = 10;
    [Authored] private bool m_FlickEnable = true;
    [Authored] private float m_FlickDistance = 0.01f;

    private Vector2 m_TargetPosition;
    private Vector2 m_DragStartPos;
    private int m_HorizontalIndex;
    private int m_VerticalIndex;
    private float m_FlickTime;
    private bool m_IsDrag;

    public int HorizontalPages { get => m_HorizontalPages; set => m_HorizontalPages = value; }

    public int VerticalPages { get => m_VerticalPages; set => m_VerticalPages = value; }

    public bool FlickEnable { get => m_FlickEnable; set => m_FlickEnable = value; }

    /// <summary>Share of the way from the first to the last page that a flick must cover.</summary>
    public float FlickDistance { get => m_FlickDistance; set => m_FlickDistance = value; }

    public int CurrentHorizontalPageIndex() => m_HorizontalIndex;

    public int CurrentVerticalPageIndex() => m_VerticalIndex;

    public void SetMoveHorizontalPage(int index) => SetMovePage(0, index);

    public void SetMoveVerticalPage(int index) => SetMovePage(1, index);

    /// <summary>Goes to the nearest page.</summary>
    public void EndDrag()
    {
        m_TargetPosition = new Vector2(Snap(0), Snap(1));
        m_IsDrag = false;
        m_FlickTime = 0;
    }

    public override void OnBeginDrag(PointerEventData data)
    {
        base.OnBeginDrag(data);
        m_IsDrag = true;
        m_FlickTime = m_FlickMaxTime;
        m_DragStartPos = NormalizedPosition;
    }

    public override void OnEndDrag(PointerEventData data)
    {
        base.OnEndDrag(data);
        StopMovement();
        if (!m_FlickEnable || m_FlickTime <= 0)
        {
            EndDrag();
            return;
        }

        Vector2 way = NormalizedPosition - m_DragStartPos;
        for (int axis = 0; axis < 2; axis++)
        {
            // Too short a way leaves index and target alone, so the view glides back to the page
            // it left.
            if (MathF.Abs(way[axis]) > m_FlickDistance)
            {
                // Counts from the page before the drag, not from the nearest: with three pages, a
                // flick forwards from index 1 sets index 2 and target 1, and another one is
                // refused by SetMovePage.
                SetMovePage(axis, GetIndex(axis) + MathF.Sign(way[axis]));
            }
        }

        m_IsDrag = false;
        m_FlickTime = 0;
    }

    /// <summary>A notch of the wheel turns a page; vertical ones count from below.</summary>
    public override void OnScroll(PointerEventData data)
    {
        int axis = Vertical ? 1 : 0;
        int movement = MathF.Sign(data.WheelSteps);
        SetMovePage(axis, GetIndex(axis) + (axis == 1 ? movement : -movement));
    }

    protected override void OnStart()
    {
        // EndDrag takes the first page from this position, so it has to be set before.
        NormalizedPosition = Content?.Pivot ?? default;
        EndDrag();
    }

    protected override void OnUpdate()
    {
        m_FlickTime -= Time.Delta;
        if (!m_IsDrag && NormalizedPosition != m_TargetPosition)
        {
            // Covers a share of the rest each frame: 10 at 0.02 seconds is a fifth. The clamp
            // keeps a long frame from overshooting.
            NormalizedPosition = Vector2.Lerp(NormalizedPosition, m_TargetPosition, float.Clamp(m_Smooth * Time.Delta, 0, 1));
        }

        base.OnUpdate();
    }

    private bool Scrolls(int axis) => axis == 0 ? Horizontal : Vertical;

    private int GetPages(int axis) => axis == 0 ? m_HorizontalPages : m_VerticalPages;

    /// <summary>
    /// By reference, so that Snap and SetMovePage can write the index of either axis.
    /// </summary>
    private ref int GetIndex(int axis) => ref axis == 0 ? ref m_HorizontalIndex : ref m_VerticalIndex;

    /// <summary>The nearest page becomes the current one; half way between two it is the later.</summary>
    private float Snap(int axis)
    {
        if (!Scrolls(axis))
        {
            // Its own position as target keeps a locked axis from gliding.
            return NormalizedPosition[axis];
        }

        int last = GetPages(axis) - 1;
        if (last < 1)
        {
            return 0;
        }

        // With four pages, 0.4 gives floor(1.2 + 0.5) = 1 and a target of 1/3; the clamp catches a
        // view pulled beyond its ends.
        GetIndex(axis) = int.Clamp((int)MathF.Floor((NormalizedPosition[axis] * last) + 0.5f), 0, last);
        return (float)GetIndex(axis) / last;
    }

    private void SetMovePage(int axis, int index)
    {
        int last = GetPages(axis) - 1;
        if (index < 0 || index > last)
        {
            return;
        }

        if (Scrolls(axis))
        {
            GetIndex(axis) = index;
            // Index 1 of three pages lies at 0.5; a single page would divide by 0.
            m_TargetPosition[axis] = last > 0 ? (float)index / last : 0;
        }
    }
}
