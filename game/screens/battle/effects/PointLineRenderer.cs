using System.Collections.Generic;
using System.Numerics;

namespace App.Sequence.Battle.Effects;

/// <summary>Keeps the points of a stroke and draws it.</summary>
public sealed class PointLineRenderer : ScreenLineRenderer
{
    /// <summary>On the screen; whoever has the list sees it change.</summary>
    public List<Vector2> points { get; } = [];

    /// <returns>Where it lies in the world.</returns>
    public Vector3 AddPoint(Vector2 screenPosition)
    {
        points.Add(screenPosition);
        Draw(points);
        return GetWorldPosition(screenPosition);
    }

    /// <summary>Nothing shows any more; the points stay.</summary>
    public void Hide() => base.ResetPoint();

    public override void ResetPoint()
    {
        points.Clear();
        base.ResetPoint();
    }
}
