/*
 * Checks when a DraggableObject calls the action given to Succeed or Fail: with an Animator at the
 * end of the clip it plays, through that clip's call to OnFinish, and without one at once.
 */
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class DraggableObjectTests : ContentTest
{
    [Fact]
    public void TheOutcomeIsToldWhenItsAnimationEnds()
    {
        Write("Animators/Proxy.xml", """
            <AnimatorController>
              <state name="Idle"/>
              <state name="Enable" then="Idle"/>
              <state name="Disable" then="Idle"/>
              <clip name="Enable" length="0.2"><call at="0.2" to="DragProxy.OnFinish"/></clip>
              <clip name="Disable" length="0.4"><call at="0.4" to="DragProxy.OnFinish"/></clip>
            </AnimatorController>
            """);
        Write("Prefabs/Proxy.xml", """<object rect="100x100"><DragProxy/><Animator controller="Proxy"/></object>""");
        DragProxy proxy = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Proxy")!).GetComponent<DragProxy>()!;
        Step();

        int told = 0;
        // Succeed plays Enable, 0.2 long, and Fail plays Disable, 0.4 long. Six frames after the
        // first 0.1 are therefore enough for the one, while the other is still running after six
        // and needs the twelve more.
        proxy.Succeed(() => told++);
        Host.Step(0.1f);
        Assert.Equal(0, told);
        Step(6);
        Assert.Empty(Errors);
        Assert.Equal(1, told);

        proxy.Fail(() => told++);
        Step(6);
        Assert.Equal(1, told);
        Step(12);
        Assert.Equal(2, told);
    }

    [Fact]
    public void WithoutAnAnimationItIsOverAtOnce()
    {
        DragProxy proxy = new GameObject("Proxy", null, isRect: true).AddComponent<DragProxy>();
        int told = 0;
        proxy.Succeed(() => told++);
        proxy.Fail(() => told++);
        Assert.Equal(2, told);
    }

    /// <summary>
    /// Adds nothing of its own, so that only the base's behaviour is tested.
    /// </summary>
    private sealed class DragProxy : DraggableObject
    {
        public override void InitializeObject(GameObject go)
        {
        }

        public override void FinalizeObject()
        {
        }
    }
}
