using System;
using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>What the graphics card keeps of a texture.</summary>
internal sealed unsafe class GlTexture : IDisposable
{
    /// <summary>So many pixels are written at a time.</summary>
    private const int PieceSize = 1 << 16;

    private readonly Graphics m_Graphics;

    /// <summary>Set for one that has smaller sizes too, whose memory others can use.</summary>
    private readonly (int Width, int Height) m_PictureSize;
    private int m_Level;
    private int m_Row;
    private bool m_IsWhole;

    private GlTexture(Graphics graphics, Texture texture)
    {
        m_Graphics = graphics;
        GL gl = graphics.Api;
        int levels = texture.Smaller.Length;
        m_PictureSize = levels > 0 ? (texture.Width, texture.Height) : default;
        Name = levels > 0 ? graphics.SparePictures.Take(texture.Width, texture.Height) : 0;
        bool isNew = Name == 0;
        Name = isNew ? gl.GenTexture() : Name;
        graphics.BindTexture(0, TextureTarget.Texture2D, Name);
        (InternalFormat kept, PixelFormat given, PixelType type) = Formats(texture.Format);
        for (int i = levels; i >= 0 && isNew; i--)
        {
            // The smallest first: so it is known at once how many there will be, and memory is taken only once.
            gl.TexImage2D(TextureTarget.Texture2D, i, kept, (uint)(texture.Width >> i), (uint)(texture.Height >> i), 0, given, type, null);
        }

        int filter = (int)(texture.IsPointSampled ? GLEnum.Nearest : GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, levels);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, levels > 0 ? (int)GLEnum.LinearMipmapLinear : filter);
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
        GlTexture uploaded = Find(texture, graphics);
        if (!uploaded.m_IsWhole)
        {
            uploaded.Fill(texture, TimeSpan.MaxValue);
        }
        else if (texture.IsChanged)
        {
            uploaded.Update(texture);
        }

        return uploaded;
    }

    /// <summary>Goes on making the card's copy for as long as given, at least by one piece. True when it is whole.</summary>
    public static bool Prepare(Texture texture, Graphics graphics, TimeSpan time)
    {
        GlTexture uploaded = Find(texture, graphics);
        return uploaded.m_IsWhole || uploaded.Fill(texture, time);
    }

    public void Dispose()
    {
        if (m_Graphics.IsDisposed)
        {
            return;
        }

        m_Graphics.Forget(Name);
        if (m_PictureSize.Width > 0)
        {
            m_Graphics.SparePictures.Give(m_PictureSize.Width, m_PictureSize.Height, Name);
        }
        else
        {
            m_Graphics.Api.DeleteTexture(Name);
        }
    }

    private static GlTexture Find(Texture texture, Graphics graphics)
    {
        if (texture.Uploaded is not GlTexture uploaded || uploaded.m_Graphics != graphics)
        {
            texture.Uploaded = uploaded = new GlTexture(graphics, texture);
        }

        return uploaded;
    }

    /// <summary>Goes on for so long, at least by one piece; true when the copy is whole.</summary>
    private bool Fill(Texture texture, TimeSpan time)
    {
        long start = Stopwatch.GetTimestamp();
        m_Graphics.BindTexture(0, TextureTarget.Texture2D, Name);
        do
        {
            if (!WriteRows(texture))
            {
                texture.MarkUploaded();
                return m_IsWhole = true;
            }
        }
        while (Stopwatch.GetElapsedTime(start) < time);
        return false;
    }

    /// <summary>Writes some more rows of the picture, or of one of its smaller sizes; false when those were the last.</summary>
    private bool WriteRows(Texture texture)
    {
        (int width, int height) = (texture.Width >> m_Level, texture.Height >> m_Level);
        int top = Math.Min(height, m_Row + Math.Max(1, PieceSize / width));
        Write(texture.Format, m_Level, width, (0, m_Row, width, top), m_Level == 0 ? texture.Pixels : texture.Smaller[m_Level - 1]);
        (m_Level, m_Row) = top < height ? (m_Level, top) : (m_Level + 1, 0);
        return m_Level <= texture.Smaller.Length;
    }

    private void Update(Texture texture)
    {
        m_Graphics.BindTexture(0, TextureTarget.Texture2D, Name);
        Write(texture.Format, 0, texture.Width, texture.Changed, texture.Pixels);
        texture.MarkUploaded();
    }

    /// <summary>Writes a part of one size of the picture, out of all its pixels; nothing where it has none.</summary>
    private void Write(TextureFormat format, int level, int width, (int Left, int Bottom, int Right, int Top) part, ReadOnlySpan<byte> pixels)
    {
        if (pixels.IsEmpty)
        {
            return;
        }

        GL gl = m_Graphics.Api;
        (_, PixelFormat given, PixelType type) = Formats(format);
        int pixel = format == TextureFormat.Alpha ? 1 : 4;
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, width);
        fixed (byte* first = pixels[(((part.Bottom * width) + part.Left) * pixel)..])
        {
            gl.TexSubImage2D(
                TextureTarget.Texture2D, level, part.Left, part.Bottom, (uint)(part.Right - part.Left), (uint)(part.Top - part.Bottom), given, type, first);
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
