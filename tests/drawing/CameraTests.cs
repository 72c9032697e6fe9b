/*
 * Checks camera arithmetic, visibility, drawing order and the play area without opening a window.
 * Cameras and solids are built as plain game objects, and where a frame matters Step runs it
 * before the result is read. Listener passes the engine's OnRendered call on to a delegate, which
 * is how the order of the cameras becomes visible.
 */
using System;
using System.Numerics;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>What cameras know without a window.</summary>
public sealed class CameraTests : EngineTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PlacesOfTheWorldAndOfTheScreenLeadToEachOther(bool orthographic)
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Orthographic = orthographic;
        camera.Transform.Position = new Vector3(3, 5, -7);
        camera.Transform.LocalEulerAngles = new Vector3(20, 30, 0);

        Vector3 ahead = camera.Transform.Position + (camera.Transform.Forward * 4);
        // The middle of the 540 x 960 screen is (270, 480), and Z is the distance along the
        // camera's forward axis, here 4. This holds for both projections.
        AssertNear(new Vector3(270, 480, 4), camera.WorldToScreen(ahead));
        Vector3 right = camera.WorldToScreen(ahead + camera.Transform.Right);
        Vector3 above = camera.WorldToScreen(ahead + camera.Transform.Up);
        Assert.True(right.X > 270 && above.Y > 480);

        Vector3 world = ahead + new Vector3(0.3f, 0.2f, 0.1f);
        Vector3 screen = camera.WorldToScreen(world);
        AssertNear(world, camera.ScreenToWorld(screen));
        (Vector3 origin, Vector3 direction) = camera.ScreenToRay(new Vector2(screen.X, screen.Y));
        // The dot product gives how far along the ray the point lies, so the ray passes through
        // the point only if this leads back to it. It needs a direction of length one.
        AssertNear(world, origin + (direction * Vector3.Dot(world - origin, direction)));

        // What is drawn stands where the camera says.
        Vector4 drawn = Vector4.Transform(new Vector4(world, 1), camera.ViewMatrix * camera.ProjectionMatrix);
        // After the division by W the coordinates run from -1 to 1, so adding 1 and multiplying by
        // half the screen gives pixels: 0 becomes 270 and 480. Depth is left out because the two
        // sides measure it differently.
        AssertNear(screen with { Z = 0 }, new Vector3(((drawn.X / drawn.W) + 1) * 270, ((drawn.Y / drawn.W) + 1) * 480, 0));
        Assert.InRange(drawn.Z / drawn.W, -1, 1);
    }

    [Fact]
    public void ARendererKnowsWhetherACameraSawIt()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        Ball ball = new GameObject("Ball").AddComponent<Ball>();
        Renderer renderer = ball.GetComponent<Model>()!;
        ball.Transform.Position = new Vector3(0, 0, 10);
        AssertSeen(true);

        ball.Transform.Position = new Vector3(0, 0, -10);
        AssertSeen(false);

        // The ball is still at Z = -10, so a half turn of the camera brings it back into view.
        camera.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        AssertSeen(true);

        // The mask leaves out layer 3 alone. The ball is on layer 0 at first, so nothing changes
        // until it moves to layer 3.
        camera.Layers = ~(1 << 3);
        AssertSeen(true);
        ball.GameObject.Layer = 3;
        AssertSeen(false);
        ball.GameObject.Layer = 0;
        AssertSeen(true);

        // A size of zero on one axis is legal.
        ball.Transform.LocalScale = new Vector3(1, 0, 1);
        AssertSeen(true);
        ball.GameObject.SetActive(false);
        AssertSeen(false);

        void AssertSeen(bool expected)
        {
            Step(2);
            Assert.Equal(expected, renderer.IsVisible);
        }
    }

    [Fact]
    public void CamerasDrawInTheirOrderAndTellTheirObjectAfterwards()
    {
        string calls = "";
        // Created in the order c, a, b, so that "abc" can only come from Order and not from the
        // order of creation.
        foreach ((string name, float order) in new[] { ("c", 5f), ("a", -1f), ("b", 0f) })
        {
            GameObject target = new(name);
            target.AddComponent<Camera>().Order = order;
            target.AddComponent<Listener>().Rendered = () => calls += name;
        }

        Step();
        Assert.Equal("abc", calls);
    }

    /// <summary>
    /// The area keeps 9 to 16 and is centred: 1000 x 960 leaves (1000 - 540) / 2 = 230 on each
    /// side, and 540 x 1200 leaves (1200 - 960) / 2 = 120 below and above. A window of one pixel
    /// still gets an area of one pixel, not zero.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 0, 0, 540, 960)]
    [InlineData(1000, 960, 230, 0, 540, 960)]
    [InlineData(540, 1200, 0, 120, 540, 960)]
    [InlineData(1, 1, 0, 0, 1, 1)]
    public void ThePlayAreaKeepsItsShapeInAnyWindow(int width, int height, int x, int y, int playWidth, int playHeight) =>
        Assert.Equal(new Viewport(x, y, playWidth, playHeight), Viewport.InWindow(width, height));

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"expected {expected}, got {actual}");

    private sealed class Listener : Component
    {
        public Action? Rendered { get; set; }

        protected override void OnRendered() => Rendered?.Invoke();
    }
}
