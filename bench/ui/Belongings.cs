/*
 * Opens the item screen against a fake server that answers with one of each item, then scrolls it
 * from top to bottom and notes time and memory. The outer Measure owns the temporary folder and
 * resets the server setting; the inner one owns the server and the host. Scroll runs once for the
 * grid and once more after the switcher has changed the look.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using App.Data;
using App.Network;
using Engine;
using Fwk.Scene;
using Tests;

namespace Bench;

/// <summary>What it costs to scroll through the bag's own screen with one of everything in it, as a grid and as a list.</summary>
internal static class Belongings
{
    private const int Frames = 120;
    private const int Runs = 3;
    private const float Frame = 1f / 60;
    private const double MostMilliseconds = 1000.0 / 60 / 4;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("machimekuri-").FullName;
        try
        {
            return Measure(folder);
        }
        finally
        {
            // The setting is static and would otherwise outlive the fake server it points to.
            NetworkConfig.Server = "";
            Directory.Delete(folder, recursive: true);
        }
    }

    private static List<Figure> Measure(string folder)
    {
        using FakeServer server = new();
        using EngineHost host = new(new EngineOptions
        {
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            DataFolder = Path.Combine(folder, "data"),
            CacheFolder = Path.Combine(folder, "cache"),
            LoadsOffFrame = true,
        });
        host.Drawing.Painter = new MeshPainter();
        NetworkConfig.Server = server.Address;
        HomeScreen.Open(host);
        // The item at place 4 comes out with bagCount 5, equipmentCount 1 and isNew true.
        string[] items = [.. Database.instance!.itemDataDictionary!.Keys.Select((id, i) => string.Create(
            CultureInfo.InvariantCulture, $$"""{"id":{{id}},"bagCount":{{i + 1}},"equipmentCount":{{i % 3}},"pocketCount":0,"isNew":{{(i % 4 == 0 ? "true" : "false")}}}"""))];
        // Set before the screen is requested, so that its inventory call gets all the items; other
        // calls get an empty object.
        server.Respond = asked => Answer.Data(
            asked.Url.Contains("/my/inventory", StringComparison.Ordinal) ? $$"""{"values":[{{string.Join(',', items)}}],"totalCount":{{items.Length}}}""" : "{}");

        SequenceManager.instance!.RequestChange("ItemBox", true);
        host.StepUntil(() => GameObject.Find("Look") is not null && GameObject.Find("00") is not null);
        ScrollRect list = GameObject.Find("List")!.GetComponent<ScrollRect>()!;
        // Scroll is lazy, so spreading it here finishes the grid's measurement before the look
        // changes.
        List<Figure> figures = [.. Scroll(host, list, $"Bag with {items.Length} things, grid")];
        GameObject.Find("Look")!.GetComponent<App.UI.ObjectSwitcher>()!.Next();
        figures.AddRange(Scroll(host, list, $"Bag with {items.Length} things, list"));
        return figures;
    }

    /// <summary>From the top to the bottom, and once before to have all pictures and letters.</summary>
    private static IEnumerable<Figure> Scroll(EngineHost host, ScrollRect list, string name)
    {
        double[] fastest = [.. Enumerable.Repeat(double.MaxValue, Frames)];
        long bytes = 0;
        for (int run = 0; run <= Runs; run++)
        {
            list.VerticalNormalizedPosition = 1;
            // The jump to the top may start loads of its own, so they get time before anything is
            // counted.
            Settle(host);
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < Frames; i++)
            {
                long start = Stopwatch.GetTimestamp();
                list.VerticalNormalizedPosition = 1 - ((float)i / Frames);
                host.Step(Frame);
                fastest[i] = Math.Min(fastest[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }

            // Overwritten in each run, so the figure comes from the last one alone.
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // A frame that took 9, 3, 4 and 5 ms counts as 3. A chance delay drops out, while a frame
        // that is slow in every run remains.
        yield return new Figure($"{name}: slowest frame in ms", fastest.Max(), MostMilliseconds);
        yield return new Figure($"{name}: bytes a frame", (double)bytes / Frames, 0);
    }

    /// <summary>
    /// Loads run off the frame and need real time, hence some 120 ms of sleep beside the 60 steps.
    /// </summary>
    private static void Settle(EngineHost host)
    {
        for (int i = 0; i < 60; i++)
        {
            host.Step(Frame);
            Thread.Sleep(2);
        }
    }
}
