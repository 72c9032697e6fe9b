/*
 * Feeds finger input to the touch controller of a fight and checks which shapes and finger events
 * come out. The constructor loads the controller from its prefab and hooks its callbacks, which
 * write into m_Shapes, m_Heard and m_Running; the tests read these after stepping the host. Most
 * strokes go through Draw, which presses, moves and releases finger 0 around the middle of the
 * screen, while tests about interrupted or second fingers send the input themselves. The last
 * tests look at what is dragged, at the drawn line and at its colours.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Sequence.Battle;
using App.Sequence.Battle.Effects;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What the player draws over a fight, as hands draw it.</summary>
public sealed class BattleStrokeTests : InterfaceTest
{
    private static readonly Vector2 s_Middle = new(270, 520);

    private readonly TouchController m_Controller;
    private readonly List<string> m_Shapes = [];
    private readonly List<string> m_Heard = [];
    private string m_Running = "";

    public BattleStrokeTests()
    {
        m_Controller = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Sequence/Battle/TouchController")!).GetComponent<TouchController>()!;
        m_Controller.onCustomGesture = (shape, points) => m_Shapes.Add($"{shape} {points.Count > 1}");
        // Called while the stroke is still being drawn. A score outside the range above 0 up to 1
        // is turned into a text that no test expects as a shape.
        m_Controller.onCustomGestureCheck = (shape, score) => m_Running = score is > 0 and <= 1 ? shape : "out of range";
        m_Controller.onFingerDown = _ => m_Heard.Add("down");
        m_Controller.onFingerMove = _ => m_Heard.Add("move");
        m_Controller.onFingerStationary = (seconds, _) => m_Heard.Add($"stands {seconds > 0}");
        m_Controller.onFingerUp = _ => m_Heard.Add("up");
        Step();
    }

    /// <summary>Slashes are bowed and shaky, circles oval and not closed, both begin anywhere and go either way round.</summary>
    [Fact]
    public void HandsDrawLinesAndCirclesAndNoneIsTakenForTheOther()
    {
        // The fixed seed gives the same hundred pairs of strokes on each run, so a failure can be
        // repeated.
        Random random = new(1);
        for (int i = 0; i < 100; i++)
        {
            float turn = Next(0, 360);
            float length = Next(120, 440);
            float bow = Next(-0.25f, 0.25f);
            // Nine points with x from -1 to 1 in quarters. The bow is 0 at both ends and greatest
            // in the middle: with 0.25 and a length of 440 the middle stands 0.25 * 220 = 55 off
            // the straight line, before the shaking of up to 3.
            Draw(Enumerable.Range(0, 9).Select(step => (step / 4f) - 1).Select(x => Turn(new Vector2(x, bow * (1 - (x * x))) * length / 2, turn) + Shake()));
            // The number after "Line" depends on the random turn, so just the beginning is
            // compared.
            Assert.StartsWith("Line", m_Shapes[^1], StringComparison.Ordinal);
            Assert.NotEqual("Circle0", m_Running);

            float radius = Next(80, 200);
            float oval = Next(0.8f, 1);
            // Less than 360 degrees leaves a gap, more lets the ends overlap; the sign changes
            // with each round, so both ways round are drawn.
            float way = Next(320, 400) * (i % 2 == 0 ? 1 : -1);
            // The inner Turn puts the point on a unit circle, the product squeezes its height, and
            // the outer Turn tilts the oval and so moves the place where it begins.
            Draw(Enumerable.Range(0, 25).Select(step => Turn(Turn(Vector2.UnitX, way * step / 24) * new Vector2(radius, radius * oval), turn) + Shake()));
            Assert.Equal("Circle0 True", m_Shapes[^1]);
        }

        // Two strokes in each of a hundred rounds: none may be dropped or told twice.
        Assert.Equal(200, m_Shapes.Count);

        float Next(float from, float to) => from + ((to - from) * random.NextSingle());

        Vector2 Shake() => new(Next(-3, 3), Next(-3, 3));
    }

    /// <summary>The wheel of magic opens under the finger, before the circle is closed.</summary>
    [Fact]
    public void ACircleIsKnownBeforeItIsClosed()
    {
        int known = 0;
        Host.Input.Press(0, s_Middle + new Vector2(150, 0));
        // Goes on by ten degrees until the running check first says circle. The finger isn't
        // lifted, which is why no finished shape may have been told.
        for (int degrees = 0; degrees <= 360 && known == 0; degrees += 10)
        {
            Host.Input.Move(0, s_Middle + Turn(new Vector2(150, 0), degrees));
            Step();
            known = m_Running == "Circle0" ? degrees : 0;
        }

        Assert.InRange(known, 230, 290);
        Assert.Empty(m_Shapes);
    }

    [Fact]
    public void OneFingerDrawsAndTheInterfaceIsNoGround()
    {
        MakeImage("Button", 300, 300, y: -700);
        // Begins on the button and ends on free ground; the place of the press decides, so nothing
        // at all is heard.
        Host.Input.Press(0, new Vector2(270, 130));
        Step();
        Host.Input.Move(0, s_Middle);
        Step();
        Host.Input.Release(0, s_Middle);
        Step(2);
        Assert.Empty(m_Heard);
        Assert.Empty(m_Shapes);

        Host.Input.Press(0, s_Middle);
        Step();
        // The second finger comes, goes and ends far off, but adds neither an event nor a point
        // that would bend the line.
        Host.Input.Press(1, s_Middle + new Vector2(0, 99));
        Host.Input.Move(0, s_Middle + new Vector2(60, 0));
        Step();
        Host.Input.Release(1, s_Middle + new Vector2(0, 199));
        // One unit further is too little for a move and is heard as standing.
        Host.Input.Move(0, s_Middle + new Vector2(61, 0));
        Step();
        Host.Input.Release(0, s_Middle + new Vector2(90, 0));
        Step();
        Assert.Equal(["down", "move", "stands True", "up"], m_Heard);
        Assert.Equal(["Line0 True"], m_Shapes);
    }

    /// <summary>It may be on its way to the shield.</summary>
    [Fact]
    public void AThumbThatRestsOnAButtonLeavesTheOtherHandItsStrokes()
    {
        MakeImage("Button", 300, 300, y: -700);
        // Finger 1 stays down on the button throughout, while Draw uses finger 0.
        Host.Input.Press(1, new Vector2(270, 130));
        Step();
        Draw([Vector2.Zero, new Vector2(0, 90), new Vector2(0, 180)]);
        Draw([Vector2.Zero, new Vector2(90, 0), new Vector2(180, 0)]);
        Assert.Equal(["Line4 True", "Line0 True"], m_Shapes);
    }

    /// <summary>Each circle of magic does that: the finger lifts over the open wheel.</summary>
    [Fact]
    public void AStrokeThatWasCutOffDoesntCostTheNextOne()
    {
        Host.Input.Press(0, s_Middle);
        Step();
        // The controller is off when the finger lifts, so the next stroke has to begin with a
        // "down" of its own.
        m_Controller.SetEnabled(false);
        Host.Input.Release(0, s_Middle + new Vector2(90, 0));
        Step(2);
        m_Controller.SetEnabled(true);
        m_Heard.Clear();
        Draw([Vector2.Zero, new Vector2(0, 90), new Vector2(0, 180)]);
        // Three points give one "down" and two moves, because Draw presses and moves to the first
        // point within the same step.
        Assert.Equal(["down", "move", "move", "up"], m_Heard);
        Assert.Equal(["Line4 True"], m_Shapes);
        Assert.Empty(Errors);
    }

    /// <summary>Hands strike to a beat of their own: what was begun while the last blow still showed isn't lost.</summary>
    [Fact]
    public void AStrokeMayBeginBeforeItsTime()
    {
        m_Controller.SetEnabled(false);
        Step();
        Host.Input.Press(0, s_Middle);
        Step();
        Host.Input.Move(0, s_Middle + new Vector2(60, 0));
        Step();
        m_Controller.SetEnabled(true);
        int length = 0;
        // 80 is measured from where the finger was pressed while the controller was off. Counted
        // from where it stood when the controller came on, it would be 80 - 60 = 20.
        m_Controller.onCustomGesture = (shape, points) => length = (int)(points[^1].X - points[0].X);
        Host.Input.Release(0, s_Middle + new Vector2(80, 0));
        Step();
        Assert.Equal(80, length);
    }

    /// <summary>Where the monster stands, the menus drop what is dragged out of them.</summary>
    [Fact]
    public void WhatIsDraggedOntoTheMonsterIsDroppedThere()
    {
        Dragged dragged = MakeImage("Magic", 100, 100, y: -700).GameObject.AddComponent<Dragged>();
        Host.Press("Magic");
        // This first drag doesn't reach the drop area yet, so nothing is under the pointer.
        Host.Drag(0, 300);
        Assert.Null(dragged.Over);
        Host.Drag(0, 700);
        Assert.Equal("Drop Area", dragged.Over);
    }

    /// <summary>Unless a developer wants to look at it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStrokeGoesWithItsFinger(bool stays)
    {
        DebugSetting.displayInputLine = stays;
        try
        {
            Draw([Vector2.Zero, new Vector2(90, 0), new Vector2(180, 0)]);
            // The object is there in both cases; whether the line shows is told by the vertices of
            // its mesh.
            Assert.Equal(stays, GameObject.Find("Stroke")!.GetComponent<LineRenderer>()!.ShownMesh!.VertexCount > 0);
        }
        finally
        {
            // The setting is static and would otherwise stay on for later tests, also after a
            // failure.
            DebugSetting.displayInputLine = false;
        }
    }

    /// <summary>Round and round, over long frames too; one colour alone is no way.</summary>
    [Theory]
    [InlineData(1, 0.25f, 1, 1, 1)]
    [InlineData(3, 0.25f, 0.75f, 0.25f, 0)]
    [InlineData(3, 2.5f, 0.5f, 0, 0.5f)]
    [InlineData(3, 4, 0, 1, 0)]
    public void ALineGoesThroughItsColors(int count, float seconds, float red, float green, float blue)
    {
        Color[] colors = [new Color(1, 0, 0), new Color(0, 1, 0), new Color(0, 0, 1)];
        GameObject line = new("Line");
        LineRenderer renderer = line.AddComponent<LineRenderer>();
        line.AddAuthored<LineRendererColorChanger>(("m_Colors", colors[..count]));
        // The colours blend into the next within one second each. At 0.25 that is three quarters
        // red and one green; at 2.5 it is halfway from blue back to red; 4 wraps around the three
        // to 1, which is green. With a single colour the renderer keeps its own white instead of
        // turning red.
        Host.Step(seconds);
        Assert.Equal(0, Vector4.Distance(new Vector4(red, green, blue, 1), renderer.Color.ToVector()), 1e-3f);
    }

    private static Vector2 Turn(Vector2 point, float degrees) => Vector2.Transform(point, Matrix3x2.CreateRotation(degrees * MathF.PI / 180));

    /// <summary>
    /// Points are offsets from s_Middle. m_Running is emptied first, so that what a test reads
    /// afterwards comes from this stroke, and the finger lifts at the last point without a further
    /// move.
    /// </summary>
    private void Draw(IEnumerable<Vector2> points)
    {
        m_Running = "";
        Vector2 place = default;
        foreach ((int i, Vector2 point) in points.Index())
        {
            place = s_Middle + point;
            if (i == 0)
            {
                Host.Input.Press(0, place);
            }

            Host.Input.Move(0, place);
            Step();
        }

        Host.Input.Release(0, place);
        Step(2);
    }

    /// <summary>
    /// Keeps the name of what lay under the pointer at the last drag event, or null if there was
    /// nothing.
    /// </summary>
    private sealed class Dragged : Component, IDragHandler
    {
        public string? Over { get; private set; }

        public void OnDrag(PointerEventData data) => Over = data.PointerEnter?.Name;
    }
}
