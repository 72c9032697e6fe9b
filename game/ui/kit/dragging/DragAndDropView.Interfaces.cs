using System;
using System.Numerics;
using Engine;

namespace App.UI;

public sealed partial class DragAndDropView
{
    /// <summary>Decides what can be dragged and what a drop does: a screen, as a rule.</summary>
    public interface IDroppedObject
    {
        /// <summary>Whether the icon can be dragged, and which of the view's stand-ins takes its place.</summary>
        bool BeginDragging(out int index, GameObject go, PointerEventData eventData);

        void Dragging(GameObject go, PointerEventData eventData);

        /// <param name="dragging">The stand-in.</param>
        /// <param name="go">The icon that the drag began on.</param>
        /// <param name="eventData">Where it was let go.</param>
        DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData);
    }

    /// <summary>Stands in for an icon while that is dragged.</summary>
    public interface IDraggableObject
    {
        /// <summary>Takes the look of an icon.</summary>
        void InitializeObject(GameObject go);

        /// <summary>Lets go of it.</summary>
        void FinalizeObject();

        /// <summary>Shows that the drop was taken, then calls back.</summary>
        void Succeed(Action onFinish);

        /// <summary>Shows that the drop was refused, then calls back.</summary>
        void Fail(Action onFinish);

        GameObject gameObject { get; }

        Transform transform { get; }

        Vector2 anchoredPosition { set; }
    }
}
