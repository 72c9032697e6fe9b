/*
 * Passes the pointer events that reach this component straight on to three authored events, one
 * each for down, up and drag; the data goes along unchanged, so telling the buttons apart is left
 * to the listeners.
 */
using Engine;

namespace App.Sequence.Battle;

/// <summary>Tells how a finger holds the shield's button.</summary>
public sealed class GuardTouch : Component, IPointerDownHandler, IPointerUpHandler, IDragHandler
{
    [Authored] private Event<PointerEventData> m_OnPointerDown = new();
    [Authored] private Event<PointerEventData> m_OnPointerUp = new();
    [Authored] private Event<PointerEventData> m_OnDrag = new();

    public void OnPointerDown(PointerEventData data) => m_OnPointerDown.Invoke(data);

    public void OnPointerUp(PointerEventData data) => m_OnPointerUp.Invoke(data);

    public void OnDrag(PointerEventData data) => m_OnDrag.Invoke(data);
}
