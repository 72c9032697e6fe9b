using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>Draws a shape that the player can draw, in the middle of the screen.</summary>
public sealed class PointCloudGestureLineRenderer : ScreenLineRenderer
{
    /// <summary>Pixels.</summary>
    [Authored] private float m_Scale = 384;

    public void Render(PointCloudTemplate template)
    {
        List<Vector2> points = [];
        foreach (Vector2 point in template.Points)
        {
            points.Add((point * m_Scale) + (EngineHost.Current.Screen.Size / 2));
        }

        Draw(points);
    }
}
