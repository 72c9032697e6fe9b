/*
 * Draws lit solids in a window and compares pixels to check shadows, lights, transparency, haze
 * and rims. Each test sets up a camera with NewCamera, places solids with Place and reads colours
 * with At, which goes through the camera, so the camera must stand as it did when the picture was
 * drawn. Light and haze come from Light components and from Host.Surroundings, and several tests
 * change them between two pictures to see what follows and what stays.
 */
using System.Numerics;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>What light, air and paper make of solids.</summary>
public sealed class LookTests : WindowTest
{
    private static readonly Color s_Ground = new(0.8f, 0.8f, 0.8f);
    private static readonly Color s_Red = new(1, 0, 0);
    private static readonly Color s_Blue = new(0, 0, 1);

    [Fact]
    public void ShadowsLieOnTheGroundAwayFromTheLightAndGetNoDarkerWhereTheyOverlap()
    {
        // Looks straight down from a height of 30, so places on the ground can be read directly.
        Camera camera = NewCamera(new Vector3(0, 30, 0), 90);
        Place<Box>(new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60), s_Ground, "Ground");
        // The posts are 1.2 wide and stand 1 apart, so they and their shadows overlap in part.
        foreach (float x in new[] { -0.5f, 0.5f })
        {
            Solid post = Place<Box>(new Vector3(x, 2, 0), new Vector3(1.2f, 4, 1), s_Red, "Post");
            post.GameObject.AddComponent<Underlay>().Material = new Material(Shader.Shadow);
        }

        Picture picture = Draw("shadow");
        Color lit = At(picture, camera, new Vector3(-4, 0, -4));
        Color shade = At(picture, camera, new Vector3(1.4f, 0, 1.6f));
        Assert.True(shade.G < lit.G - 0.05f, $"{shade} isn't darker than {lit}");
        // Both places lie in shadow and must have the same tone, however many posts shade them.
        AssertNear(shade, At(picture, camera, new Vector3(2.1f, 0, 1.9f)));

