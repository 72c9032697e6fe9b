/*
 * Repeats the drawing of a finished frame straight from the world camera's batches, as the
 * yardstick for SteadyFrame. The constructor copies the batches and canvases, so it has to run
 * after a frame has filled the camera's list, and later changes to the batches aren't followed.
 */
using System.Collections.Generic;
using Engine;
using Engine.Native;
using Silk.NET.OpenGL;

namespace Bench;

/// <summary>Draws what two cameras saw last, without looking at a single object: the numbers go to the card, then one call a batch.</summary>
internal sealed class BareFrame(Window window, Camera world, Camera front)
{
    private readonly Batch[] m_Batches = world.List.Batches.ToArray();
    private readonly MeshMemory m_Memory = window.Painter.Meshes;
    private readonly List<Canvas> m_Canvases = [.. EngineHost.Current.Drawing.Canvases];
    private int m_Drawing = -1;

    public void Draw()
    {
        GL gl = window.Graphics.Api;
        // Counts down from -1, so that each Draw passes the shaders a number it hasn't passed
        // before: -2, then -3.
        m_Drawing--;
        window.Painter.BeginFrame();
        window.Graphics.SetBlending(false);
        window.Graphics.SetCulling(true);
        window.Graphics.SetDepth(test: true, write: true);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        // Marks the list as changed before binding it, so that this side pays for the upload in
        // each frame, too.
        world.List.IsChanged = true;
        GlObjects.Bind(world.List, window.Graphics);
        foreach (Batch batch in m_Batches)
        {
            GlShader.Of(batch.Look.Material.Shader, window.Graphics).Use(world.List, m_Drawing, batch);
            GlMesh.Of(batch.Look.Mesh, m_Memory).Draw(batch.Count);
        }

        window.Painter.Draw(front, front.List, m_Canvases);
        // Waits for the card, as SteadyFrame's own frame does; otherwise the time would end with
        // the commands handed over, not carried out.
        gl.Finish();
    }
}
