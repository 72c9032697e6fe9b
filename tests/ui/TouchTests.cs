/*
 * Checks how presses, holds and drags reach touch receivers, repeating buttons, shaped areas and
 * buttons with several pictures. The tests build objects on the canvas, drive the pointer through
 * the host, and let time pass by stepping frames while the finger is down. Listeners write words
 * into one list, so an assertion sees both which events came and in what order.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

/// <summary>A frame lasts a tenth of a second here; a canvas unit is half a pixel.</summary>
public sealed class TouchTests : InterfaceTest
{
    /// <summary>
    /// Shared by the listeners of a test and not cleared on the way, so later assertions count from
    /// the start of the test.
    /// </summary>
    private readonly List<string> m_Heard = [];

    private string Heard => string.Join(' ', m_Heard);

    /// <summary>
    /// Four frames, 0.4 seconds, still make a click, while seven make a long tap. A move of 10
    /// pixels starts a drag and 9 does not, and the move that starts it gives no drag event of its
    /// own. Moving after a long tap releases the press and gives an end without a begin.
    /// </summary>
    [Theory]
    [InlineData(3, new float[] { }, "click")]
    [InlineData(4, new float[] { }, "click")]
    [InlineData(7, new float[] { }, "press release")]
    [InlineData(2, new float[] { 12, 20, 5, 30 }, "begin drag drag end")]
    [InlineData(2, new float[] { 10 }, "begin end")]
    [InlineData(2, new float[] { 9 }, "click")]
    [InlineData(7, new float[] { 50, 60 }, "press release end")]
    public void APressIsATapALongTapOrADrag(int frames, float[] pixels, string expected)
    {
        TouchReceiver receiver = MakeImage("Cell", 400, 400).GameObject.AddComponent<TouchReceiver>();
        receiver.onClick.AddListener(_ => m_Heard.Add("click"));
        receiver.onBeginLongTap.AddListener(_ => m_Heard.Add("press"));
        receiver.onEndLongTap.AddListener(_ => m_Heard.Add("release"));
        receiver.onBeginDrag.AddListener((_, _) => m_Heard.Add("begin"));
        receiver.onDrag.AddListener((_, _) => m_Heard.Add("drag"));
        receiver.onEndDrag.AddListener((_, _) => m_Heard.Add("end"));

        Vector2 start = Hold("Cell", frames);
        foreach (float way in pixels)
        {
            // The distances are measured from the place of the press, not from the previous move.
            Host.Input.Move(0, start + new Vector2(way, 0));
            Host.Step(0.1f);
        }

        Host.Release();
        Assert.Equal(expected, Heard);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AHiddenCellMissesNoEndOfItsDragAndKeepsNoPress()
    {
        TouchReceiver receiver = MakeImage("Cell", 400, 400).GameObject.AddComponent<TouchReceiver>();
        receiver.onBeginLongTap.AddListener(_ => m_Heard.Add("press"));
        receiver.onEndDrag.AddListener((_, _) => m_Heard.Add("end"));
        Host.Press("Cell");
        Host.Drag(100, 0);
        // Hiding the cell in mid-drag must deliver the end at once or with the release, but not
        // twice.
        receiver.GameObject.SetActive(false);
        Host.Release();
        Assert.Equal("end", Heard);

        receiver.GameObject.SetActive(true);
        // Hidden before the hold is long enough. The thirty frames after it is shown again would
        // bring out a long tap that was still waiting.
        Host.Press("Cell");
        receiver.GameObject.SetActive(false);
        Host.Release();
        receiver.GameObject.SetActive(true);
        Step(30);
        Assert.Equal("end", Heard);
    }

    [Theory]
    [InlineData(3, 0, 1)]
    [InlineData(13, 0, 8)]
    [InlineData(13, 0.5f, 8)]
    public void AHeldButtonRepeats(int frames, float intervalSpeed, int expected)
    {
        // The interval lies just under one frame of 0.1 seconds, so a single frame is enough to
        // pass it.
        RepeatTrigger trigger = MakeImage("Plus", 100, 100).GameObject.AddComponent<RepeatTrigger>()
            .Author(("m_IntervalCurve", Curve.Line), ("m_IntervalSpeed", intervalSpeed), ("m_CurveSpeed", 1f), ("m_Interval", 0.099f));
        trigger.onRepeatEvent.AddListener(_ => m_Heard.Add("fire"));
        Hold("Plus", frames);
        Host.Release();
        Assert.Equal(expected, m_Heard.Count);

        // Hidden under the finger, it stops for good.
        Hold("Plus", 1);
        trigger.GameObject.SetActive(false);
        Host.Release();
        trigger.GameObject.SetActive(true);
        Step(30);
        Assert.Equal(expected, m_Heard.Count);
    }

    /// <summary>
    /// The area is 100 by 60. The circle's radius is 50: (40, 29) gives 2441, under 2500, but (45,
    /// 29) gives 2866. The ellipse has half-axes 50 and 30: (45, 5) gives about 0.84, inside, and
    /// (40, 20) gives about 1.08, outside.
    /// </summary>
    [Theory]
    [InlineData(CanvasRaycastShape.Shape.None, 49, 29, true)]
    [InlineData(CanvasRaycastShape.Shape.Circle, 40, 29, true)]
    [InlineData(CanvasRaycastShape.Shape.Circle, 45, 29, false)]
    [InlineData(CanvasRaycastShape.Shape.Ellipse, 45, 5, true)]
    [InlineData(CanvasRaycastShape.Shape.Ellipse, 40, 20, false)]
    public void RoundThingsAreTouchedOnlyWhereTheyAre(CanvasRaycastShape.Shape shape, float x, float y, bool expected)
    {
        RectTransform round = Make("Round", 100, 60);
        round.GameObject.AddComponent<GraphicCast>();
        // Switched off while the shape is added, so that its field is set before the component
        // comes to life.
        round.GameObject.SetActive(false);
        round.GameObject.AddComponent<CanvasRaycastShape>().Author(("m_Shape", shape));
        round.GameObject.SetActive(true);
        Step();
        Vector2 place = CanvasPlane.WorldToScreen(new Vector3(x, y, 0), null);
        // Hitting nothing gives null, which also counts as not touched.
        Assert.Equal(expected, HitTest.Find(place)?.GameObject == round.GameObject);
    }

    [Fact]
    public void AllPicturesOfAButtonShowItsState()
    {
        RectTransform button = MakeImage("Button", 300, 300);
        // Kept off until the pictures and the button are complete, so that they start together.
        button.GameObject.SetActive(false);
        Image[] pictures = [.. Enumerable.Range(0, 2).Select(i =>
        {
            RectTransform picture = MakeImage($"Picture{i}", 100, 100, button, i * 100);
            // The colours depend on the index, which shows that each picture uses its own
            // settings. A fade time of zero lets them be read without stepping a frame.
            picture.GameObject.AddComponent<ButtonTransition>().Author(
                ("m_PressedColor", new Color(i, 0.5f, 0)), ("m_DisabledColor", new Color(0, 0, i)), ("m_FadeTime", 0f));
            return picture.GetComponent<Image>()!;
        })];
        MultiImageButton control = button.GameObject.AddComponent<MultiImageButton>();
        control.OnClick.AddListener(() => m_Heard.Add("click"));
        button.GameObject.SetActive(true);

        Host.Press("Button");
        Assert.Equal([new Color(0, 0.5f, 0), new Color(1, 0.5f, 0)], pictures.Select(picture => picture.RendererColor));
        Host.Release();
        Assert.Equal("click", Heard);

        control.Interactable = false;
        // A picture that is switched on again must take up the disabled state by itself, since the
        // button does not change then.
        pictures[0].GameObject.SetActive(false);
        pictures[0].GameObject.SetActive(true);
        Assert.Equal([new Color(0, 0, 0), new Color(0, 0, 1)], pictures.Select(picture => picture.RendererColor));
        // The button's own image has no ButtonTransition and keeps its colour.
        Assert.Equal(Color.White, button.GetComponent<Image>()!.RendererColor);
    }

    /// <summary>Presses and waits; gives the place.</summary>
    private Vector2 Hold(string name, int frames)
    {
        // The finger stays down when this returns; the caller moves on from this place or
        // releases.
        Vector2 place = Touching.GetPlace(Host.FindShown(name));
        Host.Input.Press(0, place);
        for (int i = 0; i < frames; i++)
        {
            Host.Step(0.1f);
        }

        return place;
    }
}
