using System.Runtime.InteropServices;

namespace Engine.Native;

/// <summary>What libraries have taken for their work and given back.</summary>
internal static unsafe class FreedMemory
{
    private const int Kept = 16 << 20;

    /// <summary>The largest piece that is taken out of it. Larger ones are pictures, which come seldom and would leave gaps.</summary>
    private const int LargestPiece = 4 << 20;

    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int MostArenas = -8;

    /// <summary>
    /// Keeps it for the next time. A processor that draws takes megabytes for each call; if they went back to the system in between,
    /// clearing them again would cost several times what the drawing does. Where the C library knows no such settings, nothing changes.
    /// </summary>
    public static void Keep()
    {
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out nint found))
        {
            delegate* unmanaged<int, int, int> set = (delegate* unmanaged<int, int, int>)found;
            _ = set(MapThreshold, LargestPiece);
            _ = set(TrimThreshold, Kept);

            // Each keeps its own: of many, most would lie idle.
            _ = set(MostArenas, 2);
        }
    }

    /// <summary>Gives all of it back, also what lies between pieces in use.</summary>
    public static void GiveBack()
    {
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint found))
        {
            _ = ((delegate* unmanaged<nuint, int>)found)(0);
        }
    }
}
