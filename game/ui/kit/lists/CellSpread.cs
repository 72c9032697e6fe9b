using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>Spreads as many cells as fit evenly over the width or height of what holds them.</summary>
internal readonly struct CellSpread
{
    private readonly float m_First;
    private readonly float m_Last;

    /// <param name="length">Of the whole.</param>
    /// <param name="cell">Length of one cell.</param>
    /// <param name="margin">From either edge to the outer cells.</param>
    public CellSpread(float length, float cell, float margin)
    {
        Count = cell > 0 ? (int)(length / cell) : 0;
        m_First = margin + (cell / 2);
        m_Last = length - m_First;
    }

    public int Count { get; }

    /// <summary>From the edge to the middle of a cell; a single one is where the first would be.</summary>
    public float GetCenter(int index) => float.Lerp(m_First, m_Last, (float)index / int.Max(Count - 1, 1));

    /// <summary>Where an object's pivot has to be for its middle to lie so far in from the left edge of its parent.</summary>
    public static float GetLocalX(RectTransform cell, float center) => GetEdges(cell).X + center - cell.Rect.Center.X;

    /// <summary>The same, down from the upper edge.</summary>
    public static float GetLocalY(RectTransform cell, float center) => GetEdges(cell).Y - center - cell.Rect.Center.Y;

    private static Vector2 GetEdges(RectTransform cell) => cell.Parent is RectTransform parent ? new Vector2(parent.Rect.X, parent.Rect.YMax) : default;
}