        // Whoever turns the camera finds the light over the same shoulder.
        camera.Transform.LocalEulerAngles = new Vector3(90, 180, 0);
        // After the half turn the shadow falls to the opposite side: the place that was shaded is
        // now lit, and its mirror image is shaded.
        AssertNear(lit, At(Draw("shadow-turned"), camera, new Vector3(1.4f, 0, 1.6f)));
        AssertNear(shade, At(Draw("shadow-turned"), camera, new Vector3(-1.4f, 0, -1.6f)));
    }

    [Fact]
    public void LightsColourTheirLayersLampsShineByNightAndSomeThingsAlways()
    {
        Camera camera = NewCamera(new Vector3(0, 0, -10), 0);
        Solid paper = Place<Box>(new Vector3(-1.5f, 0, 0), new Vector3(0.8f), Color.White, "Paper");
        Solid glass = Place<Box>(new Vector3(-0.5f, 0, 0), new Vector3(0.8f), s_Blue.WithAlpha(0.5f), "Glass");
        // On an ordinary solid, alpha 0 shows the colour untouched by light, so this one stays
        // pure blue by day and by night. The glass, at 0.5, is the one that lights up when it gets
        // dark.
        Solid flash = Place<Box>(new Vector3(0.5f, 0, 0), new Vector3(0.8f), s_Blue.WithAlpha(0), "Flash");
        Solid figure = Place<Box>(new Vector3(1.5f, 0, 0), new Vector3(0.8f), Color.White, "Figure");
        figure.GameObject.Layer = Layers.Find("CharacterLight");
        Color day = At(Draw("day"), camera, glass.Transform.Position);
        AssertNear(s_Blue, At(Draw("day"), camera, flash.Transform.Position));

        Light night = new GameObject("Night").AddComponent<Light>();
        night.Color = new Color(0.2f, 0.2f, 0.4f);
        // The night light reaches the default layer only, so the figure on its own layer must stay
        // bright.
        night.Layers = Layers.MaskOf("Default");
        Host.Surroundings.Ambient = new Color(0.1f, 0.1f, 0.1f);
        Picture picture = Draw("night");

        Color dark = At(picture, camera, paper.Transform.Position);
        // Light and ambient add up to 0.4 + 0.1 = 0.5 in blue and 0.2 + 0.1 = 0.3 in green. White
        // paper shows that ratio, about 1.67, whatever the angle of the light does to the total.
        Assert.Equal(0.5f / 0.3f, dark.B / dark.G, 0.1f);
        Assert.True(At(picture, camera, glass.Transform.Position).R > day.R + 0.5f);
        AssertNear(s_Blue, At(picture, camera, flash.Transform.Position));
        AssertNear(At(Draw("day"), camera, figure.Transform.Position), At(picture, camera, figure.Transform.Position));
        Assert.True(At(picture, camera, figure.Transform.Position).G > 0.7f);
    }

    [Fact]
    public void SeeThroughSolidsAreLitAndShowWhatIsBehindThem()
    {
        Camera camera = NewCamera(new Vector3(0, 0, -10), 0);
        // Alpha 0 keeps this blue free of shading, so the blend below can be worked out exactly.
        Place<Box>(new Vector3(0, 0, 3), new Vector3(4), s_Blue.WithAlpha(0), "Behind");
        Solid pane = Place<Box>(Vector3.Zero, new Vector3(1), s_Red, "Pane");
        // The opaque pane is drawn first to learn its lit colour, which then serves as the upper
        // layer in the expected blend: 40 percent of it over 60 percent blue.
        Color solid = At(Draw("pane-solid"), camera, Vector3.Zero);
        pane.GetComponent<Model>()!.Material = new Material(Shader.SolidBlended);
        pane.Color = s_Red.WithAlpha(0.4f);

        AssertNear(Color.Lerp(s_Blue, solid, 0.4f), At(Draw("pane"), camera, Vector3.Zero));
    }

    [Fact]
    public void FarThingsGoIntoTheHazeInFlatSteps()
    {
        Camera camera = NewCamera(new Vector3(0, 0, 0), 0);
        Host.Surroundings.Haze = s_Blue.WithAlpha(0.9f);
        // All three boxes have alpha 0, so light has no part in their colour and any change comes
        // from the haze.
        Solid near = Place<Box>(new Vector3(-20, 0, 120), new Vector3(10), s_Red.WithAlpha(0), "Near");
        Solid middle = Place<Box>(new Vector3(0, 0, 270), new Vector3(10), s_Red.WithAlpha(0), "Middle");
        Solid far = Place<Box>(new Vector3(100, 0, 600), new Vector3(30), s_Red.WithAlpha(0), "Far");

        Picture picture = Draw("haze");
        AssertNear(s_Red, At(picture, camera, near.Transform.Position));
        // At 270 the haze has reached 3 of its 7 steps; times its alpha of 0.9 that is about 0.39
        // of the way to blue. The box at 120 has none yet, and the one at 600 has the full 0.9.
        AssertNear(Color.Lerp(s_Red, s_Blue, 3 / 7f * 0.9f), At(picture, camera, middle.Transform.Position));
        AssertNear(Color.Lerp(s_Red, s_Blue, 0.9f), At(picture, camera, far.Transform.Position));

        Host.Surroundings.HasHaze = false;
        AssertNear(s_Red, At(Draw("haze-off"), camera, far.Transform.Position));
    }

    [Fact]
    public void ARimRunsAroundAFigureAndFollowsIt()
    {
        Camera camera = NewCamera(new Vector3(0, 0, -10), 0);
        Solid figure = Place<Ball>(Vector3.Zero, new Vector3(2), s_Red, "Figure");
        Material rim = new(Shader.Rim);
        // The ball has a radius of 1, so this rim ends about 1.4 from its centre. The samples at a
        // distance of 1.2 must hit the rim, and the one at 1.6 must show the ground colour.
        rim.SetFloat("_Width", 0.4f);
        figure.GameObject.AddComponent<Underlay>().Material = rim;
        // Moved after the rim was attached, so the samples around X = 1 also show that the rim
        // goes along.
        figure.Transform.LocalPosition = new Vector3(1, 0, 0);

        Picture picture = Draw("rim");
        Assert.True(At(picture, camera, new Vector3(1, 0, 0)).G < 0.5f);
        Assert.True(At(picture, camera, new Vector3(1, 1.2f, 0)).G > 0.9f);
        Assert.True(At(picture, camera, new Vector3(-0.2f, 0, 0)).G > 0.9f);
        AssertNear(s_Ground, At(picture, camera, new Vector3(1, 1.6f, 0)));

        figure.GameObject.SetActive(false);
        AssertNear(s_Ground, At(Draw("rim-hidden"), camera, new Vector3(1, 1.2f, 0)));
    }

    /// <summary>
    /// The pitch is in degrees, and a positive one turns the view downwards: 0 looks along Z, 90
    /// straight down.
    /// </summary>
    private static Camera NewCamera(Vector3 place, float pitch)
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = place;
        camera.Transform.LocalEulerAngles = new Vector3(pitch, 0, 0);
        camera.FieldOfView = 40;
        camera.Background = s_Ground;
        return camera;
    }

    /// <summary>
    /// The solid gets no parent and so carries a Model of its own, which is what lets a test change
    /// the material of one solid alone.
    /// </summary>
    private static T Place<T>(Vector3 place, Vector3 size, Color color, string name)
        where T : Solid, new()
    {
        T solid = new GameObject(name).AddComponent<T>();
        solid.Transform.Position = place;
        solid.Size = size;
        solid.Color = color;
        return solid;
    }

    private static Color At(Picture picture, Camera camera, Vector3 place)
    {
        Vector3 screen = camera.WorldToScreen(place);
        return picture[(int)screen.X, (int)screen.Y];
    }

    /// <summary>
    /// Allows a distance of 0.03 over all four channels, about 7 steps of 255 in a single one,
    /// since shading is less exact than flat colour.
    /// </summary>
    private static void AssertNear(Color expected, Color actual) =>
        Assert.True(Vector4.Distance(expected.ToVector(), actual.ToVector()) < 0.03f, $"expected {expected}, got {actual}");
}
