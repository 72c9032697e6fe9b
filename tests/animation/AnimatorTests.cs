/*
 * Checks how an Animator plays the states, clips and layers of a controller. The constructor
 * writes small controllers and prefabs as content and instantiates a puppet whose body and arm the
 * clips move. Tests then set triggers, numbers and flags, step the host, and compare the state's
 * name with the positions, scales and calls that result. Because the clips hold simple values,
 * each expected number can be worked out from the XML. Caller, at the end, records the calls that
 * clips make.
 */
using System.Collections.Generic;
using Engine;
using Xunit;

namespace Tests;

public sealed class AnimatorTests : ContentTest
{
    private readonly GameObject m_Root;
    private readonly Animator m_Animator;
    private readonly Caller m_Caller;

    public AnimatorTests()
    {
        // Most values are constant, so a body height tells which clip plays: 1 for Idle, 2 for
        // Walk, 4 for Run, 9 for Bad. A fade of 0 lets a state give way to the next without a
        // mixture that would blur these numbers.
        Write("Animators/Small.xml", """
            <AnimatorController>
              <state name="Idle"/>
              <state name="Move" while="Speed > 0.1" blend="Speed" clip="0: Walk, 4: Run" then="Idle" fade="0"/>
              <state name="Appeal" then="Idle" fade="0"/>
              <state name="Bad" when="BadTrigger" while="BadState" then="Idle" fade="0"/>
              <state name="Death"/>
              <state name="Open" layer="Face"/>
              <state name="Blink" layer="Face" then="Open" fade="0"/>
              <clip name="Idle" length="1" loop="true"><move node="body" pos="0: 0 1 0"/></clip>
              <clip name="Walk" length="1" loop="true"><move node="body" pos="0: 0 2 0"/></clip>
              <clip name="Run" length="0.5" loop="true"><move node="body" pos="0: 0 4 0"/></clip>
              <clip name="Appeal" length="1">
                <move node="arm" rot="0: 0, 1: 180" scale="0: 1, 1: 3"/>
                <call at="0" to="Caller.Begin"/><call at="0.55" to="Caller.Half"/><call at="1" to="Caller.End"/>
              </clip>
              <clip name="Bad" length="1"><move node="body" pos="0: 0 9 0"/></clip>
              <clip name="Blink" length="0.2"><set node="body/arm" field="GameObject.active" keys="0: false, 0.1: true"/><set node="arm" field="Holder.mood" keys="0: Second"/></clip>
            </AnimatorController>
            """);
        // Replaces only the Idle clip, with a body height of 5; the states and other clips come
        // from Small.
        Write("Animators/Tall.xml", """
            <AnimatorController base="Small"><clip name="Idle" length="1"><move node="body" pos="0: 0 5 0"/></clip></AnimatorController>
            """);
        Write("Prefabs/Puppet.xml", """
            <object><Animator controller="Small"/><Caller/><object name="body"><object name="arm"><Holder/></object></object></object>
            """);
        Write("Animators/Walker.xml", """
            <AnimatorController>
              <state name="Move" blend="Speed" clip="0: Slow, 1: Fast"/>
              <clip name="Slow" length="4" loop="true"><move node="body" pos="0: 0 0 0, 4: 0 1 0"/></clip>
              <clip name="Fast" length="1" loop="true"><move node="body" pos="0: 0 0 0, 1: 0 1 0"/></clip>
            </AnimatorController>
            """);
        Write("Prefabs/Walker.xml", """<object><Animator controller="Walker"/><object name="body"/></object>""");
        Write("Prefabs/TallPuppet.xml", """<object from="./Puppet"><Animator controller="Tall"/></object>""");
        m_Root = GameObject.Instantiate(Load("Prefabs/Puppet"));
        m_Animator = m_Root.GetComponent<Animator>()!;
        m_Caller = m_Root.GetComponent<Caller>()!;
        // A mistake in the XML above fails here, before it can distort a test's result.
        Assert.Equal("", Faults);
    }

    private Transform Body => m_Root.Transform.Find("body")!;

    private Transform Arm => Body.Find("arm")!;

