using System;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>What the graphics card keeps of a texture.</summary>
internal sealed unsafe class GlTexture : IDisposable
{
    /// <summary>The rows that an atlas has at first; each time it needs more it gets four times as many.</summary>
    private const int FirstHeight = 128;

    private readonly Graphics m_Graphics;
    private readonly Texture m_Texture;

    /// <summary>Takes the place of this one when an atlas needs more rows.</summary>
    private GlTexture? m_Larger;
    private volatile bool m_IsMade;

    private GlTexture(Graphics graphics, Texture texture, int height, bool isNeededNow)
    {
        m_Graphics = graphics;
        m_Texture = texture;
        Height = height;
        Name = graphics.Api.GenTexture();
        byte[][] sizes = texture.IsFinished ? texture.TakeSizes() : [];
        if (isNeededNow || !graphics.Background.TryAdd(MakeBeside))
        {
            graphics.BindTexture(0, TextureTarget.Texture2D, Name);
            Make(sizes);
            m_IsMade = true;
        }

        void MakeBeside()
        {
            Make(sizes);

            // The frames' context sees only what is done.
            graphics.Api.Finish();
            m_IsMade = true;
        }
    }

    public uint Name { get; }

    /// <summary>An atlas has more rows than the card's copy until they are needed.</summary>
    public int Height { get; }

    /// <summary>The card's copy, made or brought up to date when need be.</summary>
    public static GlTexture Of(Texture texture, Graphics graphics)
    {
        GlTexture uploaded = Find(texture, graphics, isNeededNow: true);
        if (!uploaded.m_IsMade)
        {
            graphics.Background.Finish();
        }

        return texture.IsChanged ? uploaded.Update() : uploaded;
    }

    /// <summary>Makes the card's copy of a finished picture beside the frames. True when it is there.</summary>
    public static bool Prepare(Texture texture, Graphics graphics) => Find(texture, graphics, isNeededNow: false).m_IsMade;

    public void Dispose()
    {
        if (m_Graphics.IsDisposed)
        {
            return;
        }

        m_Larger?.Dispose();
        m_Graphics.Forget(Name);
        if (m_IsMade || !m_Graphics.Background.TryAdd(Delete))
        {
            Delete();
        }

        void Delete() => m_Graphics.Api.DeleteTexture(Name);
    }

    private static GlTexture Find(Texture texture, Graphics graphics, bool isNeededNow)
    {
        if (texture.Uploaded is not GlTexture uploaded || uploaded.m_Graphics != graphics)
        {
            uploaded = new GlTexture(graphics, texture, texture.IsFilledUp ? FirstHeight : texture.Height, isNeededNow);
            texture.Uploaded = uploaded;
            texture.MarkAllChanged();
        }

        return uploaded;
    }

    /// <summary>Takes memory and fills it with a finished picture, if it is one. On any thread, with a context of that thread.</summary>
    private void Make(byte[][] sizes)
    {
        GL gl = m_Graphics.Api;
        int levels = Math.Max(0, sizes.Length - 1);
        gl.BindTexture(TextureTarget.Texture2D, Name);
        (InternalFormat kept, PixelFormat given, PixelType type) = Formats(m_Texture.Format);
        for (int i = levels; i >= 0; i--)
        {
            // The smallest first: so it is known at once how many there will be, and memory is taken only once.
            gl.TexImage2D(TextureTarget.Texture2D, i, kept, (uint)(m_Texture.Width >> i), (uint)(Height >> i), 0, given, type, null);
        }

        int filter = (int)(m_Texture.IsPointSampled ? GLEnum.Nearest : GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, levels);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, levels > 0 ? (int)GLEnum.LinearMipmapLinear : filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        if (m_Texture.Format == TextureFormat.Alpha)
        {
            ReadOnlySpan<int> red = [(int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red];
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleRgba, red);
        }

        for (int i = 0; i < sizes.Length; i++)
        {
            fixed (byte* pixels = sizes[i])
            {
                gl.TexSubImage2D(TextureTarget.Texture2D, i, 0, 0, (uint)(m_Texture.Width >> i), (uint)(Height >> i), given, type, pixels);
            }
        }
    }

    /// <summary>Writes what has changed. What holds the texture from now on is this, or a larger one that has taken its place.</summary>
    private GlTexture Update()
    {
        if (m_Texture.FilledHeight > Height)
        {
            return GiveWay();
        }

        Write(m_Texture.Changed, m_Texture.Pixels);
        m_Texture.MarkUploaded();
        if (Height < m_Texture.Height && m_Texture.FilledHeight > Height / 2)
        {
            m_Larger ??= Enlarge(isNeededNow: false);
        }

        return this;
    }

    private GlTexture GiveWay()
    {
        GlTexture larger = m_Larger ?? Enlarge(isNeededNow: true);
        m_Larger = null;
        m_Texture.Uploaded = larger;
        m_Texture.MarkAllChanged();
        Dispose();
        return Of(m_Texture, m_Graphics);
    }

    private GlTexture Enlarge(bool isNeededNow) => new(m_Graphics, m_Texture, Math.Min(Height * 4, m_Texture.Height), isNeededNow);

    private void Write((int Left, int Bottom, int Right, int Top) part, ReadOnlySpan<byte> pixels)
    {
        GL gl = m_Graphics.Api;
        (_, PixelFormat given, PixelType type) = Formats(m_Texture.Format);
        int pixel = m_Texture.Format == TextureFormat.Alpha ? 1 : 4;
        m_Graphics.BindTexture(0, TextureTarget.Texture2D, Name);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, m_Texture.Width);
        fixed (byte* first = pixels[(((part.Bottom * m_Texture.Width) + part.Left) * pixel)..])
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
