/*
 * Renders small scenes and compares single pixels with colours worked out by hand. MakeCamera and
 * Place set up the scene, Draw yields a picture, and AssertNear turns world units into a pixel.
 * That conversion counts on ten units from the lower to the upper edge at depth 0, so a camera
 * placed otherwise has to keep that height.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using App.UI;
using Engine;
using Engine.Native;
using Fwk.Graphics;
using Fwk.Graphics.ImageEffect;
using Fwk.Graphics.UI.Animation;
using SkiaSharp;
using Xunit;

namespace Tests;

/// <summary>What cameras show: blended pictures, saved ones, coloured light, trails.</summary>
public sealed class PictureTests : WindowTest
{
    private static readonly Color s_Red = new(1, 0, 0);
    private static readonly Color s_Blue = new(0, 0, 1);

    [Fact]
    public void TwoCamerasBlendIntoEachOther()
    {
        Camera own = MakeCamera(s_Red);
        Camera other = MakeCamera(s_Blue);
        other.Order = -1;
        // The box is on layer 1. Layers are bit masks, so the other camera with mask 2 sees it and
        // this one with mask 1 does not.
        Place<Box>(-2, 0, "#FFFFFF").GameObject.Layer = 1;
        (own.Layers, other.Layers) = (1, 2);
        Crossfade crossfade = own.GameObject.AddAuthored<Crossfade>(("m_Shader", Host.Content.Load<Shader>("Shaders/Crossfade")));

        crossfade.Operate(other, 0);
        // At 0 the blend is not needed, and the other camera is switched off. At 1 the two change
        // roles.
        Assert.Equal((true, false), (own.Enabled, other.Enabled));
        AssertNear(s_Red, Draw("crossfade-0"), 0, 0);
        crossfade.Operate(other, 0.25f);
        Picture picture = Draw("crossfade-25");
        AssertNear(new Color(0.75f, 0, 0.25f), picture, 0, 0);
        // Here the other camera sees the white box: 0.75 of red plus 0.25 of white is (1, 0.25,
        // 0.25).
        AssertNear(new Color(1, 0.25f, 0.25f), picture, -2, 0);
        // The corners match the middle, so the blend covers the picture up to its last pixel.
        Assert.Equal(picture[270, 480], picture[0, 0]);
        Assert.Equal(picture[270, 480], picture[539, 959]);

        // The window may change meanwhile.
        Resize(400, 711);
        // The quarter blend was drawn at 540 by 960. This one has to come out whole in the new
        // size.
        crossfade.Operate(other, 0.5f);
        Step();
        Window.Present();
        AssertNear(new Color(0.5f, 0, 0.5f), Draw("crossfade-50"), 0, 0);
        crossfade.Operate(other, 1);
        Assert.Equal((false, true), (own.Enabled, other.Enabled));
        AssertNear(s_Blue, Draw("crossfade-100"), 0, 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void RequestedPicturesAreTakenOneAFrameAndThenTheCameraRests()
    {
        MakeCamera(s_Blue).Order = 1;
        Camera camera = MakeCamera(s_Red);
        Place<Box>(0, 2, "#FFFFFF");
        Screenshot screenshot = camera.GameObject.AddComponent<Screenshot>();
        List<(string Name, RenderTexture Picture)> taken = [];
        foreach (string name in new[] { "a", "b", "../../c" })
        {
            // Green differs from the red of the camera itself, so the saved file shows that the
            // colour of the request was used.
            screenshot.RequestTake(name, new Color(0, 1, 0), null, (name, picture) => taken.Add((name, picture)));
        }

        for (int frame = 1; frame <= 3; frame++)
        {
            Step();
            Assert.Equal(frame, taken.Count);
            // Still on after the third picture. The camera is switched off in the frame that finds
            // no request left, which is the one Draw makes.
            Assert.True(camera.Enabled);
        }

        AssertNear(s_Blue, Draw("screenshot-rest"), 0, 0);
        Assert.Equal((3, false), (taken.Count, camera.Enabled));

        // Only its last name counts, always in the same folder.
        Assert.True(Screenshot.SaveTexture(taken[2].Name, taken[2].Picture));
        using SKBitmap saved = SKBitmap.Decode(Path.Combine(DataFolder, "pictures", "c.png"));
        Assert.Equal((540, 960), (saved.Width, saved.Height));
        Assert.Equal(new SKColor(0, 255, 0), saved.GetPixel(270, 480));
        // Bitmap rows count from the top and a unit is 960 / 10 = 96 pixels, so the box two units
        // up is at row 288.
        Assert.Equal(new SKColor(255, 255, 255), saved.GetPixel(270, 480 - (2 * 96)));

        Assert.Empty(Errors);
        // Nothing follows the last slash, so there is no file name left. This and the destroyed
        // picture each return false and log one error.
        Assert.False(Screenshot.SaveTexture("pictures/", taken[2].Picture));
        taken[2].Picture.Destroy();
        Assert.False(Screenshot.SaveTexture("gone", taken[2].Picture));
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void ALightColoursAllSolids()
    {
        MakeCamera(s_Blue);
        Place<Box>(0, 0, "#FFFFFF").Size = new Vector3(4, 4, 1);
        AssertNear(Color.White, Draw("light-none"), 0, 0);

        TweenLight tween = new GameObject("Light").AddComponent<Light>().GameObject.AddComponent<TweenLight>().Author(("m_End", new Color(1, 0.5f, 0)));
        tween.Begin();
        // Half way from the light's white to (1, 0.5, 0) is (1, 0.75, 0.5). The pause holds it
        // there while the picture is drawn.
        Host.Step(0.5f);
        tween.Pause();
        AssertNear(new Color(1, 0.75f, 0.5f), Draw("light"), 0, 0);
        new GameObject("Light").AddComponent<Light>().Color = new Color(0, 0.1f, 0.3f);
        tween.Skip();
        // Lights add up: the end colour (1, 0.5, 0) plus (0, 0.1, 0.3).
        AssertNear(new Color(1, 0.6f, 0.3f), Draw("light-two"), 0, 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATrailFollowsItsObjectAsWideAsItsScaleSays(bool isOrthographic)
    {
        Camera camera = MakeCamera(new Color(0.97f, 0.95f, 0.91f));
        // With a 60 degree field of view, half of it is 30 degrees, and from 5 / tan(30°), about
        // 8.66 units away, the plane at 0 is ten units high. Both projections then fit the scale
        // of AssertNear.
        camera.Transform.Position = new Vector3(0, 0, -5 / MathF.Tan(MathF.PI / 6));
        camera.Orthographic = isOrthographic;
        Transform ball = Place<Ball>(-2, -2, "#5AB2E0").Transform;
        TrailRenderer trail = ball.GameObject.AddAuthored<TrailRenderer>(("m_Width", 0.5f), ("m_Color", s_Red), ("m_Duration", 1f));
        ball.GameObject.AddAuthored<ScalingTrail>(("m_TrailRenderer", trail));
        ball.LocalScale = new Vector3(2);
        Step(3);
        for (int i = 1; i <= 15; i++)
        {
            // An S-shaped path from (-2, -2) to (2, 2) that crosses the middle half way.
            ball.Position = new Vector3(2 * MathF.Sin((i * MathF.PI / 15) - (MathF.PI / 2)), -2 + (i * 4 / 15f), 0);
            Step();
        }

        Picture picture = Draw($"trail-{isOrthographic}");
        Color paper = camera.Background;
        // Width 0.5 times scale 2 gives at most half a unit to either side. The point 0.25 above
        // the middle is about 0.21 from the slanted path and red, the one at 0.7 about 0.59 away
        // and clear.
        AssertNear(s_Red, picture, 0, 0);
        AssertNear(s_Red, picture, 0, 0.25f);
        AssertNear(paper, picture, 0, 0.7f);
        AssertNear(paper, picture, -2, -1.2f);

        // It catches up with an object that rests, and can be cut off.
        Host.Step(1);
        AssertNear(paper, Draw("trail-gone"), 0, 0);
        ball.Position = new Vector3(-2, 0, 0);
        trail.Clear();
        AssertNear(paper, Draw("trail-gone"), 0, 0);
    }

    /// <summary>Sees ten units from the lower to the upper edge, straight ahead.</summary>
    private static Camera MakeCamera(Color background)
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Background = background;
        camera.Orthographic = true;
        camera.Transform.Position = new Vector3(0, 0, -10);
        return camera;
    }

    private static T Place<T>(float x, float y, string color)
        where T : Solid, new()
    {
        T solid = new GameObject(typeof(T).Name).AddComponent<T>();
        solid.Color = Page.Read(color);
        solid.Transform.Position = new Vector3(x, y, 0);
        return solid;
    }

    /// <summary>
    /// Rows of a Picture count upwards like world Y. The scale comes from the picture's own height,
    /// so it holds after a resize: at 540 by 960, x = -2 is column 270 - 192 = 78. The tolerance is
    /// a distance over the four channels together.
    /// </summary>
    private static void AssertNear(Color expected, Picture picture, float x, float y)
    {
        Color actual = picture[(int)((picture.Width / 2) + (x * picture.Height / 10)), (int)((picture.Height / 2) + (y * picture.Height / 10))];
        Assert.True(Vector4.Distance(expected.ToVector(), actual.ToVector()) < 0.02f, $"expected {expected}, got {actual} at {x}, {y}");
    }
}
