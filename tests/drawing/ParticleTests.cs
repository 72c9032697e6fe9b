/*
 * Writes small effects as XML, plays them for a counted number of steps and reads back what has
 * become of their pieces. Make turns attributes and emitters into systems, and Places takes the
 * positions out of a system's Nodes, where four vectors belong to each piece. Tests call Step to
 * let time pass, so what they read straight after another call is the effect of that call by
 * itself.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>How effects fly, land and end; none of it needs a window.</summary>
public sealed class ParticleTests : ContentTest
{
    [Fact]
    public void TheSameSeedGivesTheSameFlight()
    {
        const string Emitters = """<emitter shape="/Scrap" count="9" speed="4 9" spread="40" pull="9" drag="0.5" spin="90 400" size="1 2" colors="#FF0000, #00FF00"/>""";
        ParticleSystem[] systems = Make(("seed=\"7\"", Emitters), ("seed=\"8\"", Emitters));
        // The copy is made before the first step, so both have flown equally long when their nodes
        // are compared number by number.
        ParticleSystem second = GameObject.Instantiate(systems[0].GameObject).GetComponent<ParticleSystem>()!;
        Step(12);

        Assert.Equal(9, Places(second).Count);
        Assert.Equal(systems[0].Nodes.ToArray(), second.Nodes.ToArray());
        Assert.NotEqual(Places(systems[1]), Places(second));
    }

    [Fact]
    public void AnEffectEndsByItselfALoopWhenItIsStoppedAndClearedAtOnce()
    {
        ParticleSystem[] systems = Make(
            ("duration=\"0.5\"", """<emitter shape="/Scrap" count="3" rate="20" life="1"/>"""),
            ("duration=\"0.5\" loop=\"true\"", """<emitter shape="/Scrap" count="2" life="0.4"/>"""));
        (ParticleSystem once, ParticleSystem loop) = (systems[0], systems[1]);
        once.HidesAtEnd = true;
        // Pieces come for 0.5 seconds and live for 1, so the last one is gone about 1.5 seconds
        // after the start. That moment has to lie between the 40th and the 50th step: first
        // nothing new comes but some still fly, then all is over.
        Step(40);
        Assert.True(once is { IsAlive: true, IsPlaying: false });
        Step(10);
        Assert.False(once.IsAlive || once.GameObject.ActiveSelf);

        Assert.True(loop.IsAlive);
        // Stop lets the pieces in the air live out their 0.4 seconds, which the 15 steps cover.
        // Clear, further down, ends them without any step.
        loop.Stop();
        Assert.True(loop.IsAlive);
        Step(15);
        Assert.False(loop.IsAlive);

        loop.Play();
        Step(2);
        Assert.Equal(2, Places(loop).Count);
        loop.Clear();
        Assert.False(loop.IsAlive);
        Step();
        Assert.False(loop.IsVisible);
    }

    [Fact]
    public void PaperLandsWhereTheEffectStandsAndLiesFlat()
    {
        ParticleSystem system = Make(("", """<emitter shape="/Scrap" count="12" life="9" speed="5" spread="60" pull="20" spin="300" lands="true"/>"""))[0];
        system.Transform.Position = new Vector3(0, 3, 0);
        system.Transform.LocalScale = new Vector3(2);
        Step(60);

        // The ground is at the object's own height of 3, not at 0.
        Assert.All(Places(system), place => Assert.Equal(3, place.Y, 0.01f));
        for (int i = 0; i < 12; i++)
        {
            // What was its front looks up.
            Assert.Equal(-2, system.Nodes[(i * 4) + 1].Z, 0.01f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PaperGoesWithItsObjectUnlessItFliesInTheWorld(bool world)
    {
        ParticleSystem system = Make(($"world=\"{(world ? "true" : "false")}\"", """<emitter shape="/Scrap" count="1" life="9"/>"""))[0];
        // The piece has to be there before the object moves, or it would begin at 10 in both
        // cases.
        Step(2);
        system.Transform.Position = new Vector3(10, 0, 0);
        Step();
        Assert.Equal(world ? 0 : 10, Assert.Single(Places(system)).X, 0.01f);

        // The map's origin moves: the object is put elsewhere by whoever owns it.
        system.Shift(new Vector3(-100, 0, 0));
        system.Transform.Position -= new Vector3(100, 0, 0);
        Step();
        // A piece in the world follows the shift, 0 - 100 = -100. One that goes with its object
        // follows the object alone, 10 - 100 = -90; if the shift moved it too, it would be at
        // -190.
        Assert.Equal(world ? -100 : -90, Assert.Single(Places(system)).X, 0.01f);
    }

    [Fact]
    public void AllOfAnEffectAndOfItsCopiesIsOneDraw()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -20);
        ParticleSystem system = Make(("", """<emitter shape="/Scrap" count="5"/><emitter shape="/Ball" count="5" speed="3"/>"""))[0];
        GameObject.Instantiate(system.GameObject);
        Step(5);

        // Two systems with two emitters each, of different shapes, give one batch with one object
        // per system, not one per emitter or piece.
        Assert.Equal(2, Assert.Single(camera.List.Batches.ToArray()).Count);
        Assert.Empty(Errors);
    }

    /// <summary>An object for each effect, playing. The library wants all files before the first one is loaded.</summary>
    private ParticleSystem[] Make(params (string Attributes, string Emitters)[] effects)
    {
        Write("Scrap.xml", """<object><Plate size="1 1 0.1" outline="-0.5 -0.5, -0.5 0.5, 0.5 0.5, 0.5 -0.5"/></object>""");
        Write("Ball.xml", """<object><object name="Inside" pos="0 1 0"><Ball/></object></object>""");
        for (int i = 0; i < effects.Length; i++)
        {
            Write($"Effect{i}.xml", $"<object><ParticleSystem {effects[i].Attributes}>{effects[i].Emitters}</ParticleSystem></object>");
        }

        ParticleSystem[] systems = [.. Enumerable.Range(0, effects.Length).Select(i => GameObject.Instantiate(Load($"Effect{i}")).GetComponent<ParticleSystem>()!)];
        // A mistake in the written XML shows here, before it can upset what a test measures.
        Assert.Equal("", Faults);
        return systems;
    }

    /// <summary>Where its pieces are.</summary>
    private static List<Vector3> Places(ParticleSystem system)
    {
        List<Vector3> places = [];
        ReadOnlySpan<Vector4> nodes = system.Nodes;
        for (int i = 0; i < nodes.Length; i += 4)
        {
            // A fourth vector of zeros marks a slot without a piece, which must not be counted.
            if (nodes[i + 3] != default)
            {
                // The first three vectors are the rows for x, y and z, each with its part of the
                // position in W.
                places.Add(new Vector3(nodes[i].W, nodes[i + 1].W, nodes[i + 2].W));
            }
        }

        return places;
    }
}
