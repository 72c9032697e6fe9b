/*
 * Checks how the director spreads its queue over frames: by priority, by number and by time spent.
 * Builders here only report their name, so the list of names shows what was built and in which
 * order. Each Step is one frame, and what does not fit into it has to wait for the next.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using App.Field.Maps;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Only so much is built in a frame, what is near first.</summary>
public sealed class MeshBuilderDirectorTests : EngineTest
{
    private readonly List<string> m_Built = [];
    private readonly MeshBuilderDirector m_Director;

    // The host is there only now.
    public MeshBuilderDirectorTests() => m_Director = new GameObject("Director").AddComponent<MeshBuilderDirector>();

    [Fact]
    public void CityBlocksComeBeforeLandsAndNoMoreThan32InAFrame()
    {
        // Without a limit on time, only the number of builders can end a frame.
        m_Director.budget = TimeSpan.MaxValue;
        for (int i = 0; i < 30; i++)
        {
            m_Director.Add(new Builder("land", m_Built.Add), MeshBuilderDirector.Priority.Low);
            m_Director.Add(new Builder("block", m_Built.Add), MeshBuilderDirector.Priority.High);
        }

        Step();
        // The 30 blocks leave room for 2 lands among the 32; the other 28 follow in the next frame
        // and make 60, though lands and blocks were added in turn.
        Assert.Equal([.. Enumerable.Repeat("block", 30), "land", "land"], m_Built);
        Step();
        Assert.Equal(60, m_Built.Count);
    }

    [Fact]
    public void NoneBeginsWhenTheFrameHasHadEnoughAndAFailureHoldsNobodyUp()
    {
        foreach (string name in new[] { "slow", "bad", "next" })
        {
            m_Director.Add(new Builder(name, Build), MeshBuilderDirector.Priority.High);
        }

        Step();
        Assert.Equal(["slow"], m_Built);
        Step(2);
        Assert.Equal(["slow", "next"], m_Built);
        // The failure is logged once, and "next" is built all the same.
        Assert.Single(Errors);

        void Build(string name)
        {
            if (name == "bad")
            {
                throw new InvalidOperationException("no shape");
            }

            m_Built.Add(name);
            // Five milliseconds have to use up the default budget, or "bad" would begin in the
            // first frame too.
            Thread.Sleep(name == "slow" ? 5 : 0);
        }
    }

    [Fact]
    public void WhoLeavesIsNotBuiltAndWhoAsksTwiceIsBuiltOnce()
    {
        Builder gone = new("gone", m_Built.Add), twice = new("twice", m_Built.Add);
        m_Director.Add(gone, MeshBuilderDirector.Priority.Medium);
        m_Director.Add(twice, MeshBuilderDirector.Priority.Medium);
        m_Director.Add(twice, MeshBuilderDirector.Priority.Medium);
        m_Director.Remove(gone);
        // Removing a builder that is no longer queued must do no harm.
        m_Director.Remove(gone);
        Step(2);
        Assert.Equal(["twice"], m_Built);
    }

    private sealed class Builder(string name, Action<string> build) : IBuilder
    {
        public string name { get; } = name;

        public void Build() => build(this.name);
    }
}
