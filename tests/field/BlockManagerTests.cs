/*
 * Checks how BlockManager hands out, keeps and destroys its blocks, using a small manager and a
 * block that counts its activations. A released block waits under its id: asked for by that id it
 * comes back as it was, while another id may take it over and has to set it up again. The manager
 * gets its template through the authored field m_Block before any block is created.
 */
using System.Linq;
using App.Field;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Things of the map are used again, best under their own id.</summary>
public sealed class BlockManagerTests : EngineTest
{
    private readonly Things m_Things;

    public BlockManagerTests()
    {
        Thing template = (Thing)GameObject.CreateTemplate("Thing", isRect: false).AddComponent(typeof(Thing));
        m_Things = new GameObject("Things").AddAuthored<Things>(("m_Block", template));
    }

    [Fact]
    public void OneThatComesBackKnowsItsIdAndAnotherIdSetsItUpAnew()
    {
        Thing first = m_Things.CreateIfNotExist(out bool uninitialized, "A");
        Assert.True(uninitialized);
        Assert.Same(first, m_Things.CreateIfNotExist(out uninitialized, "A"));
        Assert.False(uninitialized);

        Assert.True(m_Things.Release("A"));
        // A second release finds nothing in use under the id and says so by false.
        Assert.False(m_Things.Release("A"));
        Assert.Null(m_Things.Get("A"));
        Assert.Same(first, m_Things.CreateIfNotExist(out uninitialized, "A"));
        Assert.False(uninitialized);

        m_Things.Release("A");
        Assert.Same(first, m_Things.CreateIfNotExist(out uninitialized, "B"));
        Assert.True(uninitialized);
        Assert.Equal("Thing:B", first.Name);
        // The count starts at 1 for the new block, then rises with the return as A and with the
        // reuse as B. Asking for A while it was in use added nothing.
        Assert.Equal(3, first.Activations);
    }

    [Fact]
    public void OnlySoManyWaitAndTheOldestGoesFirst()
    {
        Thing[] things = [.. "ABC".Select(id => m_Things.CreateIfNotExist(out _, id.ToString()))];
        // Two may wait, so the third release pushes one out. B was released first and goes,
        // although A was created first.
        foreach (char id in "BCA")
        {
            m_Things.Release(id.ToString());
        }

        Assert.Equal([false, true, false], things.Select(thing => thing.IsDestroyed));
        m_Things.DestroyAll();
        Assert.All(things, thing => Assert.True(thing.IsDestroyed));
    }

    [Fact]
    public void AnotherIdIsTakenOverUnlessItIsInUseAndDoesNotMeetTheOneThatHadIt()
    {
        Thing first = m_Things.CreateIfNotExist(out _, "A");
        Thing second = m_Things.CreateIfNotExist(out _, "B");
        m_Things.ChangeUniqId("A", "B");
        // B was in use by the second block, so the change is refused and the first keeps its id.
        Assert.Same(first, m_Things.Get("A"));

        m_Things.Release("B");
        // Now the second block merely waits under B, so the first can take the id. When the first
        // is released too, both would wait under the same id, which is why the second has to be
        // destroyed.
        m_Things.ChangeUniqId("A", "B");
        Assert.Same(first, m_Things.Get("B"));
        Assert.True(m_Things.Release("B"));
        Assert.Same(first, m_Things.CreateIfNotExist(out _, "B"));
        Assert.True(second.IsDestroyed);
    }

    private sealed class Things : BlockManager<Things, Thing>
    {
        /// <summary>
        /// Small enough for three blocks to exceed it.
        /// </summary>
        public override int GetDeactiveBlockCapacity() => 2;

        public override string GetName() => "Thing";
    }

    private sealed class Thing : Component, IBlock
    {
        /// <summary>
        /// Starts at 1 because creation itself doesn't call Activate.
        /// </summary>
        public int Activations { get; private set; } = 1;

        public void Activate() => Activations++;

        public void Deactivate()
        {
        }
    }
}
