using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A picture again and again at half its size, down to one pixel: what is seen from afar neither flickers nor shimmers then.</summary>
internal static class SmallerSizes
{
    private const uint EvenParts = 0x00FF00FF;

    /// <summary>Half a unit in each part, to round by.</summary>
    private const uint Half = 0x00020002;

    /// <param name="pixels">Four bytes each.</param>
    /// <param name="width">A power of two, as is the height.</param>
    public static byte[][] Of(byte[] pixels, int width, int height)
    {
        List<byte[]> sizes = [];
        while (width > 1 && height > 1)
        {
            width /= 2;
            height /= 2;
            byte[] smaller = GC.AllocateUninitializedArray<byte>(width * height * 4);
            Shrink(MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()), MemoryMarshal.Cast<byte, uint>(smaller.AsSpan()), width);
            sizes.Add(pixels = smaller);
        }

        return [.. sizes];
    }

    /// <summary>Makes one pixel of four.</summary>
    private static void Shrink(Span<uint> from, Span<uint> to, int width)
    {
        for (int row = 0; row < to.Length / width; row++)
        {
            Span<uint> lower = from.Slice(row * 4 * width, width * 2);
            Span<uint> upper = from.Slice((row * 4 * width) + (width * 2), width * 2);
            Span<uint> target = to.Slice(row * width, width);
            for (int i = 0; i < target.Length; i++)
            {
                (uint a, uint b, uint c, uint d) = (lower[i * 2], lower[(i * 2) + 1], upper[i * 2], upper[(i * 2) + 1]);
                uint even = (a & EvenParts) + (b & EvenParts) + (c & EvenParts) + (d & EvenParts) + Half;
                uint odd = ((a >> 8) & EvenParts) + ((b >> 8) & EvenParts) + ((c >> 8) & EvenParts) + ((d >> 8) & EvenParts) + Half;
                target[i] = ((even >> 2) & EvenParts) | (((odd >> 2) & EvenParts) << 8);
            }
        }
    }
}
