/*
 * Holds a multisampled framebuffer with colour and depth-stencil storage that grows but never
 * shrinks. Use binds it and makes room, drawing then fills its lower left corner, and Show
 * resolves that corner into the window. Targets also transfers to and from Framebuffer directly,
 * to smooth what goes into textures.
 */
using System;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>A picture of the play area with several samples a pixel, so that edges come out smooth in the window.</summary>
internal sealed class SmoothScreen : IDisposable
{
    private const uint Samples = 4;

    private readonly GL m_Gl;
    private readonly uint m_Color;
    private readonly uint m_Depth;
    /// <summary>
    /// The largest width and height asked for so far; zero at first, so the first real size creates
    /// the storage.
    /// </summary>
    private (int Width, int Height) m_Size;

    public SmoothScreen(GL gl)
    {
        m_Gl = gl;
        Framebuffer = gl.GenFramebuffer();
        m_Color = gl.GenRenderbuffer();
        m_Depth = gl.GenRenderbuffer();
    }

    public uint Framebuffer { get; }

    /// <summary>Draws into it from now on.</summary>
    public void Use(int width, int height)
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        if (width > m_Size.Width || height > m_Size.Height)
        {
            // The sides grow separately: 800 by 600, then 600 by 900, gives 800 by 900. New
            // storage loses what was drawn.
            m_Size = (int.Max(width, m_Size.Width), int.Max(height, m_Size.Height));
            Attach(m_Color, InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
            Attach(m_Depth, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment);
        }
    }

    /// <summary>Puts what was drawn into its place in the window.</summary>
    public void Show(Viewport area)
    {
        m_Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Framebuffer);
        m_Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        // A scissor left by the last camera would cut the blit.
        m_Gl.Disable(EnableCap.ScissorTest);
        // Both rectangles have the same size, as resolving several samples demands.
        m_Gl.BlitFramebuffer(
            0, 0, area.Width, area.Height, area.X, area.Y, area.X + area.Width, area.Y + area.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        m_Gl.DeleteFramebuffer(Framebuffer);
        m_Gl.DeleteRenderbuffer(m_Color);
        m_Gl.DeleteRenderbuffer(m_Depth);
    }

    /// <summary>
    /// Works on the bound framebuffer, so Use binds it first.
    /// </summary>
    private void Attach(uint renderbuffer, InternalFormat format, FramebufferAttachment place)
    {
        m_Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, renderbuffer);
        m_Gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, Samples, format, (uint)m_Size.Width, (uint)m_Size.Height);
        m_Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, renderbuffer);
    }
}
