/*
 * Loads one effect with two emitters from XML, places thirty copies before a camera and steps the
 * host until they are in full swing. Then it takes the median time of 1,000 frames, the bytes of
 * another 100 and the number of batches the camera ended up with. There is no window here, so the
 * times hold the engine's step without drawing to a screen.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Thirty effects at once, each with forty pieces in the air: what the processor does for them in a frame.</summary>
internal static class Effects
{
    private const int Count = 30;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "Scrap.xml"), """<object><Plate size="1 1 0.1" outline="-0.5 -0.5, -0.5 0.5, 0.5 0.5, 0.5 -0.5"/></object>""");
        // Each emitter makes 20 pieces a second that live for one second, so about 20 are in the
        // air at a time, 40 an effect and 1,200 in all. The two differ in what they ask for: one
        // pulls, drags and lands, the other faces the camera and changes its size.
        File.WriteAllText(Path.Combine(folder, "Effect.xml"), """
            <object>
              <ParticleSystem duration="1" loop="true">
                <emitter shape="/Scrap" rate="20" life="1" speed="9" spread="40" pull="9" drag="1" spin="200" sway="1" colors="#FF0000, #00FF00" lands="true"/>
                <emitter shape="/Scrap" rate="20" life="1" speed="9" spread="40" spin="200" facing="camera" grow="0: 0, 0.5: 1, 1: 0"/>
              </ParticleSystem>
            </object>
            """);
        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = folder, CacheFolder = folder });
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -100);
        GameObject template = host.Content.Load<GameObject>("Effect") ?? throw new InvalidOperationException("The effect can't be loaded.");
        for (int i = 0; i < Count; i++)
        {
            GameObject.Instantiate(template).Transform.Position = new Vector3(i, 0, 0);
        }

        // Once all pieces are there and the compiler has done its best.
        for (int i = 0; i < 3000; i++)
        {
            host.Step();
        }

        double time = Sampling.Median(Enumerable.Range(0, 1000).Select(_ => Frame(host)).ToArray());
        // The sum over 100 frames, where Sampling.Allocated would take the worst single one. With
        // a limit of 0, one allocation in any of them is enough to fail.
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            host.Step();
        }

        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        // The figures are yielded after the measuring is over, because the caller prints between
        // them on this thread and its strings would count.
        yield return new Figure("30 effects: milliseconds a frame", time, 1);
        yield return new Figure("30 effects: bytes allocated", allocated, 0);
        // One batch for each emitter at most: 2 * 30 = 60.
        yield return new Figure("30 effects: draws", camera.List.Batches.Length, 2 * Count);
        Directory.Delete(folder, recursive: true);
    }

    private static double Frame(EngineHost host)
    {
        long start = Stopwatch.GetTimestamp();
        host.Step();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
