/*
 * Sends presses and releases through the host's input to see which world object hears them once
 * interface, cameras, layers and distance have had their say. MakeMonster builds targets whose
 * Recorder writes to the static list s_Calls, which the constructor empties for each test. Later
 * checks slice that list from the end of what was already confirmed, so the order of the clicks
 * matters.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Touches that go through the interface into the world.</summary>
public sealed class TouchedColliderTests : InterfaceTest
{
    private static readonly List<string> s_Calls = [];

    public TouchedColliderTests()
    {
        s_Calls.Clear();
    }

    [Fact]
    public void AClickReachesTheNearestColliderWhereNoInterfaceIs()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        RayCaster caster = camera.GameObject.AddComponent<RayCaster>();
        MakeMonster("Far", 20);
        GameObject near = MakeMonster("Near", 10);
        Click(270, 480);
        Assert.Equal(["Near.Down", "Near.Click"], s_Calls);
        Assert.False(Host.Input.IsOverInterface(0));

        // Of these four clicks just the first may be heard: the second misses the figure, the
        // third finds its layer masked out, and the fourth meets a disabled caster.
        near.SetActive(false);
        Click(270, 480);
        Click(500, 480);
        caster.Layers = 1 << Layers.Find("Prop");
        Click(270, 480);
        // -1 has all bits set, so each layer counts again.
        caster.Layers = -1;
        caster.Enabled = false;
        Click(270, 480);
        caster.Enabled = true;
        Assert.Equal(["Far.Down", "Far.Click"], s_Calls[2..]);

        RectTransform button = MakeImage("Button", 100, 100);
        // The button covers the point and takes the click, so the count stays at 4.
        Click(270, 480);
        Assert.Equal(4, s_Calls.Count);
        button.GameObject.Destroy();

        // The foremost camera decides, in its own part of the play area.
        Camera front = new GameObject("Front").AddComponent<Camera>();
        front.Order = 1;
        // The area runs from 0.4 to 0.6 of the height. With 480 as the middle that is 384 to 576,
        // so the click at 480 belongs to this camera and the one at 300 does not.
        front.Area = new Rect(0, 0.4f, 1, 0.2f);
        front.Transform.Position = new Vector3(100, 0, 0);
        front.GameObject.AddComponent<RayCaster>();
        MakeMonster("Front", 5).Transform.Position += new Vector3(100, 0, 0);
        Click(270, 480);
        Click(270, 300);
        Assert.Equal(["Front.Down", "Front.Click"], s_Calls[4..]);
    }

    /// <summary>Of two that turn or zoom the map one may rest.</summary>
    [Fact]
    public void TwoFingersInTheWorldClickNothing()
    {
        new GameObject("Camera").AddComponent<Camera>().GameObject.AddComponent<RayCaster>();
        MakeMonster("Near", 10);
        MakeImage("Button", 100, 100, null, 0, -600);
        // The second finger lands in the world first, then on the button. The button stands 600
        // interface units below the middle, which is 300 pointer units, so 480 - 300 = 180 meets
        // it.
        foreach (float other in new[] { 900, 180 })
        {
            Host.Input.Press(0, new Vector2(270, 480));
            Step();
            Host.Input.Press(1, new Vector2(270, other));
            Step();
            Host.Input.Release(1, new Vector2(270, other));
            Step();
            Host.Input.Release(0, new Vector2(270, 480));
            Step(2);
        }

        // The second time the other one was on the button.
        Assert.Equal(["Near.Down", "Near.Down", "Near.Click"], s_Calls);

        // A mouse that has just turned its wheel clicks at once.
        Host.Input.Wheel(new Vector2(270, 480), 1);
        Step();
        Click(270, 480);
        Assert.Equal(["Near.Down", "Near.Click"], s_Calls[3..]);
    }

    /// <summary>The collider hangs below who hears of it, as in a figure.</summary>
    private static GameObject MakeMonster(string name, float distance)
    {
        GameObject monster = new(name);
        monster.AddComponent<Recorder>();
        monster.Transform.Position = new Vector3(0, 0, distance);
        // The recorder sits on the parent, so an event has to climb from the collider that was hit
        // to the first object that handles it.
        new GameObject("Touch", monster.Transform).AddComponent<CapsuleCollider>();
        return monster;
    }

    private void Click(float x, float y)
    {
        // Press and release arrive before the same step, so a quick tap must not be lost.
        Host.Input.Press(0, new Vector2(x, y));
        Host.Input.Release(0, new Vector2(x, y));
        Step(3);
    }

    private sealed class Recorder : Component, IPointerDownHandler, IPointerClickHandler
    {
        public void OnPointerDown(PointerEventData data) => s_Calls.Add($"{Name}.Down");

        public void OnPointerClick(PointerEventData data) => s_Calls.Add($"{Name}.Click");
    }
}
