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

    public int Width { get; }

    public int Height { get; }

    public TextureFormat Format { get; }

    /// <summary>Pixels stay sharp when the picture is drawn larger; takes effect before its first use.</summary>
    public bool IsPointSampled { get; init; }

    /// <summary>All pixels, or nothing while none was written.</summary>
    public ReadOnlySpan<byte> Pixels => m_Pixels;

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

        if (IsDestroyed || pixels.IsEmpty)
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

    public override void Destroy()
    {
        Life = Life.Gone;
        Uploaded?.Dispose();
        Uploaded = null;
        m_Pixels = null;
    }

    /// <summary>The graphics card has all that was written.</summary>
    internal void MarkUploaded() => Changed = default;
}

public enum TextureFormat
{
    Rgba,

    /// <summary>One channel, read as white with that alpha; white is premultiplied too, so all four parts are the same.</summary>
    Alpha,
    Depth,
}
