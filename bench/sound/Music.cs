/*
 * Plays one piece of field music in an engine host of its own and times how long each thirtieth of
 * a second takes to run and mix. Frame is the single step behind both figures: Measure first calls
 * it for 300 seconds of music, then again to count allocations, with the same host, mixer and
 * buffer.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using Engine;

namespace Bench;

/// <summary>What the field's music costs while it plays live.</summary>
internal static class Music
{
    private const int FramesASecond = 30;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions
        {
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            DataFolder = folder,
            CacheFolder = folder,
        });
        Mixer mixer = host.Sound.Mixer = new Mixer();
        // One frame of sound, with two floats, left and right, for each moment.
        float[] samples = new float[Block.Rate / FramesASecond * 2];
        new GameObject("Music").AddComponent<SoundSource>().Play(host.Sound.LoadSheet(host.Content.ReadFolder("Sounds/Field")), "BGM_FIELD_01");

        // Until all voices have been needed once, which takes two rounds.
        double[] times = [.. Enumerable.Range(0, 300 * FramesASecond).Select(_ => Frame())];
        // Seconds of work a frame times 30 is work per second of music: 0.0002 s gives 0.006, or
        // 0.6 percent.
        yield return new Figure("Music: percent of a core", Sampling.Median(times) * FramesASecond * 100, 2);
        yield return new Figure("Music: bytes allocated a frame", Sampling.Allocated(() => Frame()), 0);
        Directory.Delete(folder, recursive: true);

        double Frame()
        {
            long start = Stopwatch.GetTimestamp();
            host.Sound.Run(1f / FramesASecond);
            mixer.Mix(samples);
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }
}
