using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows by its handle which part of something long is seen, and lets the player drag it. Runs along its longer side, from the left or from below.</summary>
public class Scrollbar : Selectable, IInitializePotentialDragHandler, IDragHandler
{
    [Authored] private RectTransform m_Handle = null!;
    [Authored] private float m_Value;
    [Authored] private float m_Size = 0.2f;
    [Authored] private Event<float> m_OnValueChanged = new();

    private float m_LeastLength;
    private float m_Grip;

    /// <summary>From 0 to 1; setting it tells the listeners, if it changes anything.</summary>
    public float Value
    {
        get => m_Value;
        set
        {
            float limited = Math.Clamp(value, 0, 1);
            if (limited != m_Value)
            {
                m_Value = limited;
                ShowHandle();
                m_OnValueChanged.Invoke(limited);
            }
        }
    }

    /// <summary>The part that is seen, from 0 to 1; the handle never gets shorter than it was made.</summary>
    public float Size
    {
        get => m_Size;
        set
        {
            float limited = Math.Clamp(value, 0, 1);
            if (limited != m_Size)
            {
                m_Size = limited;
                ShowHandle();
            }
        }
    }

    public Event<float> OnValueChanged => m_OnValueChanged;

    private int Axis => ((RectTransform)Transform).GetLongerAxis();

    private float HandleShare
    {
        get
        {
            float length = ((RectTransform)Transform).Rect.Size[Axis];
            return length <= 0 ? 1 : Math.Clamp(float.Max(m_Size, m_LeastLength / length), 0, 1);
        }
    }

    /// <summary>Beside the handle, its middle jumps to the finger.</summary>
    public override void OnPointerDown(PointerEventData data)
    {
        base.OnPointerDown(data);
        float share = HandleShare;
        float at = GetPlace(data) - (m_Value * (1 - share));
        m_Grip = at >= 0 && at <= share ? at : share / 2;
        Follow(data);
    }

    public void OnInitializePotentialDrag(PointerEventData data) => data.UseDragThreshold = false;

    public void OnDrag(PointerEventData data) => Follow(data);

    protected override void OnCreate()
    {
        base.OnCreate();
        m_LeastLength = m_Handle.Rect.Size[Axis];
        ShowHandle();
    }

    private void Follow(PointerEventData data)
    {
        float free = 1 - HandleShare;
        if (data.Button == PointerButton.Left && IsInteractable && free > 0)
        {
            Value = (GetPlace(data) - m_Grip) / free;
        }
    }

    /// <summary>Where the finger is along the bar, from 0 to 1.</summary>
    private float GetPlace(PointerEventData data)
    {
        RectTransform rect = (RectTransform)Transform;
        return CanvasPlane.TryScreenToLocal(rect, data.Position, data.PressCamera, out Vector2 local)
            ? (local[Axis] - rect.Rect.Min[Axis]) / rect.Rect.Size[Axis]
            : m_Value;
    }

    private void ShowHandle()
    {
        float share = HandleShare;
        float start = m_Value * (1 - share);
        m_Handle.Span(Axis, start, start + share);
    }
}
