using System;

namespace Engine;

/// <summary>One texture that holds many small pictures. It grows, and when there is no room left it starts anew.</summary>
internal sealed class Atlas(TextureFormat format)
{
    private const int Width = 2048;
    private const int FirstHeight = 128;
    private const int LastHeight = 4096;

    private readonly AtlasPacker m_Packer = new(Width);

    public Texture Texture { get; private set; } = new(Width, FirstHeight, format);

    /// <summary>Counts how often it started anew: places of an earlier generation hold something else by now.</summary>
    public int Generation { get; private set; }

    /// <summary>Takes pixels over, rows from the bottom up, and says where they are; fails only for what is larger than the whole.</summary>
    public bool TryAdd(int width, int height, ReadOnlySpan<byte> pixels, out int x, out int y)
    {
        x = y = 0;
        if (width > Width || height > LastHeight)
        {
            return false;
        }

        while (!m_Packer.TryAdd(width, height, Texture.Height, out x, out y))
        {
            if (Texture.Height < LastHeight)
            {
                Grow();
            }
            else
            {
                m_Packer.Clear();
                Generation++;
            }
        }

        Texture.SetPixels(x, y, width, height, pixels);
        return true;
    }

    private void Grow()
    {
        Texture larger = new(Width, Texture.Height * 2, format);
        if (!Texture.Pixels.IsEmpty)
        {
            larger.SetPixels(0, 0, Width, Texture.Height, Texture.Pixels);
        }

        Texture.Destroy();
        Texture = larger;
    }
}
