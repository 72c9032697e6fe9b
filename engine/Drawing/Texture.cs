using System;

namespace Engine;

/// <summary>A picture that can be drawn with. Pixels are premultiplied; rows run from the bottom up.</summary>
public class Texture : EngineObject
{
    private byte[]? m_Pixels;
    private byte[][] m_Smaller = [];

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
            m_Smaller = SmallerSizes.Of(pixels, width, height);
        }
    }

    public int Width { get; }

    public int Height { get; }

    public TextureFormat Format { get; }

    /// <summary>Filled from the bottom up, as an atlas is: the graphics card has memory for it only as far as need be.</summary>
    internal bool IsFilledUp { get; init; }

    /// <summary>Pixels stay sharp when the picture is drawn larger; takes effect before its first use.</summary>
    public bool IsPointSampled { get; init; }

    /// <summary>All pixels, or nothing while none was written.</summary>
    public ReadOnlySpan<byte> Pixels => m_Pixels;

    internal bool IsFinished { get; }

    /// <summary>What was written since the graphics card last took it over: left, bottom, right, top.</summary>
    internal (int Left, int Bottom, int Right, int Top) Changed { get; private set; }

    internal bool IsChanged => Changed.Right > Changed.Left;

    /// <summary>Rows up to the last one that was written.</summary>
    internal int FilledHeight { get; private set; }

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

        FilledHeight = Math.Max(FilledHeight, y + height);
        Changed = IsChanged
            ? (Math.Min(Changed.Left, x), Math.Min(Changed.Bottom, y), Math.Max(Changed.Right, x + width), Math.Max(Changed.Top, y + height))
            : (x, y, x + width, y + height);
    }

    /// <summary>
    /// Brings a finished picture to the graphics card beside the frames, ahead of its first use. Ask again until it is there.
    /// True then, and where nothing draws.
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
    internal void MarkUploaded() => Changed = default;

    /// <summary>The graphics card has nothing of it yet. Above the filled part of an atlas nothing ever shows; in another texture all that wasn't written is clear.</summary>
    internal void MarkAllChanged() => Changed = m_Pixels is null ? default : (0, 0, Width, IsFilledUp ? FilledHeight : Height);

    /// <summary>Hands over a finished picture, and then the same at half its size, a quarter and so on, when it has these.</summary>
    internal byte[][] TakeSizes()
    {
        byte[][] sizes = m_Pixels is null ? [] : [m_Pixels, .. m_Smaller];
        LetGo();
        return sizes;
    }

    private void LetGo()
    {
        m_Pixels = null;
        m_Smaller = [];
    }
}

public enum TextureFormat
{
    Rgba,

    /// <summary>One channel, read as white with that alpha; white is premultiplied too, so all four parts are the same.</summary>
    Alpha,
    Depth,
}