    [Fact]
    public void ATriggerRunsItsStateOnceAndMakesTheCallsOfItsClip()
    {
        // A trigger that no state knows is passed over without an exception.
        m_Animator.SetTrigger("Unknown");
        m_Animator.SetTrigger("Appeal");
        // A quarter through the one-second clip, the scale is 1 + 2 * 0.25 = 1.5 and the angle 180
        // * 0.25 = 45.
        Host.Step(0.25f);
        Assert.Equal(("Appeal", 0.25f), (m_Animator.StateName, m_Animator.StateProgress));
        Assert.Equal(1.5f, Arm.LocalScale.X, 3);
        Assert.Equal(45, Arm.LocalEulerAngles.Z, 3);
        Assert.Equal(["Begin"], m_Caller.Calls);

        // This step runs from 0.25 to 1.05, past the calls at 0.55 and 1 and past the clip's end:
        // both calls are still made, in order, before Idle takes over.
        Host.Step(0.8f);
        Assert.Equal("Idle", m_Animator.StateName);
        Assert.Equal(["Begin", "Half", "End"], m_Caller.Calls);

        // What only the ended clip has moved goes back to where it was.
        Host.Step(0.5f);
        Assert.Equal((1, 1), (Arm.LocalScale.X, Body.LocalPosition.Y));
    }

    [Fact]
    public void ConditionsStartKeepAndEndStates()
    {
        m_Animator.SetNumber("Speed", 2);
        Step();
        // Speed 2 lies midway between Walk at 0 and Run at 4, so the height is (2 + 4) / 2 = 3.
        Assert.Equal(("Move", 3), (m_Animator.StateName, Body.LocalPosition.Y));
        m_Animator.SetNumber("Speed", 0);
        Step();
        Assert.Equal("Idle", m_Animator.StateName);

        m_Animator.SetFlag("BadState", true);
        m_Animator.SetTrigger("BadTrigger");
        // The trigger starts the state, and the flag in its while condition keeps it; clearing the
        // flag lets it go on to Idle.
        Step(100);
        Assert.Equal(("Bad", 9), (m_Animator.StateName, Body.LocalPosition.Y));
        m_Animator.SetFlag("BadState", false);
        Step();
        Assert.Equal("Idle", m_Animator.StateName);

        // Held at its end, whatever the speed says.
        m_Animator.SetTrigger("Death");
        m_Animator.SetNumber("Speed", 2);
        Step(100);
        Assert.Equal("Death", m_Animator.StateName);
    }

    /// <summary>Slower steps are longer ones in time; one that was half made stays half made.</summary>
    [Fact]
    public void NoStepIsTakenBackWhenTheNextOnesGetSlower()
    {
        GameObject walker = GameObject.Instantiate(Load("Prefabs/Walker"));
        Animator animator = walker.GetComponent<Animator>()!;
        animator.SetNumber("Speed", 1);
        // Half of the one-second Fast clip, which puts the body at 0.5.
        Host.Step(0.5f);
        float before = walker.Transform.Find("body")!.LocalPosition.Y;
        // Runs five times, for 1, 0.75, 0.5, 0.25 and 0, all exact as floats. Were the elapsed
        // seconds kept instead of the share of the step, half a second in the four-second Slow
        // clip would throw the body back to 0.125.
        for (float speed = 1; speed >= 0; speed -= 0.25f)
        {
            animator.SetNumber("Speed", speed);
            Host.Step(0.01f);
            Assert.True(walker.Transform.Find("body")!.LocalPosition.Y > before);
            before = walker.Transform.Find("body")!.LocalPosition.Y;
        }

        // Five steps of 0.01 seconds add at most 0.05 at the fast pace and at least 0.0125 at the
        // slow one.
        Assert.InRange(before, 0.5f, 0.6f);
    }

    [Fact]
    public void LayersRunSideBySideAndSetFieldsInSteps()
    {
        m_Animator.SetTrigger("Blink");
        // Before the key at 0.1, so the arm is still switched off, while the other layer stays in
        // Idle.
        Host.Step(0.05f);
        Assert.Equal(("Idle", false, HolderKind.Second), (m_Animator.StateName, Arm.GameObject.ActiveSelf, Arm.GetComponent<Holder>()!.Mood));
        Host.Step(0.1f);
        Assert.True(Arm.GameObject.ActiveSelf);
    }

