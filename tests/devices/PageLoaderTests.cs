/*
 * Checks that loading an ftp address, which the page loader cannot fetch, still finishes the
 * operation and leaves an error.
 */
using System;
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
        StepUntil(() => load.IsDone);
        Assert.NotNull(load.Error);
    }
}
