using System;
using System.IO;
using Engine;

namespace App.Sequence.Viewer.Viewer2D;

/// <summary>Reads pictures as drawing programs write them in TGA files: colours or greys, with and without a table of colours, packed or not.</summary>
internal sealed class TgaFile
{
    private const int Header = 18;
    private const int Packed = 8;
    private const int MaxPixels = 4096 * 4096;

    private readonly byte[] m_File;
    private readonly bool m_HasTable;
    private readonly int m_Table;
    private readonly int m_TableBytes;
    private readonly int m_Bytes;
    private int m_Place;

    private TgaFile(byte[] file)
    {
        m_File = file;
        m_HasTable = (file[2] & ~Packed) == 1;
        m_Table = Header + file[0];
        m_TableBytes = (file[7] + 7) / 8;
        m_Bytes = (file[16] + 7) / 8;
        m_Place = m_Table + (file[1] == 0 ? 0 : ReadShort(5) * m_TableBytes);
    }

    /// <exception cref="InvalidDataException">It is no such picture.</exception>
    public static Texture Read(byte[] file)
    {
        try
        {
            return new TgaFile(file).Read();
        }
        catch (IndexOutOfRangeException exception)
        {
            throw new InvalidDataException("The picture is broken.", exception);
        }
    }

    private static byte Widen(int value) => (byte)((value & 31) * 255 / 31);

    private Texture Read()
    {
        (int width, int height) = (ReadShort(12), ReadShort(14));
        if ((m_File[2] & ~Packed) is < 1 or > 3 || m_Bytes is < 1 or > 4 || width == 0 || height == 0 || (long)width * height > MaxPixels)
        {
            throw new InvalidDataException("This is no picture.");
        }

        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height;)
        {
            // A packed file tells how many pixels follow, or how often the next one counts.
            int packet = (m_File[2] & Packed) == 0 ? 0 : m_File[m_Place++];
            for (int end = Math.Min(i + (packet & 0x7F) + 1, width * height); i < end; i++)
            {
                SetPixel(pixels.AsSpan(FindPlace(i, width, height) * 4));
                m_Place += packet < 0x80 || i == end - 1 ? m_Bytes : 0;
            }
        }

        Texture texture = new(width, height);
        texture.SetPixels(pixels);
        return texture;
    }

    /// <summary>Files begin at any corner, textures at the lower left one.</summary>
    private int FindPlace(int index, int width, int height)
    {
        (int x, int y) = (index % width, index / width);
        return ((m_File[17] & 0x20) == 0 ? y : height - 1 - y) * width + ((m_File[17] & 0x10) == 0 ? x : width - 1 - x);
    }

    private void SetPixel(Span<byte> pixel)
    {
        int index = !m_HasTable ? 0 : (m_Bytes == 1 ? m_File[m_Place] : ReadShort(m_Place)) - ReadShort(3);
        (byte red, byte green, byte blue, byte alpha) = m_HasTable ? ReadColor(m_Table + (index * m_TableBytes), m_TableBytes) : ReadColor(m_Place, m_Bytes);
        pixel[0] = (byte)(red * alpha / 255);
        pixel[1] = (byte)(green * alpha / 255);
        pixel[2] = (byte)(blue * alpha / 255);
        pixel[3] = alpha;
    }

    /// <summary>
    /// One byte is a grey, two have five bits for a colour, in a grey picture they are a grey and how dense it is; else it is blue, green, red and, if
    /// the file says so, how dense it is.
    /// </summary>
    private (byte, byte, byte, byte) ReadColor(int place, int bytes) => bytes switch
    {
        1 => (m_File[place], m_File[place], m_File[place], 255),
        2 when (m_File[2] & ~Packed) == 3 => (m_File[place], m_File[place], m_File[place], m_File[place + 1]),
        2 => (Widen(ReadShort(place) >> 10), Widen(ReadShort(place) >> 5), Widen(ReadShort(place)), 255),
        _ => (m_File[place + 2], m_File[place + 1], m_File[place], bytes == 4 && (m_File[17] & 0xF) != 0 ? m_File[place + 3] : (byte)255),
    };

    private int ReadShort(int place) => m_File[place] | (m_File[place + 1] << 8);
}
