/*
 * Checks which of several SingletonBehaviour components becomes the instance, and when its two
 * hooks run. The nested Manager writes both hooks to the static s_Calls, which the constructor
 * empties for each test.
 */
using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class SingletonTests : EngineTest
{
    private static readonly List<string> s_Calls = [];

    public SingletonTests()
    {
        s_Calls.Clear();
    }

    [Fact]
    public void TheFirstStaysAndALaterOneRemovesItsObject()
    {
        Assert.Null(Manager.instance);
        Manager first = new GameObject("First").AddComponent<Manager>();
        GameObject second = new("Second");
        second.AddComponent<Manager>();
        Step();

        Assert.Same(first, Manager.instance);
        Assert.True(second.IsDestroyed);
        // The second manager gets neither hook, or its name would be in this list.
        Assert.Equal(["First created"], s_Calls);

        first.GameObject.Destroy();
        // The instance reads as null at once, though the destroy hook comes later and still finds
        // itself there.
        Assert.Null(Manager.instance);
        Step();
        Assert.Equal(["First created", "First destroyed, still the instance"], s_Calls);
    }

    [Fact]
    public void ASuccessorMadeInTheSameFrameStaysAndTheOldOneStillCleansUp()
    {
        // No step lies between this and the next line, so the successor arrives before the old
        // one's destroy hook has run.
        new GameObject("Old").AddComponent<Manager>().GameObject.Destroy();
        Manager successor = new GameObject("New").AddComponent<Manager>();
        Step();

        Assert.Same(successor, Manager.instance);
        Assert.Equal(["Old created", "New created", "Old destroyed"], s_Calls);
    }

    private sealed class Manager : SingletonBehaviour<Manager>
    {
        protected override void OnCreateSingleton() => s_Calls.Add($"{Name} created");

        protected override void OnDestroySingleton() => s_Calls.Add($"{Name} destroyed{(instance == this ? ", still the instance" : "")}");
    }
}
