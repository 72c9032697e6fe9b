using System;
using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>Whether the machine has a screen that can be touched, as Linux lists its devices.</summary>
internal static unsafe class TouchScreens
{
    private const int LongestList = 1 << 15;

    /// <summary>Before a device's properties, as a hexadecimal number.</summary>
    private static ReadOnlySpan<byte> Properties => "B: PROP="u8;

    /// <summary>The last digits of those that one points at where one sees something, unlike a touchpad.</summary>
    private static ReadOnlySpan<byte> DirectDigits => "2367abef"u8;

    /// <summary>True where nothing can be known.</summary>
    public static bool Exist()
    {
        // The window waits for this, and .NET's own files would take it several milliseconds.
        SDL_IOStream* file = SDL_IOFromFile("/proc/bus/input/devices", "rb");
        if (file is null)
        {
            return true;
        }

        byte* text = stackalloc byte[LongestList];
        int length = 0;
        for (int read = 1; read > 0; length += read)
        {
            read = (int)SDL_ReadIO(file, (nint)(text + length), (nuint)(LongestList - length));
        }

        SDL_CloseIO(file);
        return HasDirect(new ReadOnlySpan<byte>(text, length));
    }

    private static bool HasDirect(ReadOnlySpan<byte> devices)
    {
        for (int at = devices.IndexOf(Properties); at >= 0; at = devices.IndexOf(Properties))
        {
            devices = devices[(at + Properties.Length)..];
            int end = devices.IndexOf((byte)'\n');
            if (end > 0 && DirectDigits.Contains(devices[end - 1]))
            {
                return true;
            }
        }

        return false;
    }
}
