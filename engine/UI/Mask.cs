using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows and lets touch only what lies in its rectangle, for all that is below it.</summary>
public sealed class Mask : Component
{
    /// <summary>The one around it.</summary>
    internal Mask? Outer { get; set; }

    /// <summary>What it shows of the canvas that is being drawn.</summary>
    internal CanvasClip Clip { get; private set; }

    internal void UpdateClip(Canvas canvas)
    {
        Vector2 min = new(float.PositiveInfinity);
        Vector2 max = new(float.NegativeInfinity);
        Matrix4x4 place = canvas.PlaceOf(Transform);
        Rect rect = ((RectTransform)Transform).Rect;
        ReadOnlySpan<Vector2> corners = [rect.Min, rect.Max, new(rect.X, rect.YMax), new(rect.XMax, rect.Y)];
        foreach (Vector2 corner in corners)
        {
            Vector2 inCanvas = Vector2.Transform(corner, place);
            min = Vector2.Min(min, inCanvas);
            max = Vector2.Max(max, inCanvas);
        }

        Clip = CanvasClip.Of(min, max);
        if (Outer is not null)
        {
            Clip = Clip.Intersect(Outer.Clip);
        }
    }

    protected override void OnEnable() => Canvas.MarkTreeChanged();

    protected override void OnDisable() => Canvas.MarkTreeChanged();
}
