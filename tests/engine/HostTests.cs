using System.Collections.Generic;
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
        other.Join();
        Log.Info("from here");
        Assert.Empty(heard);
        Step();
        Assert.Equal([("from elsewhere", Thread.CurrentThread), ("from here", Thread.CurrentThread)], heard);
    }
}
