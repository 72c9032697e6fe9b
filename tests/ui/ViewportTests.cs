/*
 * Places a second camera's picture between two corner marks of an interface page and checks it
 * from both sides. The camera's own conversions between world and screen are compared with
 * hand-worked places, then pixels of the drawn picture show where its green background begins and
 * ends.
 */
using System.Linq;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

public sealed class ViewportTests : WindowTest
{
    [Fact]
    public void ACameraDrawsIntoAWindowOfTheInterface()
    {
        Page page = new(Host, DataFolder);
        RectTransform topLeft = page.AddImage(270, 480, 0, 0, "#FFFFFF").RectTransform;
        RectTransform bottomRight = page.AddImage(810, 960, 0, 0, "#FFFFFF").RectTransform;
        Camera inner = new GameObject("Inner").AddComponent<Camera>();
        inner.Author(("m_Orthographic", true), ("m_Order", 1f), ("m_Background", new Color(0, 1, 0)));
        inner.Transform.Position = new Vector3(1000, 0, 0);
        Ball ball = new GameObject("Ball").AddComponent<Ball>();
        ball.Transform.Position = new Vector3(1001, 0, 5);
        inner.GameObject.AddComponent<Viewport>().Author(("m_FullSize", 8f)).Setup(page.Canvas, topLeft, bottomRight);

        Engine.Native.Picture picture = Draw("viewport");
        // The marks are 480 canvas units apart in height, a quarter of the page's 1920, so a full
        // size of 8 becomes 2.
        Assert.Equal(2, inner.OrthographicSize, 1e-4f);
        Vector3 place = inner.WorldToScreen(ball.Transform.Position);
        // The view is 240 pixels high and shows 4 world units, so one unit is 60 pixels. The ball,
        // one unit right of the camera, lands 60 right of the view's middle at (270, 600).
        Assert.InRange(Vector3.Distance(new Vector3(270 + 60, 600, 5), place), 0, 0.1f);
        Assert.InRange(Vector3.Distance(ball.Transform.Position, inner.ScreenToWorld(place)), 0, 0.001f);
        Assert.NotEqual(new Color(0, 1, 0), picture[(int)place.X, (int)place.Y]);
        Assert.Equal([true, true, false, false], ((Vector2[])[new(137, 482), new(403, 718), new(133, 482), new(403, 722)])
            .Select(point => picture[(int)point.X, (int)point.Y] == new Color(0, 1, 0)));
    }
}
