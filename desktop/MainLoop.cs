using System;
using System.Diagnostics;
using Engine;
using Engine.Native;

namespace Desktop;

/// <summary>Steps the host at the rate that the game asks for until the window is closed or the game ends itself.</summary>
internal static class MainLoop
{
    /// <summary>A hitch never skips more than this of a fade.</summary>
    private static readonly TimeSpan s_LongestFrame = TimeSpan.FromSeconds(0.1);

    /// <summary>In the background nothing happens but events.</summary>
    private static readonly TimeSpan s_Rest = TimeSpan.FromSeconds(0.25);

    /// <summary>No frame lasts so long: the machine has slept meanwhile.</summary>
    private static readonly TimeSpan s_Sleep = TimeSpan.FromMinutes(1);

    public static void Run(EngineHost host, Window window, int frames)
    {
        Stopwatch clock = Stopwatch.StartNew();
        TimeSpan last = TimeSpan.Zero;
        TimeSpan due = TimeSpan.Zero;
        DateTime seen = DateTime.UtcNow;
        while (frames > 0 && !window.IsClosed && !host.IsQuitRequested)
        {
            window.HandleEvents(host.IsPaused ? s_Rest : due - clock.Elapsed);
            if (DateTime.UtcNow - seen > s_Sleep && !host.IsPaused)
            {
                // A phone that wakes tells its games, and a new day may have begun.
                host.SetPaused(true);
                host.SetPaused(false);
            }

            seen = DateTime.UtcNow;
            TimeSpan now = clock.Elapsed;
            TimeSpan passed = now - last;
            if (host.IsPaused)
            {
                host.Step((float)passed.TotalSeconds);
                (last, due) = (now, now);
                continue;
            }

            // An event ends the wait early. The last part of a millisecond isn't worth one.
            if (due - now >= TimeSpan.FromMilliseconds(1))
            {
                continue;
            }

            // Keeps the beat, but never hurries to make up for a hitch.
            TimeSpan beat = TimeSpan.FromSeconds(1.0 / host.TargetFrameRate);
            due = due + beat > now ? due + beat : now + beat;
            last = now;
            TimeSpan frame = passed < s_LongestFrame ? passed : s_LongestFrame;
            try
            {
                host.Step((float)frame.TotalSeconds, (float)(passed - frame).TotalSeconds);
            }
            catch (Exception exception)
            {
                // The game's own code is guarded where it is called; what slips through costs a frame, not the game.
                Log.Failure(null, nameof(host.Step), exception);
            }

            window.Present();
            frames--;
        }
    }
}
