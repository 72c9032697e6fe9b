using System;
using System.Numerics;

namespace Engine;

/// <summary>Lets the player move a content that is larger than the rectangle around it. The content moves at the head of the updates.</summary>
[ExecutionOrder(-1000)]
public class ScrollRect : Component, IInitializePotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    /// <summary>Canvas units a second below which a movement has ended.</summary>
    private const float Standstill = 1;

    /// <summary>Canvas units a second up to which a finger aims at what moves; faster content it only stops.</summary>
    private const float FastestAim = 100;

    [Authored] private RectTransform? m_Content;
    [Authored] private bool m_Horizontal;
    [Authored] private bool m_Vertical;
    [Authored] private ScrollMovement m_Movement = ScrollMovement.Elastic;
    [Authored] private float m_Elasticity = 0.1f;
    [Authored] private bool m_Inertia = true;
    [Authored] private float m_DecelerationRate = 0.135f;
    [Authored] private float m_WheelStep = 144;
    [Authored] private Scrollbar? m_Scrollbar;
    [Authored] private Event<Vector2> m_OnValueChanged = new();

    private Vector2 m_Velocity;
    private Vector2 m_LastPosition;
    private Vector2 m_GrabPoint;
    private Vector2 m_GrabPosition;
    private Vector2 m_ToldPosition;
    private PointerEventData? m_Holder;

    /// <summary>What moves, in the rectangle of its parent; may be changed for another at any time.</summary>
    public RectTransform? Content
    {
        get => m_Content;
        set
        {
            if (m_Content != value)
            {
                m_Content = value;
                IsDragging = false;
                StopMovement();
            }
        }
    }

    /// <summary>The rectangle in which the content is seen.</summary>
    public RectTransform? Viewport => m_Content.IsNull() ? null : m_Content.Parent as RectTransform;

    public bool Horizontal { get => m_Horizontal; set => m_Horizontal = value; }

    public bool Vertical { get => m_Vertical; set => m_Vertical = value; }

    public ScrollMovement Movement { get => m_Movement; set => m_Movement = value; }

    /// <summary>The content moves on after a flick.</summary>
    public bool Inertia { get => m_Inertia; set => m_Inertia = value; }

    /// <summary>Canvas units a second.</summary>
    public Vector2 Velocity { get => m_Velocity; set => m_Velocity = value; }

    public bool IsDragging { get; private set; }

    /// <summary>Raised at the head of the updates with the normalised position, when that has changed.</summary>
    public Event<Vector2> OnValueChanged => m_OnValueChanged;

    /// <summary>(0, 1) shows the upper left end of the content, (1, 0) the lower right one; beyond that, it is pulled over its end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(GetNormalized(0), GetNormalized(1));
        set
        {
            SetNormalized(0, value.X);
            SetNormalized(1, value.Y);
        }
    }

    public float HorizontalNormalizedPosition { get => GetNormalized(0); set => SetNormalized(0, value); }

    public float VerticalNormalizedPosition { get => GetNormalized(1); set => SetNormalized(1, value); }

    /// <summary>Also forgets where the content was, so that a jump of it gives no speed.</summary>
    public void StopMovement()
    {
        m_Velocity = Vector2.Zero;
        m_LastPosition = m_Content?.AnchoredPosition ?? default;
    }

    public virtual void OnInitializePotentialDrag(PointerEventData data)
    {
        data.MayClick &= m_Velocity.Length() <= FastestAim;
        m_Velocity = Vector2.Zero;
    }

    public virtual void OnBeginDrag(PointerEventData data)
    {
        if (data.Button == PointerButton.Left && !data.YieldsTo(m_Holder) && IsRunning && Viewport is { } viewport
            && CanvasPlane.TryScreenToLocal(viewport, data.Position, data.PressCamera, out m_GrabPoint))
        {
            IsDragging = true;
            m_Holder = data;
            m_GrabPosition = m_Content!.AnchoredPosition;
            StopMovement();
        }
    }

    public virtual void OnDrag(PointerEventData data)
    {
        if (!IsDragging || data.Button != PointerButton.Left || data.YieldsTo(m_Holder) || Viewport is not { } viewport
            || !CanvasPlane.TryScreenToLocal(viewport, data.Position, data.PressCamera, out Vector2 point))
        {
            return;
        }

        Vector2 position = m_Content!.AnchoredPosition;
        for (int axis = 0; axis < 2; axis++)
        {
            if (Scrolls(axis))
            {
                float wanted = m_GrabPosition[axis] + point[axis] - m_GrabPoint[axis];
                float excess = GetExcess(axis, wanted - position[axis]);
                position[axis] = wanted - excess + (m_Movement == ScrollMovement.Elastic ? Soften(excess, viewport.Rect.Size[axis]) : 0);
            }
        }

        m_Content.AnchoredPosition = position;
    }

    public virtual void OnEndDrag(PointerEventData data)
    {
        if (data.Button == PointerButton.Left && !data.YieldsTo(m_Holder))
        {
            IsDragging = false;
            m_Holder = null;
        }
    }

    /// <summary>The wheel moves the content at once and never over its ends.</summary>
    public virtual void OnScroll(PointerEventData data)
    {
        if (Viewport is null)
        {
            return;
        }

        int axis = m_Vertical ? 1 : 0;
        float movement = data.WheelSteps * (axis == 1 ? -m_WheelStep : m_WheelStep);
        Vector2 position = m_Content!.AnchoredPosition;
        position[axis] += Scrolls(axis) ? movement - GetExcess(axis, movement) : 0;
        m_Content.AnchoredPosition = position;
        StopMovement();
    }

    protected override void OnEnable()
    {
        m_Scrollbar?.OnValueChanged.AddListener(OnScrollbarMoved);
        m_ToldPosition = NormalizedPosition;
        StopMovement();
    }

    protected override void OnDisable()
    {
        m_Scrollbar?.OnValueChanged.RemoveListener(OnScrollbarMoved);
        IsDragging = false;
    }

    protected override void OnUpdate()
    {
        if (Viewport is null)
        {
            return;
        }

        float seconds = Time.UnscaledDelta;
        Vector2 position = m_Content!.AnchoredPosition;
        if (IsDragging)
        {
            // Evened out over a few frames: the last one before a release may have seen no movement.
            Vector2 speed = seconds > 0 && m_Inertia ? (position - m_LastPosition) / seconds : Vector2.Zero;
            m_Velocity = Vector2.Lerp(m_Velocity, speed, float.Min(seconds * 10, 1));
        }
        else
        {
            for (int axis = 0; axis < 2; axis++)
            {
                if (Scrolls(axis))
                {
                    position[axis] += Glide(axis, seconds);
                }
            }

            m_Content.AnchoredPosition = position;
        }

        m_LastPosition = position;
        Tell();
    }

    /// <summary>How far the content moves by itself along an axis.</summary>
    private float Glide(int axis, float seconds)
    {
        float excess = GetExcess(axis, 0);
        if (excess != 0 && m_Movement == ScrollMovement.Elastic)
        {
            return SwingBack(axis, excess, seconds);
        }

        m_Velocity[axis] *= m_Inertia ? MathF.Pow(m_DecelerationRate, seconds) : 0;
        if (MathF.Abs(m_Velocity[axis]) < Standstill)
        {
            m_Velocity[axis] = 0;
        }

        float movement = m_Velocity[axis] * seconds;
        if (m_Movement != ScrollMovement.Clamped)
        {
            return movement;
        }

        excess = GetExcess(axis, movement);
        m_Velocity[axis] = excess == 0 ? m_Velocity[axis] : 0;
        return movement - excess;
    }

    /// <summary>A critically damped spring, worked out exactly so that it is the same at every frame rate.</summary>
    private float SwingBack(int axis, float excess, float seconds)
    {
        float pull = 2 / float.Max(m_Elasticity, 1e-3f);
        float push = m_Velocity[axis] + (pull * excess);
        float fade = MathF.Exp(-pull * seconds);
        float left = (excess + (push * seconds)) * fade;
        m_Velocity[axis] = (m_Velocity[axis] - (pull * push * seconds)) * fade;
        if (MathF.Abs(left) < 0.5f && MathF.Abs(m_Velocity[axis]) < Standstill * 20)
        {
            m_Velocity[axis] = 0;
            left = 0;
        }

        return left - excess;
    }

    private void Tell()
    {
        Vector2 position = NormalizedPosition;
        if (m_Scrollbar is not null)
        {
            int axis = m_Vertical ? 1 : 0;
            m_Scrollbar.Size = Viewport!.Rect.Size[axis] / float.Max(GetContentSize(axis), 1);
            m_Scrollbar.Value = position[axis];
            m_Scrollbar.GameObject.SetActive(m_Scrollbar.Size < 1);
        }

        if (Vector2.DistanceSquared(position, m_ToldPosition) > 1e-12f)
        {
            m_ToldPosition = position;
            m_OnValueChanged.Invoke(position);
        }
    }

    private void OnScrollbarMoved(float value)
    {
        int axis = m_Vertical ? 1 : 0;

        // The bar only knows 0 to 1: what it was given by the content itself must not pull that back.
        if (MathF.Abs(value - Math.Clamp(GetNormalized(axis), 0, 1)) > 1e-5f)
        {
            SetNormalized(axis, value);
        }
    }

    private bool Scrolls(int axis) => axis == 0 ? m_Horizontal : m_Vertical;

    private float GetContentSize(int axis) => m_Content!.Rect.Size[axis] * m_Content.LocalScale[axis];

    /// <summary>From the lower or left edge of the view to the content's.</summary>
    private float GetContentStart(int axis) =>
        m_Content!.LocalPosition[axis] + (m_Content.Rect.Min[axis] * m_Content.LocalScale[axis]) - Viewport!.Rect.Min[axis];

    private float GetNormalized(int axis)
    {
        float hidden = Viewport is { } viewport ? GetContentSize(axis) - viewport.Rect.Size[axis] : 0;
        return hidden > 0.01f ? -GetContentStart(axis) / hidden : axis;
    }

    private void SetNormalized(int axis, float value)
    {
        if (Viewport is { } viewport)
        {
            float hidden = GetContentSize(axis) - viewport.Rect.Size[axis];

            // What fits has one place only. Put elsewhere it would swing back, and glide on once there is more of it.
            float place = hidden > 0 || m_Movement == ScrollMovement.Unrestricted ? value : axis;
            Vector2 position = m_Content!.AnchoredPosition;
            position[axis] -= (place * hidden) + GetContentStart(axis);
            m_Content.AnchoredPosition = position;
            m_LastPosition[axis] = position[axis];
        }
    }

    /// <summary>How far the content, moved by so much, would stand off the end that it belongs to.</summary>
    private float GetExcess(int axis, float movement)
    {
        if (m_Movement == ScrollMovement.Unrestricted)
        {
            return 0;
        }

        float start = GetContentStart(axis) + movement;
        float room = Viewport!.Rect.Size[axis] - GetContentSize(axis);

        // What is smaller than the view stays at its left or upper end.
        (float least, float most) = room < 0 ? (room, 0) : axis == 0 ? (0, 0) : (room, room);
        float excess = start - Math.Clamp(start, least, most);
        return MathF.Abs(excess) < 0.01f ? 0 : excess;
    }

    /// <summary>The further it is pulled over its end, the less it follows.</summary>
    private static float Soften(float excess, float view) =>
        (1 - (1 / ((MathF.Abs(excess) * 0.55f / float.Max(view, 1)) + 1))) * view * MathF.Sign(excess);
}
