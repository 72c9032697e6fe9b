using System;
using System.Numerics;

namespace Engine;

/// <summary>The place of an interface object: a rectangle worked out from its parent's whenever it is asked for.</summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 s_Middle = new(0.5f, 0.5f);

    private Vector2 m_AnchorMin = s_Middle;
    private Vector2 m_AnchorMax = s_Middle;
    private Vector2 m_Pivot = s_Middle;
    private Vector2 m_SizeDelta;
    private Vector2 m_AnchoredPosition;
    private Vector2 m_Hang;
    private Rect m_Rect;
    private bool m_IsRectStale = true;

    /// <summary>The rectangle has to be worked out anew; raised once until it is read again.</summary>
    internal event Action? RectChanged;

    /// <summary>A child came, went or changed its place in the order.</summary>
    internal event Action? ChildrenChanged;

    /// <summary>A child was given another size, or was switched on or off.</summary>
    internal event Action? ChildResized;

    /// <summary>Where in the parent's rectangle its lower left hangs, from 0 to 1.</summary>
    public Vector2 AnchorMin
    {
        get => m_AnchorMin;
        set => Set(ref m_AnchorMin, value);
    }

    /// <summary>Where in the parent's rectangle its upper right hangs, from 0 to 1.</summary>
    public Vector2 AnchorMax
    {
        get => m_AnchorMax;
        set => Set(ref m_AnchorMax, value);
    }

    /// <summary>The point of its own rectangle that its position names and about which it turns.</summary>
    public Vector2 Pivot
    {
        get => m_Pivot;
        set => Set(ref m_Pivot, value);
    }

    /// <summary>By how much it is larger than the stretch between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => m_SizeDelta;
        set => Set(ref m_SizeDelta, value);
    }

    /// <summary>From its place between the anchors to its pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => m_AnchoredPosition;
        set
        {
            if (m_AnchoredPosition == value || IsDestroyed)
            {
                return;
            }

            // Its size stays, and so do all rectangles below it: scrolling costs no more than moving.
            m_AnchoredPosition = value;
            if (!m_IsRectStale)
            {
                m_LocalPosition = new Vector3(m_Hang + value, m_LocalPosition.Z);
                MarkStale();
            }
        }
    }

    public Vector3 AnchoredPosition3D
    {
        get => new(m_AnchoredPosition, m_LocalPosition.Z);
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y);
            LocalPosition = LocalPosition with { Z = value.Z };
        }
    }

    /// <summary>From the lower anchor to its own lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => m_AnchoredPosition - (m_SizeDelta * m_Pivot);
        set
        {
            Vector2 change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - m_Pivot);
        }
    }

    /// <summary>From the upper anchor to its own upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => m_AnchoredPosition + (m_SizeDelta * (Vector2.One - m_Pivot));
        set
        {
            Vector2 change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * m_Pivot;
        }
    }

    /// <summary>Its rectangle about its own pivot.</summary>
    public Rect Rect
    {
        get
        {
            Solve();
            return m_Rect;
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            Solve();
            return m_LocalPosition;
        }

        set
        {
            Vector3 change = value - LocalPosition;
            if (change == Vector3.Zero || IsDestroyed)
            {
                return;
            }

            m_AnchoredPosition += new Vector2(change.X, change.Y);
            m_LocalPosition = value;
            MarkStale();
        }
    }

    /// <summary>Its corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        Rect rect = Rect;
        corners[0] = TransformPoint(new Vector3(rect.X, rect.Y, 0));
        corners[1] = TransformPoint(new Vector3(rect.X, rect.YMax, 0));
        corners[2] = TransformPoint(new Vector3(rect.XMax, rect.YMax, 0));
        corners[3] = TransformPoint(new Vector3(rect.XMax, rect.Y, 0));
    }

    internal override void TakePlace(Transform other)
    {
        base.TakePlace(other);
        if (other is RectTransform rect)
        {
            m_AnchorMin = rect.m_AnchorMin;
            m_AnchorMax = rect.m_AnchorMax;
            m_Pivot = rect.m_Pivot;
            m_SizeDelta = rect.m_SizeDelta;
            m_AnchoredPosition = rect.m_AnchoredPosition;
        }
    }

    protected override void OnEnable() => TellParent();

    protected override void OnDisable() => TellParent();

    private protected override void OnParentChanged() => MarkRectStale();

    private protected override void OnChildrenChanged()
    {
        if (!GameObject.IsTemplate)
        {
            // Templates are mostly made beside the frames, and no canvas shows them.
            Canvas.MarkTreeChanged();
        }

        ChildrenChanged?.Invoke();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field != value && !IsDestroyed)
        {
            field = value;
            MarkRectStale();
            TellParent();
        }
    }

    private void TellParent() => (Parent as RectTransform)?.ChildResized?.Invoke();

    private void MarkRectStale()
    {
        if (m_IsRectStale)
        {
            return;
        }

        m_IsRectStale = true;
        MarkStale();
        RectChanged?.Invoke();
        foreach (Transform child in Children)
        {
            (child as RectTransform)?.MarkRectStale();
        }
    }

    private void Solve()
    {
        if (!m_IsRectStale)
        {
            return;
        }

        Rect around = Parent is RectTransform parent ? parent.Rect : default;
        Vector2 size = (around.Size * (m_AnchorMax - m_AnchorMin)) + m_SizeDelta;
        m_Hang = around.Min + (around.Size * (m_AnchorMin + ((m_AnchorMax - m_AnchorMin) * m_Pivot)));
        m_Rect = new Rect(-m_Pivot * size, size);
        m_LocalPosition = new Vector3(m_Hang + m_AnchoredPosition, m_LocalPosition.Z);
        m_IsRectStale = false;
    }
}
