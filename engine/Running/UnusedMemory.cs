using System;
using Engine.Native;

namespace Engine;

/// <summary>What .NET and the libraries have taken for their work and don't use any more.</summary>
public static class UnusedMemory
{
    private const long Much = 64 << 20;

    private static long s_Kept = Much;

    /// <summary>
    /// Gives it back to the system, when .NET has come to hold much more than before. That takes a few hundredths of a second:
    /// call it where a frame may last longer.
    /// </summary>
    public static void Free()
    {
        if (GC.GetGCMemoryInfo().TotalCommittedBytes - s_Kept < Much)
        {
            return;
        }

        // The only kind that closes the gaps between large pictures, and keeps nothing for later.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        s_Kept = GC.GetGCMemoryInfo().TotalCommittedBytes;
        FreedMemory.GiveBack();
    }
}
