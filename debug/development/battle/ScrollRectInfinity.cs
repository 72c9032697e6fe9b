using Engine;

namespace App.Sequence.Development.BattleTest;

/// <summary>Can jump to either end while a finger drags it, which goes on dragging nothing.</summary>
public sealed class ScrollRectInfinity : ScrollRect
{
    private bool m_IsIgnoreDrag;

    /// <param name="value">1 for the top, 0 for the bottom.</param>
    public void ResetVertical(float value)
    {
        VerticalNormalizedPosition = value;
        StopMovement();
        m_IsIgnoreDrag = IsDragging;
    }

    public override void OnDrag(PointerEventData data)
    {
        if (!m_IsIgnoreDrag)
        {
            base.OnDrag(data);
        }
    }

    public override void OnEndDrag(PointerEventData data)
    {
        m_IsIgnoreDrag = false;
        base.OnEndDrag(data);
    }
}
