using System;
using System.Diagnostics;
using System.Threading;
using Engine;
using Xunit;

namespace Tests;

public sealed class PageLoaderTests : EngineTest
{
    [Fact]
    public void AnAddressThatNobodyCanLoadFromIsAFailureToo()
    {
        using PageLoader loader = new("ja", "Tests");
        Operation<WebPage> load = loader.Load(new Uri("ftp://localhost/form"));
        for (Stopwatch clock = Stopwatch.StartNew(); !load.IsDone && clock.Elapsed.TotalSeconds < 10; Thread.Sleep(1))
        {
            Step();
        }

        Assert.NotNull(load.Error);
    }
}
