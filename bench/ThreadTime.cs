using System.Runtime.InteropServices;

namespace Bench;

/// <summary>How long this thread has worked. Waiting doesn't count, so that a busy machine changes little.</summary>
internal static partial class ThreadTime
{
    private const int OfThread = 3;

    public static double Milliseconds
    {
        get
        {
            _ = GetTime(OfThread, out Timespec time);
            return (time.Seconds * 1e3) + (time.Nanoseconds / 1e6);
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Timespec time);

    private struct Timespec
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
