namespace Engine;

// Components implement what they want to hear of. An event goes to the nearest object, from the touched one upwards,
// that handles it; a whole drag, from potential to end, goes to the nearest one that handles its movement.

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEventData data);
}

/// <summary>Comes before the click; also when a drag of something else takes the press over.</summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEventData data);
}

public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEventData data);
}

public interface IPointerExitHandler
{
    void OnPointerExit(PointerEventData data);
}

/// <summary>Pressed and released over the same handler.</summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEventData data);
}

/// <summary>Comes with the press on something that can be dragged.</summary>
public interface IInitializePotentialDragHandler
{
    void OnInitializePotentialDrag(PointerEventData data);
}

public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEventData data);
}

public interface IDragHandler
{
    void OnDrag(PointerEventData data);
}

public interface IEndDragHandler
{
    void OnEndDrag(PointerEventData data);
}

/// <summary>Something else was dragged here and let go.</summary>
public interface IDropHandler
{
    void OnDrop(PointerEventData data);
}

/// <summary>The wheel was turned over it.</summary>
public interface IScrollHandler
{
    void OnScroll(PointerEventData data);
}

public interface ISelectHandler
{
    void OnSelect(EventData data);
}

public interface IDeselectHandler
{
    void OnDeselect(EventData data);
}

/// <summary>Enter was pressed while it was selected.</summary>
public interface ISubmitHandler
{
    void OnSubmit(EventData data);
}
