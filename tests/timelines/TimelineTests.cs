/*
 * Checks a Director that plays timelines written as XML: when clips are entered and left, what the
 * tracks show, and how jumps, muting, stopping and failures act. The constructor writes the
 * content and makes one show that stands still, so that tests move time themselves, by Host.Step
 * while it plays or by setting Time and calling Evaluate. StageClip and Hearer note their calls in
 * one shared list, which Calls reads and empties; Shown sums up the objects that the tracks drive.
 */
using System;
using System.Collections.Generic;
using Engine;
using Xunit;

namespace Tests;

public sealed class TimelineTests : ContentTest
{
    /// <summary>
    /// Static because the clips and Hearers that write to it are made from the XML and hold no
    /// reference to the test; it outlives each test's instance, so the constructor has to empty it.
    /// </summary>
    private static readonly List<string> s_Calls = [];

    private readonly Director m_Director;

    public TimelineTests()
    {
        s_Calls.Clear();
        Write("Timelines/Show.xml", """
            <Timeline length="4">
              <StageTrack name="Blocks">
                <clip name="First" length="2"/><clip name="Flash" at="2.5" length="0.01"/><clip name="Second" at="3" holds="true"/>
              </StageTrack>
              <group name="Effects">
                <ActivationTrack name="Spark"><clip at="1" length="1"/></ActivationTrack>
                <ActivationTrack name="Result"><clip at="3"/></ActivationTrack>
              </group>
              <AnimationTrack name="Wheel" controller="Wheel"><clip name="Turn" at="1" length="1"/></AnimationTrack>
            </Timeline>
            """);
        // Turn takes 2 seconds for 180 degrees, but the timeline plays only its first second: the
        // wheel stands at 45 when the show is at 1.5, and ends at 90.
        Write("Animators/Wheel.xml", """
            <AnimatorController>
              <state name="Turn"/>
              <clip name="Turn" length="2"><move node="." rot="0: 0, 2: 180"/><call at="0.5" to="Hearer.Hear"/></clip>
              <clip name="Rise" length="1"><move node="." pos="0: 0 9 0"/></clip>
            </AnimatorController>
            """);
        Write("Prefabs/Show.xml", """<object><Director timeline="Show" playsAtStart="false"/><object name="Spark"/><object name="Result"/><object name="Wheel" pos="1 0 0"><Hearer/></object></object>""");
        Write("Timelines/Start.xml", """<Timeline length="4"><AnimationTrack name="Wheel" controller="Start"><clip name="Turn"/></AnimationTrack></Timeline>""");
        Write("Animators/Start.xml", """<AnimatorController><state name="Turn"/><clip name="Turn" length="4"><call at="0" to="Hearer.Hear"/></clip></AnimatorController>""");
        Write("Prefabs/Start.xml", """<object><Director timeline="Start"/><Hearer/></object>""");
        Write("Timelines/Torn.xml", """<Timeline length="4"><TornTrack name="Torn"/><StageTrack name="Blocks"><clip name="First" length="2"/></StageTrack></Timeline>""");
        Write("Prefabs/Torn.xml", """<object><Director timeline="Torn"/></object>""");
        m_Director = MakeShow();
        Assert.Equal("", Faults);
    }

    [Fact]
    public void ClipsAreEnteredAndLeftAsTimePassesThemHoweverShort()
    {
        m_Director.Evaluate();
        Assert.Equal(("+First", "off off 0"), (Calls(), Shown()));
        m_Director.Play();
        Host.Step(1.5f);
        Assert.Equal(("Hear", "on off 45"), (Calls(), Shown()));

        // What comes to its end stays as it was last.
        Host.Step(1.1f);
        Assert.Equal(("-First +Flash -Flash", "off off 90"), (Calls(), Shown()));

        // It holds the director where it begins, and goes on when that is let go.
        Host.Step(0.5f);
        Host.Step(5);
        // Time reads 3.1, not 3: the step that enters Second is carried out whole (1.5 + 1.1 +
        // 0.5), and the speed of 0 counts only from the next one, so the 5 seconds add nothing.
        Assert.Equal(("+Second", "off on 90", 3.1), (Calls(), Shown(), double.Round(m_Director.Time, 3)));
        m_Director.Speed = 2;
        // At double speed this would reach 5.1; the director ends at the timeline's length of 4
        // and leaves Second there.
        Host.Step(1);
        Assert.Equal(("-Second", "off on 90", 4), (Calls(), Shown(), m_Director.Time));
    }

