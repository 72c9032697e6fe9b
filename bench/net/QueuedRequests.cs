using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Net.Http;
using System.Threading.Tasks;
using Engine;
using Fwk.Network;
using Tests;

namespace Bench;

/// <summary>1,000 small answers through the game's queue against a bare client that asks for as many at once.</summary>
internal static class QueuedRequests
{
    private const int Count = 1000;
    private const int AtOnce = 4;
    private const int Runs = 9;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = folder, CacheFolder = folder });
        using FakeServer server = new();
        using HttpClient client = new();
        new GameObject("Connections").AddComponent<ConnectionManager>();
        List<double> longest = [];

        double ratio = Sampling.Ratio(
            Runs,
            () => longest.Add(AskThroughFrames(host, server.Address)),
            () => Parallel.ForAsync(0, Count, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (_, end) => await client.GetByteArrayAsync(server.Address, end))
                .GetAwaiter().GetResult());
        yield return new Figure("Requests: queued against a bare client", ratio, 1.5);
        yield return new Figure("Requests: longest frame meanwhile, ms", Sampling.Median(longest), 2);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Gives the length of the longest frame.</summary>
    private static double AskThroughFrames(EngineHost host, string address)
    {
        int answered = 0;
        for (int i = 0; i < Count; i++)
        {
            ConnectionManager.instance!.Get(address, null, null, _ => answered++, null, parallel: true);
        }

        double longest = 0;
        while (answered < Count)
        {
            long start = Stopwatch.GetTimestamp();
            host.Step();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return longest;
    }
}
