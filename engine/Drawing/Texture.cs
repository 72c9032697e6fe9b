using System;

namespace Engine;

/// <summary>A picture that can be drawn with. Pixels are premultiplied; rows run from the bottom up.</summary>
public class Texture : EngineObject
{
    private byte[]? m_Pixels;

    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        Width = width;
        Height = height;
        Format = format;
    }

    /// <summary>A finished picture that nobody writes to: once the graphics card has it, its pixels are let go.</summary>
    /// <param name="width">Its size.</param>
    /// <param name="height">Its size.</param>
    /// <param name="pixels">Taken over.</param>
    internal Texture(int width, int height, byte[] pixels)
        : this(width, height)
    {
        m_Pixels = pixels;
        IsFinished = true;
        if (int.IsPow2(width) && int.IsPow2(height))
        {
            Smaller = SmallerSizes.Of(pixels, width, height);
        }
    }

    public int Width { get; }

    public int Height { get; }

    public TextureFormat Format { get; }

    /// <summary>Pixels stay sharp when the picture is drawn larger; takes effect before its first use.</summary>
    public bool IsPointSampled { get; init; }

    /// <summary>All pixels, or nothing while none was written.</summary>
    public ReadOnlySpan<byte> Pixels => m_Pixels;

    /// <summary>The picture again at half its size, a quarter and so on, when it has these.</summary>
    internal byte[][] Smaller { get; private set; } = [];

    internal bool IsFinished { get; }

    /// <summary>What was written since the graphics card last took it over: left, bottom, right, top.</summary>
    internal (int Left, int Bottom, int Right, int Top) Changed { get; private set; }

    internal bool IsChanged => Changed.Right > Changed.Left;

    /// <summary>What the graphics card keeps of it.</summary>
    internal IDisposable? Uploaded { get; set; }

    private int BytesPerPixel => Format == TextureFormat.Alpha ? 1 : 4;

    public void SetPixels(ReadOnlySpan<byte> pixels) => SetPixels(0, 0, Width, Height, pixels);

    /// <summary>Writes a part of the picture, by its lower left corner.</summary>
    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        int row = width * BytesPerPixel;
        if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > Width || y + height > Height || pixels.Length != row * height)
        {
            throw new ArgumentException($"{width} x {height} pixels at {x}, {y} in {pixels.Length} bytes don't fit into {Width} x {Height}.");
        }

        if (IsDestroyed || IsFinished || pixels.IsEmpty)
        {
            return;
        }

        m_Pixels ??= new byte[Width * Height * BytesPerPixel];
        for (int i = 0; i < height; i++)
        {
            pixels.Slice(i * row, row).CopyTo(m_Pixels.AsSpan((((y + i) * Width) + x) * BytesPerPixel));
        }

        Changed = IsChanged
            ? (Math.Min(Changed.Left, x), Math.Min(Changed.Bottom, y), Math.Max(Changed.Right, x + width), Math.Max(Changed.Top, y + height))
            : (x, y, x + width, y + height);
    }

    /// <summary>
    /// Brings a finished picture to the graphics card ahead of its first use, a piece with each call, so that no frame has to wait for the whole of it.
    /// True when it is there, and where nothing draws.
    /// </summary>
    public bool Prepare() => IsDestroyed || !IsFinished || (EngineHost.Current.Drawing.Painter?.Prepare(this) ?? true);

    public override void Destroy()
    {
        Life = Life.Gone;
        Uploaded?.Dispose();
        Uploaded = null;
        LetGo();
    }

    /// <summary>The graphics card has all that was written.</summary>
    internal void MarkUploaded()
    {
        Changed = default;
        if (IsFinished)
        {
            LetGo();
        }
    }

    private void LetGo()
    {
        m_Pixels = null;
        Smaller = [];
    }
}

public enum TextureFormat
{
    Rgba,

    /// <summary>One channel, read as white with that alpha; white is premultiplied too, so all four parts are the same.</summary>
    Alpha,
    Depth,
}
