/*
 * Changes between two screens a thousand times and checks that the screens left behind can be
 * collected and that the number of objects stays the same. The pre-destroy event calls Remember,
 * which notes the leaving screen and its view in m_Left by weak references only. ChangeScreens
 * makes its requests without a frame in between, and tells by the growth of m_Left when they have
 * been carried out.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.CompilerServices;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class ScreenChangeTests : GameTest
{
    private readonly List<WeakReference> m_Left = [];

    [Fact]
    public void AThousandChangesAtFullSpeedLeaveNothingBehind()
    {
        StartGame();
        Step(2);
        SequenceManager.instance!.AddPreDestroyEvent(_ => Remember());
        ChangeScreens(10);
        // Ten changes come first, so that what is made once and then kept is already in the count.
        int objects = CountObjects();

        ChangeScreens(1000);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();

        Assert.Empty(Errors);
        Assert.Equal(objects, CountObjects());
        Assert.True(m_Left.Count > 2000, $"{m_Left.Count} at {SequenceManager.instance.sequenceName}");
        // The four references of the last two changes are left out; an older one with a living
        // target is listed with its index.
        Assert.Equal([], m_Left.SkipLast(4).Select((left, i) => (i, left.Target?.ToString())).Where(left => left.Item2 is not null));
        Assert.Empty(Errors);
    }

    private void ChangeScreens(int count)
    {
        for (int i = 0; i < count; i++)
        {
            SequenceManager.instance!.RequestChange(i % 2 == 0 ? "BGMSelection" : "Logo", false);
        }

        // A change adds two references, so ten changes on an empty list end at 20.
        int last = m_Left.Count + (count * 2);
        for (int frame = 0; frame < count * 60 && m_Left.Count < last; frame++)
        {
            Host.Step(0.1f);
        }

        // The logo leads on by itself after a while: not within these frames.
        WaitFor("ButtonInquiry");
        Step(12);
    }

    /// <summary>The leaving screen and its view, without holding them.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Remember()
    {
        m_Left.Add(new WeakReference(SequenceManager.instance!.GameObject.GetComponentInChildren<SequenceBase>()));
        m_Left.Add(new WeakReference(UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform.GetChild(0)));
    }

    private int CountObjects() => Host.Scenes.Active.Roots.Concat(Host.Scenes.Resident.Roots).Sum(root => root.GetComponentsInChildren<Transform>(true).Count);
}
