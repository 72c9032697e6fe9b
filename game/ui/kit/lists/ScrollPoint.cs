using System;
using System.Collections;
using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>A handle that marks a point along its container, from 0 to 1, and can be dragged there or stepped by holding beside it.</summary>
public sealed class ScrollPoint : Component, IPointerDownHandler, IPointerUpHandler, IInitializePotentialDragHandler, IBeginDragHandler, IDragHandler
{
    [Authored] private RectTransform? m_HandleRect;
    [Authored] private Direction m_Direction;
    [Authored] private float m_Value;
    [Authored] private int m_NumberOfSteps;
    [Authored] private bool m_Clamp = true;
    [Authored] private float m_Size = 0.2f;
    [Authored] private Event<float> m_OnValueChanged = new();

    private RectTransform? m_ContainerRect;
    private Routine? m_PointerDownRepeat;
    private PointerEventData? m_Holder;
    private Vector2 m_Offset;
    private bool m_IsPointerDownAndNotDragging;

    public enum Direction
    {
        LeftToRight,
        RightToLeft,
        BottomToTop,
        TopToBottom,
    }

    /// <summary>Rounded to the nearest step; setting it tells the listeners, if it changes anything.</summary>
    public float value
    {
        get => m_NumberOfSteps > 1 ? MathF.Round(m_Value * (m_NumberOfSteps - 1)) / (m_NumberOfSteps - 1) : m_Value;
        set => Set(value, true);
    }

    public RectTransform? handleRect
    {
        get => m_HandleRect;
        set
        {
            if (m_HandleRect != value)
            {
                m_HandleRect = value;
                FindContainer();
                ShowHandle();
            }
        }
    }

    /// <summary>The handle's share of the container, and what one step of a hold moves it by.</summary>
    public float size { set => m_Size = value; }

    /// <summary>Evenly spread values that it can take; any value with fewer than two.</summary>
    public int numberOfSteps
    {
        get => m_NumberOfSteps;
        set
        {
            if (m_NumberOfSteps != value)
            {
                m_NumberOfSteps = value;
                Set(m_Value, true);
                ShowHandle();
            }
        }
    }

    public bool isPointerDown => m_Holder is not null;

    public Event<float> onValueChanged { get => m_OnValueChanged; set => m_OnValueChanged = value; }

    private int Axis => m_Direction is Direction.LeftToRight or Direction.RightToLeft ? 0 : 1;

    private bool IsReversed => m_Direction is Direction.RightToLeft or Direction.TopToBottom;

    /// <summary>Beyond 0 and 1 it stays at the end, or comes round to the other one.</summary>
    public void Set(float input, bool sendCallback = true)
    {
        float previous = m_Value;
        m_Value = m_Clamp ? float.Clamp(input, 0, 1) : Wrap(input);
        if (value == previous)
        {
            return;
        }

        ShowHandle();
        if (sendCallback)
        {
            m_OnValueChanged.Invoke(value);
        }
    }

    public void OnPointerDown(PointerEventData data)
    {
        // A second finger has to wait until the first lets go.
        if (data.Button == PointerButton.Left && m_Holder is null)
        {
            m_Holder = data;
            m_IsPointerDownAndNotDragging = true;
            m_PointerDownRepeat?.Stop();
            m_PointerDownRepeat = StartRoutine(StepTowards(data));
        }
    }

    public void OnPointerUp(PointerEventData data)
    {
        if (data == m_Holder)
        {
            m_Holder = null;
            m_IsPointerDownAndNotDragging = false;
        }
    }

    public void OnInitializePotentialDrag(PointerEventData data) => data.UseDragThreshold = false;

    public void OnBeginDrag(PointerEventData data)
    {
        if (data != m_Holder || m_ContainerRect.IsNull())
        {
            return;
        }

        m_IsPointerDownAndNotDragging = false;
        m_Offset = CanvasPlane.Contains(m_HandleRect!, data.PressPosition, data.EnterCamera)
            && CanvasPlane.TryScreenToLocal(m_HandleRect!, data.PressPosition, data.PressCamera, out Vector2 local)
            ? local - m_HandleRect!.Rect.Center
            : Vector2.Zero;
    }

    public void OnDrag(PointerEventData data)
    {
        if (data != m_Holder || m_ContainerRect.IsNull())
        {
            return;
        }

        Rect container = m_ContainerRect.Rect;
        float travel = container.Size[Axis] * (1 - m_Size);
        if (travel <= 0 || !CanvasPlane.TryScreenToLocal(m_ContainerRect, data.Position, data.PressCamera, out Vector2 local))
        {
            return;
        }

        Vector2 corner = local - m_Offset - container.Min - ((m_HandleRect!.Rect.Size - m_HandleRect.SizeDelta) / 2);
        float way = corner[Axis] / travel;
        Set(IsReversed ? 1 - way : way);
    }

    protected override void OnEnable()
    {
        FindContainer();
        Set(m_Value, false);
        ShowHandle();
    }

    protected override void OnDisable()
    {
        m_Holder = null;
        m_IsPointerDownAndNotDragging = false;
    }

    private static float Wrap(float input) => input >= 0 ? input % 1 : (1 - (-input % 1)) % 1;

    private void FindContainer() => m_ContainerRect = m_HandleRect.IsNull() ? null : m_HandleRect.Parent as RectTransform;

    /// <summary>Both ends of the handle hang at the same point, so that it keeps its own length.</summary>
    private void ShowHandle()
    {
        if (m_ContainerRect.IsNull())
        {
            return;
        }

        Vector2 min = Vector2.Zero;
        Vector2 max = Vector2.One;
        min[Axis] = max[Axis] = IsReversed ? 1 - value : value;
        m_HandleRect!.AnchorMin = min;
        m_HandleRect.AnchorMax = max;
    }

    /// <summary>Moves the handle a step a frame towards a finger that rests beside it, and never back once it has passed.</summary>
    private IEnumerator StepTowards(PointerEventData data)
    {
        float sign = 0;
        while (m_IsPointerDownAndNotDragging && !m_HandleRect.IsNull())
        {
            if (!CanvasPlane.Contains(m_HandleRect, data.Position, data.EnterCamera)
                && CanvasPlane.TryScreenToLocal(m_HandleRect, data.Position, data.PressCamera, out Vector2 local))
            {
                float side = local[Axis] > 0 ? 1 : -1;
                if (sign != 0 && side != sign)
                {
                    break;
                }

                sign = side;
                Set(value + (sign * m_Size));
            }

            yield return Wait.EndOfFrame;
        }
    }
}
