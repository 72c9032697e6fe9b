/*
 * Run takes the state of one finger and leads it through the private steps. Place does the hit
 * test and sends exit and enter events, Press looks up who handles the press, MoveOn begins and
 * continues a drag, and Release sends up, click, drop and end of drag. All steps share m_Data,
 * which the handlers get too: what they change in it, such as MayClick or UseDragThreshold, steers
 * the steps that follow. Press must come before MoveOn can drag, because it sets PointerDrag and
 * PressPosition.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns what one finger does into events for the objects under it.</summary>
internal sealed class Pointer(int finger, InputSystem input)
{
    /// <summary>Pixels that a press may move and still be a click.</summary>
    private const float DragThreshold = 10;

    private readonly PointerEventData m_Data = new() { Finger = finger };
    /// <summary>
    /// Kept apart because the object that handles the enter event need not be the one that handles
    /// the exit.
    /// </summary>
    private GameObject? m_EnterTarget;
    private GameObject? m_ExitTarget;
    /// <summary>
    /// Chosen at the press, so the up event goes there even if the finger lifts elsewhere.
    /// </summary>
    private GameObject? m_UpTarget;
    private GameObject? m_ClickTarget;

    /// <summary>As the last hit test found it; stays true in the frame in which the finger lifts.</summary>
    public bool IsOverInterface { get; private set; }

    /// <summary>The interface object under the finger, or none; what stands in the world isn't in the way of gestures.</summary>
    public GameObject? Over { get; private set; }

    public void Run(Finger state)
    {
        if (state.Phase == FingerPhase.Started)
        {
            Place(state.StartPosition);
            // Place has measured from where the finger was last. Lifted at (100, 100) and put down
            // at (400, 300), it would report a movement of (300, 200) that nobody made.
            m_Data.Delta = Vector2.Zero;
            Press();
            if (state.Position != state.StartPosition)
            {
                MoveOn(state.Position);
            }
        }
        else if (state.Phase != FingerPhase.None)
        {
            // An ended touch passes here too, so its last movement reaches the drag before Release
            // ends it.
            MoveOn(state.Position);
        }
        else if (state.Delta != Vector2.Zero)
        {
            Place(state.Position);
        }

        if (state.Phase == FingerPhase.Ended)
        {
            Release(state.IsCancelled);
            // A finger that doesn't hover is nowhere once lifted, so whatever it was over gets its
            // exit event now.
            if (!state.Hovers)
            {
                Enter(null);
            }
        }
    }

    /// <summary>The press becomes no click any more.</summary>
    public void DropClick() => m_ClickTarget = null;

    private void Place(Vector2 position)
    {
        m_Data.Delta = position - m_Data.Position;
        m_Data.Position = position;

        // The interface is in front of the world: only where it isn't hit may anything else be.
        Graphic? hit = HitTest.Find(position);
        IsOverInterface = hit is not null;
        (GameObject? over, m_Data.EnterCamera) = hit is null ? EngineHost.Current.Colliders.FindTouched(position) : (hit.GameObject, hit.Canvas?.Camera);
        Over = HitTest.IsInFront(hit) ? over : null;
        Enter(over);
    }

    /// <summary>
    /// Exit goes out before enter, and each only if its handler changes: between two objects with
    /// the same handler, nothing is sent. Null leaves everything.
    /// </summary>
    private void Enter(GameObject? target)
    {
        if (m_Data.PointerEnter == target)
        {
            return;
        }

        m_Data.PointerEnter = target;
        GameObject? exitTarget = HandlerCalls.Find<IPointerExitHandler>(target);
        if (m_ExitTarget != exitTarget)
        {
            HandlerCalls.Send<IPointerExitHandler, PointerEventData>(m_ExitTarget, m_Data, static (handler, data) => handler.OnPointerExit(data));
            m_ExitTarget = exitTarget;
        }

        GameObject? enterTarget = HandlerCalls.Find<IPointerEnterHandler>(target);
        if (m_EnterTarget != enterTarget)
        {
            m_EnterTarget = enterTarget;
            HandlerCalls.Send<IPointerEnterHandler, PointerEventData>(enterTarget, m_Data, static (handler, data) => handler.OnPointerEnter(data));
        }
    }

    private void Press()
    {
        GameObject? over = m_Data.PointerEnter;
        m_Data.PressPosition = m_Data.Position;
        m_Data.PressCamera = m_Data.EnterCamera;
        // Both switches are set anew before any handler is called, so that a handler's change
        // holds for this press only.
        m_Data.UseDragThreshold = true;
        m_Data.MayClick = true;
        m_Data.PointerDrag = HandlerCalls.Find<IDragHandler>(over);
        m_UpTarget = HandlerCalls.Find<IPointerUpHandler>(over);
        m_ClickTarget = HandlerCalls.Find<IPointerClickHandler>(over);
        GameObject? downTarget = HandlerCalls.Find<IPointerDownHandler>(over);

        // Comes before the down event: a handler that selects something there would otherwise lose
        // it again.
        if (HandlerCalls.Find<ISelectHandler>(over) != input.Selected)
        {
            input.Select(null, m_Data);
        }

        HandlerCalls.Send<IPointerDownHandler, PointerEventData>(downTarget, m_Data, static (handler, data) => handler.OnPointerDown(data));
        HandlerCalls.Send<IInitializePotentialDragHandler, PointerEventData>(
            m_Data.PointerDrag, m_Data, static (handler, data) => handler.OnInitializePotentialDrag(data));
    }

    private void MoveOn(Vector2 position)
    {
        // Also without a movement: the interface may have moved under the finger.
        Place(position);
        if (m_Data.Delta == Vector2.Zero || m_Data.PointerDrag is null)
        {
            return;
        }

        if (!m_Data.IsDragging)
        {
            float threshold = m_Data.UseDragThreshold ? DragThreshold : 0;
            // Compared as squares. Pressed at (100, 100), a move to (106, 107) gives 85 of 100 and
            // waits; (106, 108) gives 100 and begins the drag. With a threshold of 0, any movement
            // does.
            if (Vector2.DistanceSquared(position, m_Data.PressPosition) < threshold * threshold)
            {
                return;
            }

            BeginDrag();
        }

        HandlerCalls.Send<IDragHandler, PointerEventData>(m_Data.PointerDrag, m_Data, static (handler, data) => handler.OnDrag(data));
    }

    private void BeginDrag()
    {
        m_Data.IsDragging = true;
        // Another object that took the press gets its up event now and loses the click. If the
        // dragged object handles these itself, it keeps both until the release.
        if (m_UpTarget != m_Data.PointerDrag)
        {
            SendUp();
        }

        if (m_ClickTarget != m_Data.PointerDrag)
        {
            m_ClickTarget = null;
        }

        HandlerCalls.Send<IBeginDragHandler, PointerEventData>(m_Data.PointerDrag, m_Data, static (handler, data) => handler.OnBeginDrag(data));
    }

    private void Release(bool isCancelled)
    {
        if (isCancelled)
        {
            // What it was over must not take it for lifted there.
            m_Data.MayClick = false;
            Enter(null);
        }

        // Drop target and click are settled before any event goes out. OnPointerUp can therefore
        // no longer prevent the click through MayClick. After a cancelled touch nothing is under
        // the finger, so there is neither drop nor click.
        GameObject? over = m_Data.PointerEnter;
        GameObject? dropTarget = m_Data.IsDragging ? HandlerCalls.Find<IDropHandler>(over) : null;
        bool isClick = m_Data.MayClick && m_ClickTarget is not null && m_ClickTarget == HandlerCalls.Find<IPointerClickHandler>(over);
        SendUp();
        if (isClick)
        {
            HandlerCalls.Send<IPointerClickHandler, PointerEventData>(m_ClickTarget, m_Data, static (handler, data) => handler.OnPointerClick(data));
        }

        HandlerCalls.Send<IDropHandler, PointerEventData>(dropTarget, m_Data, static (handler, data) => handler.OnDrop(data));
        if (m_Data.IsDragging)
        {
            // A list may have hidden the row that it was dragged by.
            HandlerCalls.Send<IEndDragHandler, PointerEventData>(m_Data.PointerDrag, m_Data, static (handler, data) => handler.OnEndDrag(data), withHidden: true);
        }

        // Reset last, because the handlers of drop and end of drag still read IsDragging and
        // PointerDrag.
        m_ClickTarget = null;
        m_Data.IsDragging = false;
        m_Data.PointerDrag = null;
    }

    private void SendUp()
    {
        // Cleared before sending: after BeginDrag has sent the up event, Release finds no target
        // left for a second one.
        GameObject? target = m_UpTarget;
        m_UpTarget = null;
        HandlerCalls.Send<IPointerUpHandler, PointerEventData>(target, m_Data, static (handler, data) => handler.OnPointerUp(data));
    }
}
