/*
 * Compares the time for a batch of requests through ConnectionManager, which moves on as the host
 * steps frames, with the same batch sent straight from an HttpClient. Both ask the same
 * FakeServer, and they take turns within each run so that a slow spell of the machine is likely to
 * touch both. AskThroughFrames does two jobs: its caller times the whole call, and its result is
 * the longest frame of that batch.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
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
    private const int Runs = 20;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = folder, CacheFolder = folder });
        using FakeServer server = new();
        using HttpClient client = new();
        // AskThroughFrames reaches the queue through ConnectionManager.instance, so the component
        // has to exist before the first run.
        new GameObject("Connections").AddComponent<ConnectionManager>();
        List<TimeSpan> queued = [];
        List<TimeSpan> frames = [];
        List<TimeSpan> bare = [];
        for (int i = 0; i < Runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            frames.Add(AskThroughFrames(host, server.Address));
            queued.Add(Stopwatch.GetElapsedTime(start));
            start = Stopwatch.GetTimestamp();
            // Blocks until the whole batch is answered; a failed request throws here instead of
            // counting as a fast one.
            AskBare(client, server.Address).GetAwaiter().GetResult();
            bare.Add(Stopwatch.GetElapsedTime(start));
        }

        // The thread with the frames never rests: on a busy machine it is stopped now and then. The best runs tell what the queue itself costs.
        yield return new Figure("Requests: queued against a bare client", queued.Min() / bare.Min(), 1.5);
        // Each run gives its longest frame and the smallest of those is reported: 3, 1.5 and 2 ms
        // give 1.5.
        yield return new Figure("Requests: longest frame meanwhile, ms", frames.Min().TotalMilliseconds, 2);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The index is ignored, as all requests are alike. Each one reads its body to the end before
    /// its place is free for another.
    /// </summary>
    private static Task AskBare(HttpClient client, string address) =>
        Parallel.ForAsync(0, Count, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (_, end) => await client.GetByteArrayAsync(address, end));

    /// <summary>Gives the length of the longest frame.</summary>
    private static TimeSpan AskThroughFrames(EngineHost host, string address)
    {
        int answered = 0;
        for (int i = 0; i < Count; i++)
        {
            // Only a success raises the count that ends the loop below; a failure throws, so it
            // can't pass for an answer.
            ConnectionManager.instance!.Get(
                address, null, null, _ => answered++, _ => throw new InvalidOperationException("A request got no answer."), parallel: true);
        }

        TimeSpan longest = TimeSpan.Zero;
        TimeSpan last = TimeSpan.Zero;
        while (answered < Count)
        {
            long start = Stopwatch.GetTimestamp();
            // The game is told the real length of the frame before: after one of 2 ms it gets
            // 0.002, and the first frame gets zero.
            host.Step((float)last.TotalSeconds);
            last = Stopwatch.GetElapsedTime(start);
            longest = last > longest ? last : longest;
        }

        return longest;
    }
}
