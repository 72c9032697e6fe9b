using System.Numerics;

namespace Engine;

/// <summary>Where a finger or the mouse is and what it does. Each has one that lives on: who keeps it reads the present state.</summary>
public sealed class PointerEventData : EventData
{
    public int Finger { get; init; }

    public PointerButton Button { get; set; }

    /// <summary>In pixels of the play area from its lower left, as all positions here.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>From the last position to this one.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Notches of the wheel, positive away from the player.</summary>
    public float WheelSteps { get; set; }

    /// <summary>The object right under the finger, whoever handles the event.</summary>
    public GameObject? PointerEnter { get; set; }

    /// <summary>The object that is dragged, or would be once the finger has moved far enough.</summary>
    public GameObject? PointerDrag { get; set; }

    /// <summary>The camera that sees <see cref="PointerEnter"/>.</summary>
    public Camera? EnterCamera { get; set; }

    /// <summary>The camera that saw what was pressed.</summary>
    public Camera? PressCamera { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>The press may still be a click. Whoever takes it for something else switches that off, such as a list that it has stopped.</summary>
    public bool MayClick { get; set; } = true;

    /// <summary>Switched off at the potential drag, the drag begins with the first movement.</summary>
    public bool UseDragThreshold { get; set; } = true;

    /// <summary>Whether another finger holds what this one wants to drag as well; it is the other's until that lets go.</summary>
    public bool YieldsTo(PointerEventData? holder) => holder is { IsDragging: true } && holder != this;
}
