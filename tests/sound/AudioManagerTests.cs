/*
 * Plays sounds through AudioManager and checks when they end, what is heard and what is cleaned
 * up. Playing sounds are children of the manager, so a child count of 0 means that nothing is
 * left. Loading takes some frames, so the tests step before they look or listen.
 */
using Engine;
using Fwk.Audio;
using Fwk.Resource;
using Xunit;

namespace Tests;

public sealed class AudioManagerTests : EngineTest
{
    private readonly AudioManager m_Manager;

    public AudioManagerTests()
    {
        new GameObject("Loader").AddComponent<ResourceLoader>();
        m_Manager = new GameObject("Audio").AddComponent<AudioManager>();
    }

    /// <param name="file">The first sound of the one lasts less than a second, the other is a loop.</param>
    [Theory]
    [InlineData("Sounds/System/", "Interface")]
    [InlineData("Sounds/Field/", "BGM_FIELD_01")]
    public void AClipEndsUnlessItIsToBePlayedOverAndOver(string folder, string file)
    {
        AudioHandle once = m_Manager.Play(folder, file, 0.5f, false);
        AudioHandle again = m_Manager.Play(folder, file, 1, true);
        Step(3);
        Assert.Equal((true, false, true, true), (once.IsPlaying(), once.IsLoop(), again.IsPlaying(), again.IsLoop()));

        // Long enough for both sounds to reach their end: the single one is destroyed, the loop
        // goes on.
        Host.Step(1000);
        Step(2);
        Assert.Equal((true, true), (once.IsDestroyed, again.IsPlaying()));

        again.Stop();
        Step();
        Assert.Equal(0, m_Manager.Transform.ChildCount);
    }

    /// <summary>The sound itself has two notes and is silent after a second.</summary>
    [Theory]
    [InlineData(false, 0, 0.001f)]
    [InlineData(true, 0.01f, 1)]
    public void AShortSoundIsHeardAgainAsLongAsItLoops(bool loop, float softest, float loudest)
    {
        using Mixed mixed = new(Host);
        m_Manager.Play("Sounds/System/", "Interface", 1, loop);
        Step(3);
        // What comes first is passed over, so that the sound has run out by the time of the
        // measurement. Then just a loop can still be heard.
        mixed.Take(10);
        Assert.InRange(mixed.Take(1).Left, softest, loudest);
    }

    [Fact]
    public void WhatIsMissingOrStoppedBeforeItIsLoadedIsNeverHeard()
    {
        m_Manager.Play("Sounds/System/", "Nothing", 1, false);
        // Stopped before a frame has passed, so the sound must not start once it is loaded.
        m_Manager.Play("Sounds/System/", "Interface", 1, true).Stop();
        Step(4);
        Assert.Equal(0, m_Manager.Transform.ChildCount);
        Assert.Empty(Errors);
    }
}
