using System;

namespace Engine;

/// <summary>One texture that holds many small pictures. When there is no room left it starts anew.</summary>
internal sealed class Atlas(TextureFormat format)
{
    private const int Width = 2048;
    private const int Height = 4096;

    private readonly AtlasPacker m_Packer = new(Width);

    public Texture Texture { get; } = new(Width, Height, format) { IsFilledUp = true };

    /// <summary>Counts how often it started anew: places of an earlier generation hold something else by now.</summary>
    public int Generation { get; private set; }

    /// <summary>Takes pixels over, rows from the bottom up, and says where they are; fails for what is larger than the whole.</summary>
    /// <param name="width">In pixels.</param>
    /// <param name="height">The same.</param>
    /// <param name="pixels">As many as that makes.</param>
    /// <param name="x">Where its left edge is.</param>
    /// <param name="y">Where its lower edge is.</param>
    /// <param name="mayStartAnew">Otherwise it also fails where there is no room left.</param>
    public bool TryAdd(int width, int height, ReadOnlySpan<byte> pixels, out int x, out int y, bool mayStartAnew = true)
    {
        x = y = 0;
        if (width > Width || height > Height)
        {
            return false;
        }

        while (!m_Packer.TryAdd(width, height, Height, out x, out y))
        {
            if (!mayStartAnew)
            {
                return false;
            }

            StartAnew();
        }

        Texture.SetPixels(x, y, width, height, pixels);
        return true;
    }

    public void StartAnew()
    {
        m_Packer.Clear();
        Generation++;
    }
}
