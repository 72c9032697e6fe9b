using System;
using System.Collections.Generic;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>Draws what each camera sees into its target.</summary>
internal sealed class ScenePainter(Graphics graphics, Func<Viewport> playArea) : IPainter, IDisposable
{
    private readonly CanvasPainter m_Canvases = new(graphics);

    public void BeginFrame()
    {
    }

    public void Draw(Camera camera, IReadOnlyList<Canvas> canvases)
    {
        GL gl = graphics.Api;
        Viewport area = playArea();
        gl.Viewport(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        Wipe(camera);
        Matrix4x4 viewProjection = camera.ViewMatrix * camera.ProjectionMatrix;
        graphics.SetBlending(true);
        graphics.SetCulling(false);
        graphics.SetDepth(test: false, write: false);
        foreach (Canvas canvas in canvases)
        {
            m_Canvases.Draw(canvas, viewProjection);
        }
    }

    public void Dispose() => m_Canvases.Dispose();

    private void Wipe(Camera camera)
    {
        if (camera.Clear == CameraClear.Nothing)
        {
            return;
        }

        Color color = camera.Background;
        graphics.Api.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        graphics.SetDepth(test: true, write: true);
        graphics.Api.Clear(
            (camera.Clear.HasFlag(CameraClear.Color) ? ClearBufferMask.ColorBufferBit : 0) | (camera.Clear.HasFlag(CameraClear.Depth) ? ClearBufferMask.DepthBufferBit : 0));
    }
}
