/*
 * Plays a small timeline, written by the constructor and started as its prefab awakes, and checks
 * where its blocks wait and when their callbacks come. Intro runs from 0 to 2, Wait from 2 to 4
 * and End from 4 to the timeline's end at 6; the last two pause at their start until PlayBlock is
 * called on them. The tests move time only through the Wait method and gather the names of ended
 * blocks in m_Ended.
 */
using System.Collections.Generic;
using App.Timeline;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Productions that play block by block.</summary>
public sealed class ProductionTests : ContentTest
{
    private readonly List<string> m_Ended = [];
    private readonly TimelineController m_Show;

    public ProductionTests()
    {
        // The files must be there before the prefab is loaded, as it names the timeline and the
        // lamp.
        Write("Timelines/Show.xml", """
            <Timeline length="6">
              <BlockTrack name="Blocks"><clip name="Intro" length="2"/><clip name="Wait" at="2" length="2" autoPause="true"/><clip name="End" at="4" autoPause="true"/></BlockTrack>
              <group name="Left"><ActivationTrack name="Spark"><clip at="0"/></ActivationTrack></group>
              <group name="Right"><ActivationTrack name="Spark"><clip at="0"/></ActivationTrack><ActivationTrack name="Lamp"><clip at="0"/></ActivationTrack></group>
            </Timeline>
            """);
        Write("Prefabs/Lamp.xml", """<object><object name="Bulb"/></object>""");
        Write("Prefabs/Show.xml", """
            <object>
              <Director timeline="Show"/>
              <TimelineController playOnAwake="true">
                <presetBindableObject bindName="Lamp" bindObject="/Prefabs/Lamp" bindObjectChild="Bulb" bindTarget="Track"/>
              </TimelineController>
              <ToggleGroupTimelineTrack index="5" autoApplyOnAwake="true" targetTrackPathList="Left, Right"/>
            </object>
            """);
        m_Show = GameObject.Instantiate(Load("Prefabs/Show")).GetComponent<TimelineController>()!;
        Assert.Equal("", Faults);
    }

    [Fact]
    public void ABlockWaitsUntilItIsPlayedAndTellsItsEndOnce()
    {
        Wait(3);
        Assert.Equal("Wait", m_Show.GetCurrentBlock()!.Name);
        // Of the 3 seconds the last one is spent standing at 2.
        Assert.Equal(2, m_Show.time, 0.1);
        // From here the block runs its 2 seconds: not over after 1, over once after 4, when End
        // already holds the time at 4.
        m_Show.PlayBlock("Wait", () => m_Ended.Add("Wait"));
        Wait(1);
        Assert.Empty(m_Ended);
        Wait(3);
        Assert.Equal(["Wait"], m_Ended);
        Assert.Equal("End", m_Show.GetCurrentBlock()!.Name);
        Assert.Equal(4, m_Show.time, 0.1);
    }

    [Fact]
    public void PlayingAnotherBlockLeavesThePresentOne()
    {
        Wait(0.5f);
        m_Show.GetCurrentBlock()!.onFinish = () => m_Ended.Add("Intro");
        // Leaves Intro at 0.5, which ends it and calls its onFinish, and goes to 4; a second later
        // the time is 5.
        m_Show.PlayBlock("End", () => m_Ended.Add("End"));
        Wait(1);
        Assert.Equal(["Intro"], m_Ended);
        Assert.Equal(5, m_Show.time, 0.1);
        m_Show.SkipBlock("");
        Wait(0.1f);
        Assert.Equal(["Intro", "End"], m_Ended);
        m_Show.SkipBlock(null);
        m_Show.PlayBlock("nowhere", null);
        m_Show.Stop();
        Wait(1);
        Assert.Equal(0, m_Show.time);
    }

    [Fact]
    public void TracksAreFoundBoundAndLeftOut()
    {
        Engine.Timeline timeline = m_Show.mainPlayableDirector!.Timeline!;
        Assert.Equal("Left/Spark", TimelineUtilities.GetPath(TimelineUtilities.GetTrackAsset(timeline, "Left/Spark", false)!));
        Assert.Equal("Right/Spark", TimelineUtilities.GetPath(TimelineUtilities.GetTrackAsset(timeline, "Right/Spark", true)!));
        Assert.Null(TimelineUtilities.GetTrackAsset(timeline, "Up/Spark", true));
        // Lies in the group Right, yet its bare name is enough here. Its target is the prefab's
        // child Bulb, as bindObjectChild asks.
        TimelineTrack lamp = TimelineUtilities.GetTrackAsset(timeline, "Lamp", false)!;
        Assert.Equal("Bulb", lamp.Target!.Name);

        // Of a group of two the last one plays, whatever larger number is asked for.
        Assert.Equal((true, false), (TimelineUtilities.GetTrackAsset(timeline, "Left", true)!.IsMuted, lamp.IsMuted));

        GameObject other = new("Other");
        m_Show.Bind([new TimelineController.ExternalBindableObject("Lamp", other, TimelineController.BindTarget.Track)]);
        m_Show.Rebind();
        Assert.Same(other, lamp.Target);
    }

    private void Wait(float seconds)
    {
        // The 0.01 takes up the rounding of the summed floats, which could otherwise add a step:
        // 0.1 seconds make two steps, at 0 and 0.05.
        for (float time = 0; time < seconds - 0.01f; time += 0.05f)
        {
            Host.Step(0.05f);
        }
    }
}
