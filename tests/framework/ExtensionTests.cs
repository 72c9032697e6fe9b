/*
 * Checks routines that call back after a wait, searches through a tree of transforms, and a
 * component lookup that leaves out its starting object. The waiting test collects what it is told
 * in m_Calls and moves the frames itself, so it can compare the list before and after a given
 * frame.
 */
using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class ExtensionTests : EngineTest
{
    private readonly List<string> m_Calls = [];

    [Fact]
    public void DelayedCallsComeOnALaterFrameUnlessTheyAreStopped()
    {
        BoxLabel owner = new GameObject("Owner").AddComponent<BoxLabel>();
        owner.StartRoutine(owner.CallAfterWaitForSeconds(0, m_Calls.Add, "now"));
        owner.StartRoutine(owner.CallAfterWaitForSeconds(0.5f, m_Calls.Add, "later"));
        owner.StartRoutine(owner.CallAfterWaitForFixedUpdate((a, b) => m_Calls.Add(a + b), "fix", "ed"));
        // A wait with no callback has to run out quietly; the empty Errors at the end proves it.
        owner.StartRoutine(owner.CallAfterWaitForSeconds(0, null));
        Routine stopped = owner.StartRoutine(owner.CallAfterWaitForSeconds(0, m_Calls.Add, "stopped"));
        stopped.Stop();
        Assert.Empty(m_Calls);

        Step();
        Assert.Equal(["now", "fixed"], m_Calls);

        Host.Step(0.5f);
        Assert.Equal(["now", "fixed", "later"], m_Calls);
        Assert.Empty(Errors);
    }

    [Fact]
    public void SearchesLookAtTheTransformItselfThenDepthFirst()
    {
        Transform root = new GameObject("Root").Transform;
        Transform headset = new GameObject("Headset", root).Transform;
        Transform deep = new GameObject("Bip01_Head.001", headset).Transform;
        Transform late = new GameObject("Root", root).Transform;

        // The child late has the same name, so a search that began below root would return that
        // one instead.
        Assert.Same(root, root.FindRecursively("Root"));
        // Cut at the separators, the name gives Bip01, Head and 001, and one part equals Head.
        // Headset comes first in the tree but is a single, longer part.
        Assert.Same(deep, root.MatchRecursively("Head", ["_", "."]));
        Assert.Same(headset, root.StartsWithRecursively("Head"));
        Assert.Same(deep, root.EndsWithRecursively(".001"));
        Assert.Null(late.FindRecursively("headset"));
    }

    [Fact]
    public void TheObjectsOwnComponentsAreLeftOut()
    {
        GameObject root = new("Root");
        root.AddComponent<BoxLabel>();
        BoxLabel below = new GameObject("Below", root.Transform).AddComponent<BoxLabel>();
        GameObject hidden = new("Hidden", root.Transform);
        hidden.AddComponent<BoxLabel>();
        hidden.SetActive(false);

        // Hidden carries a label too, but it is inactive and so is not found.
        Assert.Equal([below], root.GetComponentsInChildrenWithoutSelf<BoxLabel>());
    }

    private sealed class BoxLabel : Component;
}
