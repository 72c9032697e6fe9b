/*
 * Fills a grid with 2,000 capsules, some of which move and carry a Neighbour, and measures what
 * the colliders cost in a frame. Frame shifts the moving ones, casts once and runs host.Colliders
 * directly, without a host.Step, so that the rest of the engine's frame isn't counted. Measure
 * runs it untimed first, then yields the median time and the allocated bytes.
 */
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>A map's worth of colliders: what a frame pays for a finger and thirty monsters that look for their neighbours.</summary>
internal static class Colliders
{
    private const int Count = 2000;
    private const int Moving = 30;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = folder, CacheFolder = folder });
        List<Transform> moving = [];
        for (int i = 0; i < Count; i++)
        {
            GameObject target = new("Target");
            // Fifty to a row, 20 apart: i = 53 stands at x = 60, z = 20. With a radius of 8,
            // neighbours start with a gap of 4.
            target.Transform.Position = new Vector3(i % 50 * 20, 0, i / 50 * 20);
            target.AddComponent<CapsuleCollider>().Radius = 8;
            // 2000 / 30 is cut to 66, so i = 0, 66, 132 and so on up to 1980 become monsters.
            if (i % (Count / Moving) == 0)
            {
                target.Layer = Layers.Find("MonsterVisible");
                target.AddComponent<Neighbour>();
                moving.Add(target.Transform);
            }
        }

        for (int i = 0; i < 2000; i++)
        {
            Frame();
        }

        yield return new Figure("2,000 colliders: milliseconds a frame", Sampling.Median(Enumerable.Range(0, 1000).Select(_ => Frame()).ToArray()), 0.1);
        yield return new Figure("2,000 colliders: bytes allocated", Sampling.Allocated(() => Frame()), 0);
        Directory.Delete(folder, recursive: true);

        double Frame()
        {
            long start = Stopwatch.GetTimestamp();
            foreach (Transform target in moving)
            {
                target.LocalPosition += new Vector3(0.01f, 0, 0);
            }

            host.Colliders.Cast(new Vector3(500, 100, -50), new Vector3(0, -0.3f, 1));
            host.Colliders.Run();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
