using System;
using App.Sound;
using Engine;

namespace App.UI;

/// <summary>Turns the pages of a scroll view: by flick, drag, wheel and scroll point; drags across the list pick up what lies in it. Sits on the scroll view's object.</summary>
public sealed partial class DragPageScrollRect : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private ScrollPoint? m_ScrollPoint;
    [Authored] private DragAndDropView? m_DragAndDropView;
    [Authored] private float m_DragAngleThreshold = 0.5f;

    /// <summary>Canvas units a second from which a drag is a flick.</summary>
    [Authored] private float m_ScrollSpeedThreshold = 1000;
    [Authored] private float m_ScrollStrength = 10;
    [Authored] private bool m_Infinity;
    [Authored] private Event<int> m_OnPageChanged = new();

    private readonly SpringPosition m_SpringPosition = new();
    private DragMode m_DragMode;
    private int m_CurrentPageNumber;
    private int m_MaxPageNumber;
    private double m_LastTapTime;
    private float? m_NormalizedPosition;
    private bool m_IsPointHeld;

    /// <summary>What the running drag moves.</summary>
    private enum DragMode
    {
        None,
        DragAndDrop,
        Scroll,
    }

    /// <summary>Any number where pages come round.</summary>
    public int currentPageNumber => m_CurrentPageNumber;

    public int maxPageNumber => m_MaxPageNumber;

    /// <summary>After the last page comes the first one again.</summary>
    public bool infinity { get => m_Infinity; set => m_Infinity = value; }

    public float horizontalNormalizedPosition
    {
        get => m_ScrollRect.HorizontalNormalizedPosition;
        set => m_ScrollRect.HorizontalNormalizedPosition = value;
    }

    public float verticalNormalizedPosition
    {
        get => m_ScrollRect.VerticalNormalizedPosition;
        set => m_ScrollRect.VerticalNormalizedPosition = value;
    }

    public Event<int> onPageChanged => m_OnPageChanged;

    /// <summary>From the first page (0) to the last one (1), which in a vertical view is the lowest.</summary>
    private float position
    {
        get => m_ScrollRect.Horizontal ? horizontalNormalizedPosition : 1 - verticalNormalizedPosition;
        set
        {
            if (m_ScrollRect.Horizontal)
            {
                horizontalNormalizedPosition = value;
            }
            else
            {
                verticalNormalizedPosition = 1 - value;
            }
        }
    }

    /// <summary>Shows a page at once, of so many.</summary>
    public void RefreshPage(int newPageNumber, int maxPageNumber)
    {
        if (m_MaxPageNumber != maxPageNumber)
        {
            m_MaxPageNumber = maxPageNumber;
            if (!m_ScrollPoint.IsNull())
            {
                m_ScrollPoint.size = maxPageNumber < 2 ? 1 : 1f / maxPageNumber;
            }
        }

        SetPage(newPageNumber, true);
    }

    public void SetPage(int newPageNumber, bool instant)
    {
        m_CurrentPageNumber = newPageNumber;
        m_OnPageChanged.Invoke(newPageNumber);
        if (instant)
        {
            m_NormalizedPosition = GetPosition(newPageNumber);
            m_SpringPosition.Stop();
        }
        else
        {
            BeginSpring(newPageNumber);
        }
    }

    public void MovePage(int movement)
    {
        int page = m_CurrentPageNumber + movement;
        if (!m_Infinity)
        {
            page = int.Clamp(page, 0, int.Max(m_MaxPageNumber - 1, 0));
        }

        if (page != m_CurrentPageNumber)
        {
            SoundManager.instance.Play("SE_WINDOW_SWIPE");
            SetPage(page, false);
        }
    }

    /// <summary>Which of the pages a number stands for where they come round; 0 without pages.</summary>
    public int NormalizePageNumber(int pageNumber)
    {
        int page = m_MaxPageNumber == 0 ? 0 : pageNumber % m_MaxPageNumber;
        return page < 0 ? page + m_MaxPageNumber : page;
    }

    public float CalculateScrollPointRatio() =>
        m_MaxPageNumber < 2 ? 0 : (float)NormalizePageNumber(m_CurrentPageNumber) / (m_MaxPageNumber - 1);

    /// <summary>Glides to the page nearest to a position.</summary>
    public void SetNormalizedPosition(float normalizedPosition)
    {
        int page = m_MaxPageNumber > 1 ? (int)MathF.Round((m_MaxPageNumber - 1) * normalizedPosition) : 0;
        if (page != m_CurrentPageNumber)
        {
            m_CurrentPageNumber = page;
            m_OnPageChanged.Invoke(page);
        }

        BeginSpring(page);
    }

    /// <summary>Only while the player holds the scroll point: at other times it is this view that moves it.</summary>
    public void SetNormalizedPositionByScrollPoint(float normalizedPosition)
    {
        if (!m_ScrollPoint.IsNull() && m_ScrollPoint.isPointerDown)
        {
            SetNormalizedPosition(normalizedPosition);
        }
    }

    protected override void OnEnable() => m_ScrollPoint?.onValueChanged.AddListener(SetNormalizedPositionByScrollPoint);

    protected override void OnDisable() => m_ScrollPoint?.onValueChanged.RemoveListener(SetNormalizedPositionByScrollPoint);

    protected override void OnLateUpdate()
    {
        // A list that was given its length in this frame may take it on only in the next one.
        if (m_NormalizedPosition is { } jump && (m_MaxPageNumber < 2 || HasLength()))
        {
            m_NormalizedPosition = null;
            m_ScrollRect.StopMovement();
            position = jump;
            SetScrollPoint(jump);
        }

        if (m_DragMode == DragMode.None && m_SpringPosition.UpdatePosition(out float value, position, Time.Delta))
        {
            position = value;
            m_ScrollRect.StopMovement();
            SetScrollPoint(CalculateScrollPointRatio());
        }

        if (m_IsPointHeld)
        {
            SetScrollPoint(CalculateScrollPointRatio());
        }
    }

    private bool HasLength()
    {
        int axis = m_ScrollRect.Horizontal ? 0 : 1;
        return m_ScrollRect is { Content: { } content, Viewport: { } viewport } && content.Rect.Size[axis] > viewport.Rect.Size[axis];
    }

    private float GetPosition(int page) => m_MaxPageNumber > 1 ? (float)page / (m_MaxPageNumber - 1) : 0;

    private void BeginSpring(int page)
    {
        m_ScrollRect.StopMovement();
        m_SpringPosition.Begin(GetPosition(page), m_ScrollStrength);
    }

    /// <summary>As long as the player holds it, it stays where he wants it.</summary>
    private void SetScrollPoint(float value)
    {
        m_IsPointHeld = !m_ScrollPoint.IsNull() && m_ScrollPoint.isPointerDown;
        if (!m_ScrollPoint.IsNull() && !m_IsPointHeld)
        {
            m_ScrollPoint.value = value;
        }
    }
}
