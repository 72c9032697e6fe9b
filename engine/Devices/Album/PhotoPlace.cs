using System;
using System.Buffers.Binary;
using System.IO;

namespace Engine;

/// <summary>Writes into a JPEG file where the picture was taken, as cameras do (Exif).</summary>
internal static class PhotoPlace
{
    private const ushort Text = 2;
    private const ushort Long = 4;
    private const ushort Fraction = 5;

    /// <summary>The directory of the place follows the main one, and the fractions follow it.</summary>
    private const int Directory = 26;
    private const int Fractions = Directory + 2 + (4 * 12) + 4;

    /// <summary>The same file with the place; another kind of file stays as it is.</summary>
    public static byte[] Add(byte[] jpeg, GeoPlace place)
    {
        if (jpeg is not [0xFF, 0xD8, ..])
        {
            return jpeg;
        }

        using MemoryStream exif = new();
        using BinaryWriter writer = new(exif);
        writer.Write("II*\0"u8);
        writer.Write(8);
        writer.Write((ushort)1);
        WriteEntry(writer, 0x8825, Long, 1, Directory);
        writer.Write(0);
        writer.Write((ushort)4);
        WriteEntry(writer, 1, Text, 2, place.Latitude < 0 ? 'S' : 'N');
        WriteEntry(writer, 2, Fraction, 3, Fractions);
        WriteEntry(writer, 3, Text, 2, place.Longitude < 0 ? 'W' : 'E');
        WriteEntry(writer, 4, Fraction, 3, Fractions + 24);
        writer.Write(0);
        WriteDegrees(writer, place.Latitude);
        WriteDegrees(writer, place.Longitude);

        byte[] head = [0xFF, 0xE1, 0, 0, .. "Exif\0\0"u8];
        BinaryPrimitives.WriteUInt16BigEndian(head.AsSpan(2), (ushort)(head.Length - 2 + exif.Length));
        return [0xFF, 0xD8, .. head, .. exif.ToArray(), .. jpeg.AsSpan(2)];
    }

    private static void WriteEntry(BinaryWriter writer, ushort tag, ushort type, int count, int value)
    {
        writer.Write(tag);
        writer.Write(type);
        writer.Write(count);
        writer.Write(value);
    }

    /// <summary>Degrees, minutes and seconds, each as a fraction.</summary>
    private static void WriteDegrees(BinaryWriter writer, double degrees)
    {
        long rest = (long)Math.Round(Math.Abs(degrees) * 3_600_000);
        foreach ((long value, int divisor) in ((long, int)[])[(rest / 3_600_000, 1), (rest / 60_000 % 60, 1), (rest % 60_000, 1000)])
        {
            writer.Write((uint)value);
            writer.Write(divisor);
        }
    }
}
