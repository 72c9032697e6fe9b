/*
 * Checks a pool that hands out copies of a template and takes an inactive copy as free.
 * GetObjectPool finds or makes the pool of a template, GetInstance reuses or creates up to a
 * maximum, and RemoveObject or passing time destroys free copies.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class PoolTests : EngineTest
{
    private readonly GameObject m_Template = GameObject.CreateTemplate("Star", isRect: false);

    [Fact]
    public void EachTemplateHasOnePoolOnOneObject()
    {
        Pool pool = Pool.GetObjectPool(m_Template);
        Pool other = Pool.GetObjectPool(GameObject.CreateTemplate("Moon", isRect: false));

        Assert.Same(pool, Pool.GetObjectPool(m_Template));
        Assert.NotSame(pool, other);
        Assert.Same(pool.GameObject, other.GameObject);
    }

    [Fact]
    public void FreeCopiesAreUsedAgainAndTheMaximumHolds()
    {
        Pool pool = Pool.GetObjectPool(m_Template);
        // Ten is the maximum here, so the next request gets null and callers must expect that.
        List<GameObject> copies = [.. Enumerable.Range(0, 10).Select(_ => pool.GetInstance()!)];
        Assert.Null(pool.GetInstance());

        copies[3].SetActive(false);
        Assert.Same(copies[3], pool.GetInstance());

        // A destroyed copy no longer counts, which leaves room for exactly one new one.
        copies[5].Destroy();
        Assert.NotNull(pool.GetInstance());
        Assert.Null(pool.GetInstance());
    }

    [Fact]
    public void TrimmingDestroysTheOldestFreeCopiesOnly()
    {
        Pool pool = Pool.GetObjectPool(m_Template);
        List<GameObject> copies = [.. Enumerable.Range(0, 5).Select(_ => pool.GetInstance()!)];
        copies.ForEach(copy => copy.SetActive(copy == copies[1]));

        // The argument is how many copies remain, not how many go: of five, three are destroyed,
        // passing over the active one.
        pool.RemoveObject(2);
        Assert.Equal([true, false, true, true, false], copies.Select(copy => copy.IsDestroyed));

        pool.interval = 10;
        // No trim is asked for here; time alone removes the last free copy.
        Host.Step(9);
        Assert.True(copies[4].IsDestroyed);
        Assert.False(copies[1].IsDestroyed);
    }
}
