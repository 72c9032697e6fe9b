/*
 * Sizes and moves child rectangles one axis at a time. The layout system calls Place for widths
 * and then again for heights, while size fitters and outer groups read PreferredSize to learn how
 * much room the content wants. Both paths pick children with Takes and measure them with GetSize,
 * so that what is measured is also what gets placed. Setters and rectangle events only mark the
 * group stale; nothing moves until the layout system runs.
 */
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>Places its children in a row, a column or a grid, in their order.</summary>
public sealed class Group : Component, ILayoutElement
{
    /// <summary>
    /// Also read as an axis number: Horizontal is 0 and Vertical is 1, while Grid is 2 and matches
    /// neither. The order of the enum's members therefore matters here.
    /// </summary>
    [Authored] private GroupDirection m_Direction;
    [Authored] private Vector2 m_Space;
    [Authored] private Vector4 m_Padding;
    [Authored] private Alignment m_Align = Alignment.Center;
    [Authored] private bool m_ControlsWidth;
    [Authored] private bool m_ControlsHeight;
    [Authored] private Vector2 m_Cell = new(100);

    public GroupDirection Direction { get => m_Direction; set => Set(ref m_Direction, value); }

    /// <summary>Between neighbours.</summary>
    public Vector2 Space { get => m_Space; set => Set(ref m_Space, value); }

    /// <summary>Left free inside its own edges: left, top, right, bottom.</summary>
    public Vector4 Padding { get => m_Padding; set => Set(ref m_Padding, value); }

    /// <summary>Where the children stand when there is room left.</summary>
    public Alignment Align { get => m_Align; set => Set(ref m_Align, value); }

    /// <summary>Children get the width that they would like; otherwise they keep their own.</summary>
    public bool ControlsWidth { get => m_ControlsWidth; set => Set(ref m_ControlsWidth, value); }

    public bool ControlsHeight { get => m_ControlsHeight; set => Set(ref m_ControlsHeight, value); }

    /// <summary>The size of each child of a grid.</summary>
    public Vector2 Cell { get => m_Cell; set => Set(ref m_Cell, value); }

    public Vector2 PreferredSize => new(GetContentSize(0) + m_Padding.X + m_Padding.Z, GetContentSize(1) + m_Padding.Y + m_Padding.W);

    private RectTransform Rect => (RectTransform)Transform;

    /// <summary>Distances run from the left and from the top, as one reads.</summary>
    internal void Place(int axis)
    {
        float start = axis == 0 ? m_Padding.X : m_Padding.Y;
        float end = axis == 0 ? m_Padding.Z : m_Padding.W;
        float room = Rect.Rect.Size[axis] - start - end;
        float share = m_Align.GetShare(axis);
        // With a room of 300, content of 200 and a share of 0.5, the first child starts 50 past
        // the padding. Content larger than the room makes that offset negative, so it sticks out
        // by the same share.
        float next = start + ((room - GetContentSize(axis)) * share);
        int columns = CountColumns();
        int index = 0;
        foreach (Transform transform in Transform.Children)
        {
            // A skipped child advances neither index nor next, so it leaves no gap.
            if (!Takes(transform, out RectTransform? child))
            {
                continue;
            }

            float size = GetSize(child, axis);
            // Size before position: MoveTo works from the child's present edges, which a later
            // resize could shift.
            child.Resize(axis, size);
            if (m_Direction == GroupDirection.Grid)
            {
                // With three columns, index 4 lands in column 1 of row 1.
                int line = axis == 0 ? index % columns : index / columns;
                child.MoveTo(axis, next + (line * (size + m_Space[axis])));
                index++;
            }
            else if (axis == (int)m_Direction)
            {
                child.MoveTo(axis, next);
                next += size + m_Space[axis];
            }
            else
            {
                // Across the line the children don't share the room; each is aligned by itself.
                child.MoveTo(axis, start + ((room - size) * share));
            }

            // A rectangle tells of its next change only after it was read.
            _ = child.Rect;
        }
    }

    protected override void OnEnable()
    {
        // Should placing the children raise these, the layout system drops marks for the root it
        // is just placing, which keeps that from looping.
        Rect.RectChanged += MarkStale;
        Rect.ChildrenChanged += MarkStale;
        Rect.ChildResized += MarkStale;
        MarkStale();
    }

    protected override void OnDisable()
    {
        Rect.RectChanged -= MarkStale;
        Rect.ChildrenChanged -= MarkStale;
        Rect.ChildResized -= MarkStale;
    }

    private static bool Takes(Transform child, [NotNullWhen(true)] out RectTransform? rect)
    {
        rect = child as RectTransform;
        return rect is not null && child.GameObject.ActiveSelf && child.GetComponent<LayoutElement>() is not { IsRunning: true, IgnoreLayout: true };
    }

    private float GetSize(RectTransform child, int axis)
    {
        if (m_Direction == GroupDirection.Grid)
        {
            return m_Cell[axis];
        }

        // Who fills the group along its line would leave no room for the others.
        bool isControlled = axis == 0 ? m_ControlsWidth : m_ControlsHeight;
        bool fillsLine = axis == (int)m_Direction && child.AnchorMin[axis] != child.AnchorMax[axis];
        return isControlled || fillsLine ? child.GetPreferredSize(axis) : child.Rect.Size[axis];
    }

    private float GetContentSize(int axis)
    {
        int count = 0;
        float sum = 0;
        float largest = 0;
        foreach (Transform transform in Transform.Children)
        {
            if (Takes(transform, out RectTransform? child))
            {
                float size = GetSize(child, axis);
                count++;
                sum += size;
                largest = float.Max(largest, size);
            }
        }

        if (m_Direction == GroupDirection.Grid && count > 0)
        {
            int columns = CountColumns();
            int lines = axis == 0 ? int.Min(columns, count) : (count + columns - 1) / columns;
            // Each line brings one gap, but none follows the last: five children in three columns,
            // with cells of 100 and gaps of 10, make two rows and 2 * 110 - 10 = 210.
            return (lines * (m_Cell[axis] + m_Space[axis])) - m_Space[axis];
        }

        return axis == (int)m_Direction ? sum + (m_Space[axis] * int.Max(count - 1, 0)) : largest;
    }

    private int CountColumns()
    {
        float room = Rect.Rect.Width - m_Padding.X - m_Padding.Z;
        // One gap is added to the room because the last column needs none: 340 with cells of 100
        // and gaps of 10 gives 350 / 110, so three. It is at least one, since callers divide by
        // it.
        return int.Max(1, (int)((room + m_Space.X) / (m_Cell.X + m_Space.X)));
    }

    private void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            MarkStale();
        }
    }

    private void MarkStale() => EngineHost.Current.Layout.MarkStale(Rect);
}
