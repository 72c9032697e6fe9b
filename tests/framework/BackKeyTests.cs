/*
 * Checks the stack of actions that the back key runs to leave what is open. An entry has an owner,
 * an action and sometimes an argument; the key or PopBySequence runs the top one, while Pop lets
 * its owner take it back unrun. The actions write into m_Left, whose order shows what was left and
 * when.
 */
using System;
using System.Collections.Generic;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class BackKeyTests : EngineTest
{
    private readonly BackKey m_BackKey;
    private readonly GameObject m_First;
    private readonly GameObject m_Second;
    private readonly List<object?> m_Left = [];

    public BackKeyTests()
    {
        m_BackKey = new GameObject("BackKey").AddComponent<BackKey>();
        m_First = new GameObject("First");
        m_Second = new GameObject("Second");
    }

    [Fact]
    public void TheReleasedKeyLeavesTheTopMostEntry()
    {
        m_BackKey.PushBySequence(m_First, "first", m_Left.Add);
        m_BackKey.PushBySequence(m_Second, "second", m_Left.Add);

        Host.Input.KeyDown(Key.Escape);
        Step();
        // Pressing alone does nothing; the entry is left on release.
        Assert.Empty(m_Left);

        Host.Input.KeyUp(Key.Escape);
        Step(2);
        Assert.Equal(["second"], m_Left);
    }

    [Fact]
    public void AnEntryThatComesBackGoesBelowWhatWasOpenedMeanwhile()
    {
        m_BackKey.Push(m_Second, _ => m_Left.Add("second"));
        m_BackKey.PushBelow(m_Second, m_First, _ => m_Left.Add("first"));
        Assert.True(m_BackKey.PopByBackKey() && m_BackKey.PopByBackKey());
        // The second has no entry any more, so there is nothing to go below and the entry is
        // simply added.
        m_BackKey.PushBelow(m_Second, m_First, _ => m_Left.Add("alone"));
        Assert.True(m_BackKey.PopByBackKey());
        Assert.Equal(["second", "first", "alone"], m_Left);
    }

    [Fact]
    public void IrregularEntriesComeFirstAndAreNeverLocked()
    {
        m_BackKey.Push(m_First, true, "irregular", m_Left.Add);
        // Pushed later, yet the irregular entry comes off first.
        m_BackKey.PushBySequence(m_Second, "regular", m_Left.Add);
        IDisposable locked = BackKey.Hold();

        Assert.True(m_BackKey.PopByBackKey());
        Assert.False(m_BackKey.PopByBackKey());
        // The lock also keeps an owner from taking back a regular entry.
        Assert.False(m_BackKey.Pop(m_Second));
        Assert.Equal(["irregular"], m_Left);

        locked.Dispose();
        // Disposing the same hold twice must do no harm.
        locked.Dispose();
        Assert.True(m_BackKey.PopByBackKey());
        Assert.Equal(["irregular", "regular"], m_Left);
        Assert.False(m_BackKey.PopByBackKey());
    }

    [Fact]
    public void AScreenIsLeftWhateverTheLock()
    {
        m_BackKey.Lock();
        m_BackKey.PushBySequence(m_First, "screen", m_Left.Add);

        // Unlike the back key, this way out ignores the lock and still runs the action.
        Assert.True(m_BackKey.PopBySequence());
        Assert.False(m_BackKey.PopBySequence());
        Assert.Equal(["screen"], m_Left);
    }

    [Fact]
    public void OnlyTheOwnerOfTheTopMostEntryTakesItBack()
    {
        Assert.True(m_BackKey.Push(m_First, m_Left.Add));
        // The first owner already has an entry, so a second one is refused.
        Assert.False(m_BackKey.Push(m_First, m_Left.Add));
        Assert.True(m_BackKey.Push(m_Second, m_Left.Add));

        Assert.False(m_BackKey.Pop(m_First));
        Assert.True(m_BackKey.Pop(m_Second));
        Assert.True(m_BackKey.Pop(m_First));
        // Taking an entry back doesn't run its action.
        Assert.Empty(m_Left);
    }

    [Fact]
    public void AFailingActionCountsAsDoneAndIsLogged()
    {
        m_BackKey.Push(m_First, _ => throw new InvalidOperationException("can't leave"));

        Assert.True(m_BackKey.PopByBackKey());
        // The entry was removed although its action threw. Otherwise the key would be stuck on it.
        Assert.False(m_BackKey.PopByBackKey());
        Assert.Contains("can't leave", Assert.Single(Errors));
    }
}
