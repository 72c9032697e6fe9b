/*
 * Draws a frame's cameras one after another with OpenGL. BeginFrame clears the window, then Draw
 * runs for a camera: it picks the target, wipes it, draws the batches up to the canvas queue, the
 * canvases, the later batches and last the camera's blits. EndFrame has the targets put a smoothed
 * play area into the window. Scene and blits share DrawMeshes, which sets the card's state anew
 * for a batch, so canvases and wipes needn't restore what they change.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>Draws what each camera sees into its target.</summary>
internal sealed class ScenePainter : IPainter, IDisposable
{
    private readonly Graphics m_Graphics;
    private readonly Color m_BarColor;
    private readonly Targets m_Targets;
    private readonly DrawList m_Blit = new();
    private readonly Mesh m_Whole = new();
    private CanvasPainter? m_Canvases;
    /// <summary>
    /// Goes up with a camera and with a blit, so that GlShader.Use can tell one drawing from the
    /// next.
    /// </summary>
    private int m_Drawing;

    /// <param name="graphics">The card.</param>
    /// <param name="barColor">Fills what the play area leaves free in the window.</param>
    /// <param name="targets">Where the cameras draw; disposed with this.</param>
    public ScenePainter(Graphics graphics, Color barColor, Targets targets)
    {
        m_Graphics = graphics;
        m_BarColor = barColor;
        m_Targets = targets;
        Meshes = new MeshMemory(graphics);
        // These corners are the edges of clip space: a shader that passes them on untransformed
        // fills the viewport, with UV (0, 0) at the lower left.
        m_Whole.SetVertices([new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)]);
        m_Whole.SetUvs([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        m_Whole.SetTriangles([0, 1, 2, 0, 2, 3]);
    }

    public MeshMemory Meshes { get; }

    /// <summary>A frame was drawn that the window doesn't show yet.</summary>
    public bool HasNewFrame { get; set; }

    /// <summary>Made when there is something to draw with it: the first frame is a plain cover.</summary>
    private CanvasPainter Canvases => m_Canvases ??= new CanvasPainter(m_Graphics);

    public void BeginFrame()
    {
        HasNewFrame = true;
        m_Graphics.DrawCount = 0;
        // Turns the scissor off, so the wipe reaches the bars too; UseScreen would keep it to the
        // play area.
        m_Targets.UseWindow();
        Wipe(CameraClear.Color, m_BarColor);
        if (m_Targets.IsSmooth)
        {
            // The play area is drawn elsewhere first, and not every camera wipes.
            m_Targets.UseScreen(new Rect(0, 0, 1, 1));
            Wipe(CameraClear.Color, m_BarColor);
        }
    }

    public void EndFrame() => m_Targets.Finish();

    public bool Prepare(Texture texture) => GlTexture.Prepare(texture, m_Graphics);

    public void Draw(Camera camera, DrawList list, IReadOnlyList<Canvas> canvases)
    {
        m_Drawing++;
        if (camera.Target is { IsDestroyed: true })
        {
            return;
        }

        UseTarget(camera);
        // A camera that only wipes has no edges to smooth and is spared the two transfers.
        bool hasContent = !list.Batches.IsEmpty || canvases.Count > 0;
        // Only for textures with a living depth texture: without a target the pattern fails, as
        // UseScreen already leads to the smooth screen.
        bool isSmooth = hasContent && m_Targets.IsSmooth && camera is { Target.Format: TextureFormat.Rgba, TargetDepth.IsDestroyed: false };
        if (isSmooth)
        {
            // Must come before the wipe: it copies over what the camera doesn't clear and leaves
            // the smooth framebuffer bound, so that the wipe lands there. With a clear of depth
            // only, the colours drawn earlier are carried along.
            m_Targets.BeginSmooth(camera.Clear);
        }

        Wipe(camera.Clear, camera.Background);
        ReadOnlySpan<Batch> batches = list.Batches;
        int next = 0;
        // Counts on batches sorted by queue: the split is at the first one above Canvas, and those
        // at Canvas itself still come before the canvases.
        while (next < batches.Length && batches[next].Look.Material.Queue <= RenderQueue.Canvas)
        {
            next++;
        }

        DrawMeshes(list, batches[..next]);
        for (int i = 0; i < canvases.Count; i++)
        {
            Draw(canvases[i], list.ViewProjection);
        }

        DrawMeshes(list, batches[next..]);
        if (isSmooth)
        {
            // Before the blits, since a copy of the camera's picture is read from the texture
            // itself.
            m_Targets.EndSmooth();
        }

        foreach (CommandList.Blit blit in camera.Commands.Blits)
        {
            Draw(camera, blit);
        }
    }

    public byte[] ToPng(RenderTexture picture) => new Picture(picture.Width, picture.Height, Read(picture)).ToPng(isOpaque: true);

    /// <summary>
    /// Gives rows from the bottom up, four bytes a pixel: 2 by 3 pixels make 24 bytes. The picture
    /// stays the target in use afterwards.
    /// </summary>
    public byte[] Read(RenderTexture picture)
    {
        byte[] pixels = new byte[picture.Width * picture.Height * 4];
        m_Targets.Use(picture, null);
        m_Graphics.Api.ReadPixels<byte>(0, 0, (uint)picture.Width, (uint)picture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return pixels;
    }

    public void Dispose()
    {
        // Asks the field, not the property, which would make a painter just to dispose of it.
        m_Canvases?.Dispose();
        m_Blit.Dispose();
        m_Whole.Destroy();
        Meshes.Dispose();
        m_Targets.Dispose();
    }

    private void Draw(Canvas canvas, in Matrix4x4 viewProjection)
    {
        canvas.Mesh.Update(canvas);
        if (canvas.Mesh.Batches.Count == 0)
        {
            return;
        }

        Matrix4x4 toView = canvas.Transform.WorldMatrix * viewProjection;
        // The colour of a cover replaces the drawing of the whole canvas. Clearing doesn't blend,
        // keeps to the scissor and adds nothing to DrawCount.
        if (canvas.Mesh.FindCover(toView) is { } color)
        {
            // Much less work than a rectangle of that size where the processor draws.
            Wipe(CameraClear.Color, color);
            return;
        }

        m_Graphics.SetBlending(true);
        m_Graphics.SetCulling(false);
        m_Graphics.SetOnce(false);
        // Canvases lie over what was drawn before them by order alone, and leave no depths for the
        // batches that follow.
        m_Graphics.SetDepth(test: false, write: false);
        m_Graphics.DrawCount += Canvases.Draw(canvas.Mesh, toView);
    }

    private void UseTarget(Camera camera)
    {
        if (camera.Target is { } target)
        {
            m_Targets.Use(target, camera.TargetDepth);
        }
        else
        {
            m_Targets.UseScreen(camera.Area);
        }
    }

    /// <summary>What a camera has drawn so far, as a texture.</summary>
    private RenderTexture Copy(Camera camera)
    {
        // An earlier blit may have left another target in use, and Targets.Copy reads the one in
        // use.
        UseTarget(camera);
        return m_Targets.Copy();
    }

    private void Draw(Camera camera, in CommandList.Blit blit)
    {
        if (blit.Material.IsDestroyed || blit.Target is { IsDestroyed: true })
        {
            return;
        }

        // Without a source the blit reads what the camera has drawn, from a copy, because a
        // texture can't be reliably read while it is drawn into.
        Texture source = blit.Source ?? Copy(camera);
        if (blit.Target is { } target)
        {
            m_Targets.Use(target, null);
        }
        else if (blit.IsForScreen)
        {
            m_Targets.UseScreen(camera.Area);
        }
        else
        {
            UseTarget(camera);
        }

        // Only after the target is named: the part is measured on its area, and naming a target
        // resets the scissor. The right half of a target 800 wide becomes x from 400 to 800.
        m_Targets.Clip(camera.Commands.Area);
        m_Drawing++;
        // The source takes the place of the material's own texture at the index of _MainTex;
        // BindTextures makes the swap.
        m_Blit.Fill(new RendererStore.Look(m_Whole, blit.Material, source, blit.Material.Shader.FindTexture("_MainTex")));
        DrawMeshes(m_Blit, m_Blit.Batches, hasDepth: false);
    }

    private void Wipe(CameraClear what, Color color)
    {
        // The flags are independent: depth takes the stencil with it, and with neither flag
        // nothing is touched.
        ClearBufferMask mask = ((what & CameraClear.Color) != 0 ? ClearBufferMask.ColorBufferBit : 0)
            | ((what & CameraClear.Depth) != 0 ? ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit : 0);
        if (mask != 0)
        {
            // Depths are wiped only while they may be written.
            m_Graphics.SetDepth(test: true, write: true);
            // Targets hold premultiplied colours: white with an alpha of 0.5 is cleared to 0.5 in
            // all four channels.
            m_Graphics.Api.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            m_Graphics.Api.Clear(mask);
        }
    }

    private void DrawMeshes(DrawList list, ReadOnlySpan<Batch> batches, bool hasDepth = true)
    {
        if (batches.IsEmpty)
        {
            return;
        }

        GlObjects.Bind(list, m_Graphics);
        foreach (ref readonly Batch batch in batches)
        {
            // Compiling and uploading bind things of their own, so they come first.
            Material material = batch.Look.Material;
            GlMesh mesh = GlMesh.Of(batch.Look.Mesh, Meshes);
            // A destroyed texture or a shader that can't be used skips this batch alone; the
            // others are still drawn.
            if (!BindTextures(batch.Look) || !GlShader.Of(material.Shader, m_Graphics).Use(list, m_Drawing, batch))
            {
                continue;
            }

            m_Graphics.SetBlending(material.Shader.IsBlended);
            // Blended surfaces are tested against depths but write none, or they would hide what
            // is drawn behind them later.
            m_Graphics.SetDepth(test: hasDepth && !material.Shader.IsOver, write: hasDepth && !material.Shader.IsBlended);
            m_Graphics.SetCulling(!material.Shader.IsTwoSided);
            m_Graphics.SetOnce(material.Shader.IsOnce);
            // A batch of 10 whose shader has 2 copies asks for 20.
            mesh.Draw(batch.Count * material.Shader.Copies);
        }
    }

    /// <summary>False when one was destroyed: then nothing is drawn.</summary>
    private bool BindTextures(in RendererStore.Look look)
    {
        ReadOnlySpan<Texture?> textures = look.Material.Textures;
        for (int i = 0; i < textures.Length; i++)
        {
            // A missing texture is passed on as null; only a destroyed one stops the batch.
            Texture? texture = i == look.OwnTextureIndex ? look.OwnTexture : textures[i];
            if (texture is { IsDestroyed: true })
            {
                return false;
            }

            m_Graphics.BindTexture(GlShader.ObjectsUnit + 1 + i, texture);
        }

        return true;
    }
}
