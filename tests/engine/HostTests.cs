/*
 * Checks that log entries from any thread reach Host.Logged during a step of the main loop, and
 * that a throwing Log.Written handler stops neither the writer nor the handler after it.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using Engine;
using Xunit;

namespace Tests;

public sealed class HostTests : EngineTest
{
    [Fact]
    public void TheLogComesToTheMainLoopWhateverThreadWritesIt()
    {
        List<(string Message, Thread Thread)> heard = [];
        Host.Logged += entry => heard.Add((entry.Message, Thread.CurrentThread));
        Thread other = new(() => Log.Info("from elsewhere"));
        other.Start();
        // Joining fixes the order of the two entries; neither may be heard before Step runs a
        // frame.
        other.Join();
        Log.Info("from here");
        Assert.Empty(heard);
        Step();
        Assert.Equal([("from elsewhere", Thread.CurrentThread), ("from here", Thread.CurrentThread)], heard);
    }

    [Fact]
    public void WhoLogsGoesOnWhenNobodyCanBeTold()
    {
        List<string> heard = [];
        Action<LogEntry>[] hearers = [_ => throw new IOException("the terminal is closed"), entry => heard.Add(entry.Message)];
        Array.ForEach(hearers, hearer => Log.Written += hearer);
        try
        {
            Log.Info("Home opens.");
        }
        finally
        {
            // The event is static, so handlers left on it would outlive the test.
            Array.ForEach(hearers, hearer => Log.Written -= hearer);
        }

        Assert.Equal(["Home opens."], heard);
    }
}
