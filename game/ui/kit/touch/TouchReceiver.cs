using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Tells taps, long taps and drags on its object apart. One press is only one of them.</summary>
public sealed class TouchReceiver : PressReceiver, IInitializePotentialDragHandler, IDragHandler, IEndDragHandler
{
    [Authored] private float m_DragDistanceThreshold = 10;
    [Authored] private Event<GameObject> m_OnClick = new();
    [Authored] private Event<GameObject, PointerEventData> m_OnInitializePotentialDrag = new();
    [Authored] private Event<GameObject, PointerEventData> m_OnBeginDrag = new();
    [Authored] private Event<GameObject, PointerEventData> m_OnDrag = new();
    [Authored] private Event<GameObject, PointerEventData> m_OnEndDrag = new();

    private ScrollRect? m_List;
    private bool m_Dragging;
    private PointerEventData? m_Holder;

    public Event<GameObject> onClick => m_OnClick;

    public Event<GameObject, PointerEventData> onInitializePotentialDrag => m_OnInitializePotentialDrag;

    public Event<GameObject, PointerEventData> onBeginDrag => m_OnBeginDrag;

    public Event<GameObject, PointerEventData> onDrag => m_OnDrag;

    /// <summary>Comes for every drag that ends here, also for one that never began because a long tap was going on.</summary>
    public Event<GameObject, PointerEventData> onEndDrag => m_OnEndDrag;

    /// <summary>Lets a drag that begins here move the list around it. Otherwise it ends here. Rows may say so each time they are filled.</summary>
    public void PassDragsTo(ScrollRect list) => m_List = list;

    public void OnInitializePotentialDrag(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            m_OnInitializePotentialDrag.Invoke(GameObject, data);
            m_List?.OnInitializePotentialDrag(data);
        }
    }

    public void OnDrag(PointerEventData data)
    {
        if (data.Button != PointerButton.Left || data.YieldsTo(m_Holder)
            || Vector2.DistanceSquared(data.Position, data.PressPosition) < m_DragDistanceThreshold * m_DragDistanceThreshold)
        {
            return;
        }

        if (m_Dragging)
        {
            m_OnDrag.Invoke(GameObject, data);
            m_List?.OnDrag(data);
        }
        else if (m_State != State.Enabled)
        {
            m_State = State.None;
            m_Dragging = true;
            m_Holder = data;
            m_OnBeginDrag.Invoke(GameObject, data);
            m_List?.OnBeginDrag(data);
        }
    }

    public void OnEndDrag(PointerEventData data)
    {
        if (data.Button == PointerButton.Left && !data.YieldsTo(m_Holder))
        {
            m_Dragging = false;
            m_Holder = null;
            m_OnEndDrag.Invoke(GameObject, data);
            m_List?.OnEndDrag(data);
        }
    }

    private protected override void OnShortTap() => m_OnClick.Invoke(GameObject);
}
