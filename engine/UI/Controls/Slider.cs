/*
 * Turns presses and drags into a value and draws it as a bar and a handle. Follow measures the
 * finger's place and hands it to NormalizedValue; from there, as from the other setters, Set
 * limits the value, stores it, redraws and tells the listeners. OnCreate limits the authored value
 * by itself and tells nobody.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows a number between two others by a filled bar and a handle, and lets the player drag it. Runs along its longer side.</summary>
public class Slider : Selectable, IInitializePotentialDragHandler, IDragHandler
{
    [Authored] private float m_MinValue;
    [Authored] private float m_MaxValue = 1;
    [Authored] private bool m_WholeNumbers;
    [Authored] private float m_Value;
    [Authored] private RectTransform? m_Fill;
    [Authored] private RectTransform? m_Handle;
    [Authored] private Event<float> m_OnValueChanged = new();

    public float MinValue
    {
        get => m_MinValue;
        set
        {
            m_MinValue = value;
            Adjust();
        }
    }

    public float MaxValue
    {
        get => m_MaxValue;
        set
        {
            m_MaxValue = value;
            Adjust();
        }
    }

    public bool WholeNumbers
    {
        get => m_WholeNumbers;
        set
        {
            m_WholeNumbers = value;
            Adjust();
        }
    }

    /// <summary>Kept between the two ends; setting it tells the listeners, if it changes anything.</summary>
    public float Value { get => m_Value; set => Set(value, true); }

    /// <summary>The value's place between the two ends, from 0 to 1.</summary>
    public float NormalizedValue
    {
        // Equal ends would divide by zero, so the place is then 0.
        get => m_MaxValue == m_MinValue ? 0 : (m_Value - m_MinValue) / (m_MaxValue - m_MinValue);
        set => Value = float.Lerp(m_MinValue, m_MaxValue, value);
    }

    public RectTransform? Fill => m_Fill;

    public RectTransform? Handle => m_Handle;

    public Event<float> OnValueChanged => m_OnValueChanged;

    public void SetWithoutEvent(float value) => Set(value, false);

    public override void OnPointerDown(PointerEventData data)
    {
        base.OnPointerDown(data);
        Follow(data);
    }

    public void OnInitializePotentialDrag(PointerEventData data) => data.UseDragThreshold = false;

    public void OnDrag(PointerEventData data) => Follow(data);

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Value = Limit(m_Value);
        ShowValue();
    }

    private void Follow(PointerEventData data)
    {
        // The finger is measured in the parent of the handle, or without a handle that of the
        // fill, since they move along it; the slider's own rectangle is the last resort.
        RectTransform rect = (m_Handle ?? m_Fill)?.Parent as RectTransform ?? (RectTransform)Transform;
        if (data.Button == PointerButton.Left && IsInteractable
            && CanvasPlane.TryScreenToLocal(rect, data.Position, data.PressCamera, out Vector2 local))
        {
            int axis = ((RectTransform)Transform).GetLongerAxis();
            NormalizedValue = Math.Clamp((local[axis] - rect.Rect.Min[axis]) / rect.Rect.Size[axis], 0, 1);
        }
    }

    private void Adjust()
    {
        Set(m_Value, true);
        // Set returns early when the value stays, yet its place may have moved: 5 is at 0.5
        // between 0 and 10, but at 0.25 between 0 and 20.
        ShowValue();
    }

    private void Set(float value, bool tells)
    {
        float limited = Limit(value);
        if (limited == m_Value)
        {
            return;
        }

        m_Value = limited;
        ShowValue();
        if (tells)
        {
            m_OnValueChanged.Invoke(limited);
        }
    }

    private float Limit(float value)
    {
        // If the ends cross, m_MinValue wins, where Math.Clamp would throw: with 5 and 3 the
        // result is 5.
        float limited = float.Max(m_MinValue, float.Min(value, m_MaxValue));
        // Halves go to the even neighbour: 2.5 becomes 2, 3.5 becomes 4.
        return m_WholeNumbers ? MathF.Round(limited) : limited;
    }

    private void ShowValue()
    {
        int axis = ((RectTransform)Transform).GetLongerAxis();
        float share = NormalizedValue;
        // A filled image shows a share of its picture; any other fill is itself stretched from the
        // start to the value's place.
        if (m_Fill?.GetComponent<Image>() is { Kind: ImageKind.Filled } image)
        {
            image.FillAmount = share;
        }
        else
        {
            m_Fill?.Span(axis, 0, share);
        }

        m_Handle?.Pin(axis, share);
    }
}
