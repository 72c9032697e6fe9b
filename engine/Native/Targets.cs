using System;
using System.Collections.Generic;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>What is drawn into: the play area of the window, or the colours of one texture with the depths of another.</summary>
internal sealed class Targets(Graphics graphics, Func<Viewport> playArea) : IDisposable
{
    private readonly Dictionary<(uint Color, uint Depth), uint> m_Framebuffers = [];

    /// <summary>The whole window, bars included.</summary>
    public void UseWindow()
    {
        graphics.Api.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        graphics.Api.Disable(EnableCap.ScissorTest);
    }

    public Viewport UseScreen()
    {
        Viewport area = playArea();
        graphics.Api.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        graphics.Api.Viewport(area.X, area.Y, (uint)area.Width, (uint)area.Height);

        // Wiping keeps to this, not to the viewport.
        graphics.Api.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        graphics.Api.Enable(EnableCap.ScissorTest);
        return area;
    }

    public void Use(RenderTexture color, RenderTexture? depth)
    {
        GL gl = graphics.Api;
        (uint, uint) key = (GlTexture.Of(color, graphics).Name, depth.IsNull() ? 0 : GlTexture.Of(depth, graphics).Name);
        if (!m_Framebuffers.TryGetValue(key, out uint framebuffer))
        {
            framebuffer = gl.GenFramebuffer();
            m_Framebuffers.Add(key, framebuffer);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, key.Item1, 0);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, key.Item2, 0);
        }

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)color.Width, (uint)color.Height);
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>A texture is about to be deleted.</summary>
    public void Forget(uint texture)
    {
        foreach (((uint Color, uint Depth) key, uint framebuffer) in m_Framebuffers)
        {
            if (key.Color == texture || key.Depth == texture)
            {
                graphics.Api.DeleteFramebuffer(framebuffer);
                m_Framebuffers.Remove(key);
            }
        }
    }

    public void Dispose()
    {
        foreach (uint framebuffer in m_Framebuffers.Values)
        {
            graphics.Api.DeleteFramebuffer(framebuffer);
        }
    }
}