    [Fact]
    public void AnObjectThatIsSwitchedOnBeginsAnewAndOneThatWaitsKeepsItsTrigger()
    {
        m_Animator.SetTrigger("Death");
        Step();
        // Switching only the component off and on keeps the state; switching the whole object does
        // not, as the second half shows.
        m_Animator.Enabled = false;
        m_Animator.Enabled = true;
        Step();
        Assert.Equal("Death", m_Animator.StateName);

        m_Root.SetActive(false);
        m_Animator.SetTrigger("Appeal");
        m_Root.SetActive(true);
        // Idle is back without a frame in between; the trigger set while the object was inactive
        // takes effect with the next step.
        Assert.Equal("Idle", m_Animator.StateName);
        Step();
        Assert.Equal("Appeal", m_Animator.StateName);
    }

    [Fact]
    public void AControllerCanBeginWithAnotherOne()
    {
        GameObject tall = GameObject.Instantiate(Load("Prefabs/TallPuppet"));
        tall.GetComponent<Animator>()!.SetTrigger("Appeal");
        // Runs past the end of Appeal, inherited from Small with its three calls, into Tall's own
        // Idle.
        Host.Step(1.5f);
        Assert.Equal(("", 3), (Faults, tall.GetComponent<Caller>()!.Calls.Count));
        Assert.Equal(5, tall.Transform.Find("body")!.LocalPosition.Y);
    }

    [Fact]
    public void StatesTellWhenTheyAreEntered()
    {
        List<string> entered = [];
        m_Animator.StateEntered.AddListener(entered.Add);
        Step();
        m_Animator.SetTrigger("Appeal");
        // The listener was added after the puppet was made, yet it hears of the first state of
        // both layers, so these are entered during the first step. Setting the trigger alone has
        // entered nothing yet.
        Assert.Equal(["Idle", "Open"], entered);
        Host.Step(0.5f);
        Host.Step(0.6f);
        Assert.Equal(["Appeal", "Idle"], entered[2..]);
    }

    [Fact]
    public void TwoClipsAreMixedAtGivenTimes()
    {
        // Otherwise the animator's own state would overwrite the shown pose during the step.
        m_Animator.Enabled = false;
        AnimationClip walk = m_Animator.Controller!.Find("Walk")!;
        AnimationClip appeal = m_Animator.Controller.Find("Appeal")!;
        m_Animator.Show(walk, 5, appeal, 0.5f, 0.25f);
        Step();
        // Appeal weighs 0.25 and, halfway through, has scale 2 and angle 90. What a clip leaves
        // alone counts with its resting value: height 2 * 0.75 + 0 * 0.25 = 1.5, scale 1 * 0.75 +
        // 2 * 0.25 = 1.25, angle 90 * 0.25 = 22.5.
        Assert.Equal((1.5f, 1.25f, 22.5f), (Body.LocalPosition.Y, Arm.LocalScale.X, float.Round(Arm.LocalEulerAngles.Z, 3)));
        m_Animator.Show(walk, 0, appeal, 1, 1);
        // No step is needed: Show poses the objects at once.
        Assert.Equal((0, 3), (Body.LocalPosition.Y, Arm.LocalScale.X));
        m_Animator.Enabled = true;
        Step();
        Assert.Equal((1, 1), (Body.LocalPosition.Y, Arm.LocalScale.X));
    }

    [Fact]
    public void AStillFrameAllocatesNothing()
    {
        m_Animator.SetNumber("Speed", 2);
        // Lets the blend of Walk and Run get going first, so that what is allocated only at its
        // start is not counted.
        Step(3);
        long before = System.GC.GetAllocatedBytesForCurrentThread();
        // Called directly, since a whole host step would also count what other parts of the engine
        // allocate.
        m_Animator.Evaluate(0.01f);
        Assert.Equal(before, System.GC.GetAllocatedBytesForCurrentThread());
    }
}

/// <summary>
/// Target of the call elements in the clips, which name it as Caller.Begin and the like; its
/// operations must stay public and return nothing to be found.
/// </summary>
internal sealed class Caller : Component
{
    public List<string> Calls { get; } = [];

    public void Begin() => Calls.Add("Begin");

    public void Half() => Calls.Add("Half");

    public void End() => Calls.Add("End");
}
