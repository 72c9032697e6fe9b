using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>Base of what draws through points of the screen, with all lines on and below its object: a stroke may have an edge.</summary>
public abstract class ScreenLineRenderer : Component
{
    [Authored] private Camera m_Camera = null!;

    /// <summary>How far before the camera.</summary>
    [Authored] private float m_Distance = 1;

    private readonly List<Vector3> m_Positions = [];
    private LineRenderer[] m_LineRenderers = [];

    public Vector3 GetWorldPosition(Vector2 screenPosition) => m_Camera.ScreenToWorld(new Vector3(screenPosition, m_Distance));

    /// <summary>Draws nothing.</summary>
    public virtual void ResetPoint() => Draw([]);

    /// <summary>In place of what was drawn before.</summary>
    protected void Draw(List<Vector2> screenPositions)
    {
        m_Positions.Clear();
        foreach (Vector2 position in screenPositions)
        {
            m_Positions.Add(GetWorldPosition(position));
        }

        foreach (LineRenderer line in m_LineRenderers)
        {
            line.Clear();
            line.Add(CollectionsMarshal.AsSpan(m_Positions));
        }
    }

    protected override void OnCreate() => m_LineRenderers = [.. GameObject.GetComponentsInChildren<LineRenderer>(true)];
}
