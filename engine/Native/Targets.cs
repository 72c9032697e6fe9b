using System;
using System.Collections.Generic;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>What is drawn into: the play area of the window, or the colours of one texture with the depths of another.</summary>
internal sealed class Targets : IDisposable
{
    private readonly Graphics m_Graphics;
    private readonly Func<Viewport> m_PlayArea;
    private readonly SmoothScreen? m_Smooth;
    private readonly SmoothScreen? m_SmoothTexture;
    private readonly KeptFences? m_Fences;
    private readonly Dictionary<(uint Color, uint Depth), uint> m_Framebuffers = [];
    private uint m_Bound;
    private uint m_Framebuffer;
    private Viewport m_Area;
    private RenderTexture? m_Copy;

    /// <param name="graphics">The card.</param>
    /// <param name="playArea">Where in the window cameras without a texture draw.</param>
    /// <param name="isSmooth">Smooths the edges of what is drawn there.</param>
    public Targets(Graphics graphics, Func<Viewport> playArea, bool isSmooth)
    {
        m_Graphics = graphics;
        m_PlayArea = playArea;
        m_Smooth = isSmooth ? new SmoothScreen(graphics.Api) : null;
        m_SmoothTexture = isSmooth ? new SmoothScreen(graphics.Api) : null;
        m_Fences = graphics.IsSoftware ? new KeptFences(graphics.Api) : null;
        graphics.TextureDeleted += Forget;
    }

    /// <summary>Edges are smoothed: on the screen, and in textures between <see cref="BeginSmooth"/> and <see cref="EndSmooth"/>.</summary>
    public bool IsSmooth => m_Smooth is not null;

    /// <summary>The whole window, bars included. A frame begins with it.</summary>
    public void UseWindow()
    {
        // What was drawn last may have been the window too.
        m_Fences?.Keep();
        m_Bound = 0;
        m_Graphics.Api.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        m_Graphics.Api.Disable(EnableCap.ScissorTest);
    }

    /// <param name="part">Of the play area, from (0, 0) to (1, 1).</param>
    public void UseScreen(Rect part)
    {
        GL gl = m_Graphics.Api;
        Viewport area = m_PlayArea();
        if (m_Smooth is not null)
        {
            m_Smooth.Use(area.Width, area.Height);
            area = area with { X = 0, Y = 0 };
        }
        else
        {
            Bind(0);
        }

        area = area.Part(part);
        (m_Framebuffer, m_Area) = (m_Smooth?.Framebuffer ?? 0, area);
        gl.Viewport(area.X, area.Y, (uint)area.Width, (uint)area.Height);

        // Wiping keeps to this, not to the viewport.
        gl.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        gl.Enable(EnableCap.ScissorTest);
    }

    public void Use(RenderTexture color, RenderTexture? depth)
    {
        GL gl = m_Graphics.Api;
        (m_Framebuffer, m_Area) = (FindFramebuffer(color, depth), new Viewport(0, 0, color.Width, color.Height));
        Bind(m_Framebuffer);
        gl.Viewport(0, 0, (uint)color.Width, (uint)color.Height);
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Keeps all that is drawn to a part of the target, until one is named again.</summary>
    public void Clip(Rect part)
    {
        Viewport area = m_Area.Part(part);
        m_Graphics.Api.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        m_Graphics.Api.Enable(EnableCap.ScissorTest);
    }

    /// <summary>Draws what comes next for the texture in use elsewhere, over all of it that isn't wiped first.</summary>
    public void BeginSmooth(CameraClear wiped)
    {
        m_SmoothTexture!.Use(m_Area.Width, m_Area.Height);
        Transfer(m_Framebuffer, m_SmoothTexture.Framebuffer, ~wiped);
        m_Graphics.Api.BindFramebuffer(FramebufferTarget.Framebuffer, m_SmoothTexture.Framebuffer);
    }

    /// <summary>Puts it into the texture.</summary>
    public void EndSmooth()
    {
        Transfer(m_SmoothTexture!.Framebuffer, m_Framebuffer, CameraClear.Color | CameraClear.Depth);
        m_Graphics.Api.BindFramebuffer(FramebufferTarget.Framebuffer, m_Framebuffer);
    }

    /// <summary>A copy of what is being drawn into, as it stands; it holds until the next one is taken. Name a target again before drawing on.</summary>
    public RenderTexture Copy()
    {
        // A camera may have no room at all.
        (int width, int height) = (int.Max(1, m_Area.Width), int.Max(1, m_Area.Height));
        if (m_Copy?.Width != width || m_Copy.Height != height)
        {
            m_Copy?.Destroy();
            m_Copy = new RenderTexture(width, height);
        }

        GL gl = m_Graphics.Api;
        uint into = FindFramebuffer(m_Copy, null);
        Bind(into);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, into);
        gl.Disable(EnableCap.ScissorTest);
        gl.BlitFramebuffer(
            m_Area.X, m_Area.Y, m_Area.X + m_Area.Width, m_Area.Y + m_Area.Height, 0, 0, m_Area.Width, m_Area.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        return m_Copy;
    }

    /// <summary>All cameras have drawn.</summary>
    public void Finish() => m_Smooth?.Show(m_PlayArea());

    public void Dispose()
    {
        m_Graphics.TextureDeleted -= Forget;
        m_Copy?.Destroy();
        m_Smooth?.Dispose();
        m_SmoothTexture?.Dispose();
        foreach (uint framebuffer in m_Framebuffers.Values)
        {
            m_Graphics.Api.DeleteFramebuffer(framebuffer);
        }
    }

    private void Bind(uint framebuffer)
    {
        if (m_Bound != framebuffer)
        {
            m_Bound = framebuffer;
            m_Fences?.Keep();
        }

        m_Graphics.Api.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
    }

    private void Transfer(uint from, uint to, CameraClear what)
    {
        ClearBufferMask mask = ((what & CameraClear.Color) != 0 ? ClearBufferMask.ColorBufferBit : 0)
            | ((what & CameraClear.Depth) != 0 ? ClearBufferMask.DepthBufferBit : 0);
        GL gl = m_Graphics.Api;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, m_Area.Width, m_Area.Height, 0, 0, m_Area.Width, m_Area.Height, mask, BlitFramebufferFilter.Nearest);
    }

    private uint FindFramebuffer(RenderTexture color, RenderTexture? depth)
    {
        GL gl = m_Graphics.Api;
        (uint Color, uint Depth) key = (GlTexture.Of(color, m_Graphics).Name, depth.IsNull() ? 0 : GlTexture.Of(depth, m_Graphics).Name);
        if (!m_Framebuffers.TryGetValue(key, out uint framebuffer))
        {
            framebuffer = gl.GenFramebuffer();
            m_Framebuffers.Add(key, framebuffer);
            Bind(framebuffer);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, key.Color, 0);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, TextureTarget.Texture2D, key.Depth, 0);
        }

        return framebuffer;
    }

    /// <summary>A texture is about to be deleted.</summary>
    private void Forget(uint texture)
    {
        foreach (((uint Color, uint Depth) key, uint framebuffer) in m_Framebuffers)
        {
            if (key.Color == texture || key.Depth == texture)
            {
                m_Graphics.Api.DeleteFramebuffer(framebuffer);
                m_Framebuffers.Remove(key);
            }
        }
    }
}