    /// <summary>
    /// Setting Time only moves the clock; the next Evaluate enters and leaves clips. First, Flash
    /// and the wheel's call are jumped over unheard, yet the wheel is still set to the 90 degrees
    /// in which Turn ends.
    /// </summary>
    [Fact]
    public void AJumpEntersOnlyWhereItLandsAndStoppingLeaves()
    {
        m_Director.Play();
        m_Director.Time = 3.5;
        Assert.Equal("", Calls());
        m_Director.Evaluate();
        Assert.Equal(("+Second", "off on 90"), (Calls(), Shown()));

        m_Director.Time = 0;
        m_Director.Evaluate();
        Assert.Equal(("-Second +First", "off off 0"), (Calls(), Shown()));
        m_Director.Time = 1;
        m_Director.Stop();
        Assert.Equal(("-First", 0, false), (Calls(), m_Director.Time, m_Director.IsPlaying));

        // Switching the object off leaves the running clip, while destroying it further down
        // doesn't: there only the entering is heard.
        m_Director.Evaluate();
        m_Director.GameObject.SetActive(false);
        Assert.Equal("+First -First", Calls());
        m_Director.GameObject.SetActive(true);
        m_Director.Evaluate();
        m_Director.GameObject.Destroy();
        Step();
        Assert.Equal("+First", Calls());
    }

    [Fact]
    public void ACallAtTheVeryBeginningComesOnce()
    {
        Director director = GameObject.Instantiate(Load("Prefabs/Start")).GetComponent<Director>()!;
        // Has to be bound before the first step, since this director starts by itself and the call
        // lies at time 0.
        director.Timeline!.Outputs[0].Target = director;
        Host.Step(0.5f);
        Host.Step(0.5f);
        Assert.Equal("Hear", Calls());
    }

    [Fact]
    public void EachDirectorHasTracksOfItsOwn()
    {
        Director other = MakeShow();
        TimelineTrack group = m_Director.Timeline!.Tracks[1];
        Assert.Equal(("Effects", 2, "Effects"), (group.Name, group.Children.Count, group.Children[0].Parent!.Name));
        // The group's mute reaches its children: Result stays on, as the prefab made it, though at
        // 1.5 its track would otherwise switch it off.
        group.IsMuted = true;
        m_Director.Timeline.Outputs[0].IsMuted = true;
        m_Director.Time = other.Time = 1.5;
        m_Director.Evaluate();
        Assert.Equal(("", "on on 45"), (Calls(), Shown()));
        other.Evaluate();
        Assert.Equal("+First", Calls());

        m_Director.Timeline.Outputs[0].IsMuted = false;
        m_Director.Evaluate();
        m_Director.Timeline.Outputs[0].IsMuted = true;
        m_Director.Evaluate();
        Assert.Equal("+First -First", Calls());
    }

    [Fact]
    public void ATrackThatFailsLeavesTheOthersAlone()
    {
        GameObject.Instantiate(Load("Prefabs/Torn"));
        Step();
        Assert.Equal("+First", Calls());
    }

    private static string Calls()
    {
        string calls = string.Join(' ', s_Calls);
        s_Calls.Clear();
        return calls;
    }

    /// <summary>The first is played by hand, each track bound to the object of its name.</summary>
    private Director MakeShow()
    {
        Director director = GameObject.Instantiate(Load("Prefabs/Show")).GetComponent<Director>()!;
        foreach (TimelineTrack track in director.Timeline!.Outputs)
        {
            // Blocks has no object of its name and gets null, which does no harm, as its clips
            // only use the list and the director.
            track.Target = director.Transform.Find(track.Name)?.GameObject;
        }

        return director;
    }

    private string Shown()
    {
        Transform root = m_Director.Transform;
        string Switch(string name) => root.Find(name)!.GameObject.ActiveSelf ? "on" : "off";
        // Playing Turn must leave alone what it doesn't move: Rise, in the same controller, would
        // take the wheel from x 1 to x 0.
        Assert.Equal(1, root.Find("Wheel")!.LocalPosition.X);
        return $"{Switch("Spark")} {Switch("Result")} {root.Find("Wheel")!.LocalEulerAngles.Z:0}";
    }

    private sealed class TornTrack : TimelineTrack<TimelineClip>
    {
        protected internal override void OnEvaluate(double from, double to) => throw new InvalidOperationException("torn");
    }

    private sealed class StageTrack : TimelineTrack<StageClip>;

    private sealed class StageClip : TimelineClip
    {
        [Authored] private bool m_Holds;

        protected internal override void OnEnter()
        {
            s_Calls.Add("+" + Name);
            // Entering a clip that doesn't hold sets the speed to 1, so a speed given earlier
            // lasts only until the next such clip begins.
            Track.Director.Speed = m_Holds ? 0 : 1;
        }

        protected internal override void OnLeave() => s_Calls.Add("-" + Name);
    }

    private sealed class Hearer : Component
    {
        public void Hear() => s_Calls.Add("Hear");
    }
}
