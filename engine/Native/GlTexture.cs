using System;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>What the graphics card keeps of a texture.</summary>
internal sealed unsafe class GlTexture : IDisposable
{
    private readonly Graphics m_Graphics;

    private GlTexture(Graphics graphics, Texture texture)
    {
        m_Graphics = graphics;
        GL gl = graphics.Api;
        Name = gl.GenTexture();
        graphics.BindTexture(0, TextureTarget.Texture2D, Name);
        (InternalFormat kept, PixelFormat given, PixelType type) = Formats(texture.Format);
        fixed (byte* pixels = texture.Pixels)
        {
            gl.TexImage2D(TextureTarget.Texture2D, 0, kept, (uint)texture.Width, (uint)texture.Height, 0, given, type, pixels);
        }

        byte[][] smaller = texture.Smaller;
        for (int i = 1; i <= smaller.Length; i++)
        {
            gl.TexImage2D<byte>(TextureTarget.Texture2D, i, kept, (uint)(texture.Width >> i), (uint)(texture.Height >> i), 0, given, type, smaller[i - 1]);
        }

        texture.MarkUploaded();
        int filter = (int)(texture.IsPointSampled ? GLEnum.Nearest : GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, smaller.Length);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, smaller.Length > 0 ? (int)GLEnum.LinearMipmapLinear : filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        if (texture.Format == TextureFormat.Alpha)
        {
            ReadOnlySpan<int> red = [(int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red];
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleRgba, red);
        }
    }

    public uint Name { get; }

    /// <summary>The card's copy, made or brought up to date when need be.</summary>
    public static GlTexture Of(Texture texture, Graphics graphics)
    {
        if (texture.Uploaded is not GlTexture uploaded || uploaded.m_Graphics != graphics)
        {
            texture.Uploaded = uploaded = new GlTexture(graphics, texture);
        }
        else if (texture.IsChanged)
        {
            uploaded.Update(texture);
        }

        return uploaded;
    }

    public void Dispose()
    {
        if (!m_Graphics.IsDisposed)
        {
            m_Graphics.Forget(Name);
            m_Graphics.Api.DeleteTexture(Name);
        }
    }

    private void Update(Texture texture)
    {
        (int Left, int Bottom, int Right, int Top) part = texture.Changed;
        texture.MarkUploaded();
        GL gl = m_Graphics.Api;
        m_Graphics.BindTexture(0, TextureTarget.Texture2D, Name);
        (_, PixelFormat given, PixelType type) = Formats(texture.Format);
        int pixel = texture.Format == TextureFormat.Alpha ? 1 : 4;
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, texture.Width);
        fixed (byte* first = texture.Pixels[(((part.Bottom * texture.Width) + part.Left) * pixel)..])
        {
            gl.TexSubImage2D(
                TextureTarget.Texture2D, 0, part.Left, part.Bottom, (uint)(part.Right - part.Left), (uint)(part.Top - part.Bottom), given, type, first);
        }

        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    private static (InternalFormat Kept, PixelFormat Given, PixelType Type) Formats(TextureFormat format) => format switch
    {
        TextureFormat.Alpha => (InternalFormat.R8, PixelFormat.Red, PixelType.UnsignedByte),
        TextureFormat.Depth => (InternalFormat.Depth24Stencil8, PixelFormat.DepthStencil, PixelType.UnsignedInt248),
        _ => (InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte),
    };
}
