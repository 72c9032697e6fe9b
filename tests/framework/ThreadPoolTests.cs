/*
 * Gives jobs to a ThreadPool, the first of which throws, and checks that none of the others is
 * lost or run twice.
 */
using System;
using System.Collections.Concurrent;
using System.Linq;
using Engine;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class ThreadPoolTests : EngineTest
{
    [Fact]
    public void EveryJobRunsOnceAlsoAfterOneThatFails()
    {
        ThreadPool pool = new GameObject("Threads").AddComponent<ThreadPool>();
        ConcurrentBag<int> done = [];

        pool.SetJob(() => throw new InvalidOperationException("broken job"));
        for (int i = 0; i < 100; i++)
        {
            // Each job needs its own copy, since the lambdas would otherwise share one i that
            // moves on before they run.
            int number = i;
            pool.SetJob(() => done.Add(number));
        }

        pool.WaitAllJob();
        Assert.Equal(Enumerable.Range(0, 100), done.Order());
        Assert.Contains("broken job", Assert.Single(Errors));

        pool.SetJob(() => done.Add(100));
        // The last job may still be waiting here, and has to run all the same.
        pool.GameObject.Destroy();
        Step();
        Assert.Equal(101, done.Count);
    }
}
