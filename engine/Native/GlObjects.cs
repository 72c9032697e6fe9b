/*
 * Keeps a draw list's object numbers in a buffer that shaders read through a buffer texture. Bind
 * makes the copy when the list has none for this Graphics, writes the numbers if they changed, and
 * leaves the texture on the unit that GlShader points its u_objects sampler at.
 */
using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>The numbers of all objects that one camera sees, as the shaders read them.</summary>
internal sealed class GlObjects : IDisposable
{
    private readonly Graphics m_Graphics;
    private readonly GlBuffer m_Buffer;
    private readonly uint m_Texture;

    private GlObjects(Graphics graphics)
    {
        m_Graphics = graphics;
        m_Buffer = new GlBuffer(graphics, BufferTargetARB.TextureBuffer);
        m_Buffer.Bind();
        m_Texture = graphics.Api.GenTexture();
        graphics.BindTexture(GlShader.ObjectsUnit, TextureTarget.TextureBuffer, m_Texture);
        // One texel is four floats, thus one Vector4: texelFetch with index 7 reads
        // list.Objects[7].
        graphics.Api.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, m_Buffer.Name);
    }

    /// <summary>Binds the card's copy, brought up to date when need be.</summary>
    public static void Bind(DrawList list, Graphics graphics)
    {
        if (list.Uploaded is not GlObjects uploaded || uploaded.m_Graphics != graphics)
        {
            list.Uploaded = uploaded = new GlObjects(graphics);
            // The new buffer holds nothing yet, so the write below must happen even if the list
            // was unchanged.
            list.IsChanged = true;
        }

        if (list.IsChanged)
        {
            list.IsChanged = false;
            uploaded.m_Buffer.Write<Vector4>(list.Objects);
        }

        graphics.BindTexture(GlShader.ObjectsUnit, TextureTarget.TextureBuffer, uploaded.m_Texture);
    }

    public void Dispose()
    {
        if (!m_Graphics.IsDisposed)
        {
            m_Graphics.Api.DeleteTexture(m_Texture);
            m_Buffer.Dispose();
        }
    }
}
