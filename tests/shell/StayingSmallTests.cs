/*
 * Plays the same round over and over and compares memory and handles before and after. PlayRound
 * starts at the logo and ends with a reset that leads back there, so rounds can follow each other
 * directly.
 */
using System;
using System.Diagnostics;
using System.Globalization;
using App.General;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>Plays between title and map for as long as one likes: MINUTES=60 makes it an hour of the game's time.</summary>
public sealed class StayingSmallTests : ServedGameTest
{
    [Fact]
    public void MemoryAndOpenHandlesStayLevel()
    {
        // The invariant culture reads 0.5 alike on every machine.
        double minutes = double.Parse(Environment.GetEnvironmentVariable("MINUTES") ?? "2", CultureInfo.InvariantCulture);
        StartGame();
        // Two rounds come before the first measurement, so that what is loaded once and kept
        // doesn't look like growth.
        PlayRound();
        PlayRound();
        (double memory, int handles) = Measure();
        double end = Time.Elapsed + (minutes * 60);
        int rounds = 0;
        // The time is checked between rounds, so the last one is played to its end.
        while (Time.Elapsed < end)
        {
            PlayRound();
            rounds++;
        }

        (double laterMemory, int laterHandles) = Measure();
        string told = $"After {rounds} rounds: {memory:0.0} MB became {laterMemory:0.0}, {handles} handles became {laterHandles}.";
        Console.WriteLine(told);
        // The limits don't grow with the rounds, so a small leak in each shows in a long run.
        Assert.True(laterMemory < memory + 8 && laterHandles < handles + 30, told);
        Assert.Empty(Errors);
    }

    private static (double Memory, int Handles) Measure()
    {
        GC.Collect();
        // Finalizers may close handles and free more memory, so they run before either is read.
        GC.WaitForPendingFinalizers();
        using Process self = Process.GetCurrentProcess();
        return (GC.GetTotalMemory(true) / 1048576.0, self.HandleCount);
    }

    private void PlayRound()
    {
        StepUntil(() => Downloader.instance!.IsLoadLocalEnd() && GameObject.Find("ButtonInquiry") is not null && Fade.instance is { isPlaying: false });
        Host.Tap("Page");
        StepUntil(() => Screen == "Title" && Fade.instance is { isPlaying: false });
        Step(600);
        StepToFreeMap();
        Step(600);
        AppManager.instance!.HotReset();
    }
}
