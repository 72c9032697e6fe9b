using System;
using System.Numerics;

namespace Engine.Native;

/// <summary>Draws canvases from their vertex arrays.</summary>
internal sealed class CanvasPainter(Graphics graphics) : IDisposable
{
    /// <summary>
    /// Called for each canvas that a camera sees, in its order. Blending is on, the depth is neither tested nor written,
    /// both sides show; program, vertex array and texture units are the painter's to choose.
    /// </summary>
    public void Draw(Canvas canvas, in Matrix4x4 viewProjection)
    {
        _ = graphics;
        _ = canvas;
        _ = viewProjection;
    }

    public void Dispose()
    {
    }
}
