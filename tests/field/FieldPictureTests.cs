/*
 * Draws boxes on the "Map" scene and reads single pixels, to check how the field's cameras combine
 * their layers into one picture. Place puts a coloured box on a named layer, and Show steps a
 * frame, draws and returns the colour at the pixel where a world position appears. The expected
 * colours follow from which box stands nearer: the view comes from negative Z, so a smaller Z is
 * in front. The constructor loads the scene and steps before it takes the main camera, on which
 * Show depends.
 */
using System.Numerics;
using App.General;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>The picture that the cameras of the field put together.</summary>
public sealed class FieldPictureTests : WindowTest
{
    private static readonly Color s_Player = new(1, 0, 0);
    private static readonly Color s_Prop = new(0, 0, 1);
    private static readonly Color s_Glass = new(0, 1, 0);

    private readonly Camera m_Camera;

    public FieldPictureTests()
    {
        Host.Scenes.Load("Map");
        Step(2);
        m_Camera = MainCamera.instance!.cacheCamera;
    }

    [Fact]
    public void PropsOpenWhereTheyHideThePlayerOnly()
    {
        Vector3 player = new(0, 6, 0);
        // The wall stands between the camera and the player and the second prop behind him at Z =
        // 40, so one picture can tell a hole in front from a hole behind.
        Vector3 wall = new(0, 7, -20);
        Place(player, new Vector3(6, 12, 6), s_Player, "CharacterLight");
        Place(wall, new Vector3(60, 22, 2), s_Prop, "Prop");
        Place(new Vector3(0, 20, 40), new Vector3(20, 40, 2), s_Prop, "Prop");
        // No player position has been given to the mask yet, so the wall must still cover him.
        AssertNear(s_Prop, Show("field-hidden", null, player));

        Color opened = Show("field-opened", Vector3.Zero, player);
        // The bounds are loose because the opened spot need not show the player's pure red, just
        // far more of it than of the wall's blue.
        Assert.True(opened.R > 0.6f && opened.B < 0.4f, $"{opened} hides the player");
        // 27 to the side is still on the wall, whose half width is 30, but away from the player:
        // the opening must not reach that far.
        AssertNear(s_Prop, Show("field-opened", Vector3.Zero, wall + new Vector3(27, 0, 0)));

        // What stands behind him stays whole.
        AssertNear(s_Prop, Show("field-opened", Vector3.Zero, new Vector3(0, 30, 40)));
    }

    [Fact]
    public void WhatIsSeeThroughLiesOverAllButWhatStandsBeforeIt()
    {
        Place(new Vector3(-20, 6, 0), new Vector3(12), s_Player, "MonsterLight");
        Place(new Vector3(20, 6, 0), new Vector3(12), s_Prop, "Prop");
        Place(new Vector3(0, 6, 12), new Vector3(80, 12, 1), s_Glass, "Transparent_All");
        Place(new Vector3(0, 3, -12), new Vector3(80, 2, 1), s_Glass, "Transparent_FieldOnly");
        // The large pane at Z = 12 is behind both figures, so their front faces at Z = -6 must
        // keep their own colours. The low pane at Z = -12 is in front and must cover the prop.
        AssertNear(s_Player, Show("field-glass", null, new Vector3(-20, 8, -6)));
        AssertNear(s_Prop, Show("field-glass", null, new Vector3(20, 8, -6)));
        AssertNear(s_Glass, Show("field-glass", null, new Vector3(0, 10, 12)));
        AssertNear(s_Glass, Show("field-glass", null, new Vector3(20, 3, -12)));
    }

    [Fact]
    public void ItFollowsTheWindowAndLeavesNothingBehind()
    {
        Place(new Vector3(0, 6, 0), new Vector3(12), s_Player, "CharacterLight");
        Show("field-540", null, Vector3.Zero);
        // The count after the first picture is the baseline; render textures left over from a
        // resize would raise it.
        int held = CountOnCard();
        foreach (int height in new[] { 704, 1008, 640, 896, 960 })
        {
            // The heights are multiples of 16, so the integer division is exact: 704 gives 396,
            // and the last, 960, gives 540.
            Resize(height * 9 / 16, height);
            AssertNear(s_Player, Show($"field-{height}", null, new Vector3(0, 6, -6)));
            Assert.Equal(height, (int)Host.Screen.Size.Y);
        }

        Assert.Equal(held, CountOnCard());
        Host.Scenes.Load("Default");
        Show("field-gone", null, Vector3.Zero);
        Assert.True(CountOnCard() < held);
    }

    /// <summary>Whoever has looked at another end of the country flies home over such places.</summary>
    [Fact]
    public void FarFromTheOriginItStillFillsTheWindow()
    {
        // At 1,200,000 neighbouring floats are 0.125 apart, so geometry placed by world position
        // can miss the window's edges. The four corners are where a gap would show first.
        MainCamera.SetListenerOfLateUpdate(static camera => camera.Transform.Position = new Vector3(1_200_000.3f, 40, 900_000.2f));
        Step(2);
        Picture picture = Draw("field-far");
        foreach (int x in new[] { 0, picture.Width - 1 })
        {
            foreach (int y in new[] { 0, picture.Height - 1 })
            {
                Assert.True(picture[x, y].R > 0.3f, $"{picture[x, y]} at {x}, {y}");
            }
        }
    }

    [Fact]
    public void APictureFadesOutOverTheLiveOne()
    {
        Transform figure = Place(new Vector3(0, 6, 0), new Vector3(12), s_Player, "CharacterLight");
        Vector3 place = new(0, 6, -6);
        Draw("field-fade");
        // The figure is drawn before the fade begins and hidden after it, so the fading picture
        // holds him while the live one does not.
        CrossFadeCamera.instance!.BeginCrossfade(0.5f, 0);
        Draw("field-fade");
        figure.GameObject.SetActive(false);
        Step(6);
        Color half = Show("field-fade-half", null, place);
        // Green tells how far the fade is: the red figure has none, and the scene without him has
        // more than 0.9. A middle value means that both pictures are mixed.
        Assert.InRange(half.G, 0.3f, 0.7f);
        Step(10);
        Assert.True(Show("field-fade-over", null, place).G > 0.9f);
    }

    private static Transform Place(Vector3 place, Vector3 size, Color color, string layer)
    {
        Box box = new GameObject("Box").AddComponent<Box>();
        // The layer decides which cameras draw the box, so it is what these tests vary besides
        // place and colour.
        box.GameObject.Layer = Layers.Find(layer);
        box.Transform.Position = place;
        box.Size = size;
        box.Color = color.WithAlpha(0);
        return box.Transform;
    }

    /// <summary>
    /// The distance runs over the whole colour vector; 0.03 allows about 7 steps of 255 in a single
    /// channel.
    /// </summary>
    private static void AssertNear(Color expected, Color actual) =>
        Assert.True(Vector4.Distance(expected.ToVector(), actual.ToVector()) < 0.03f, $"expected {expected}, got {actual}");

    /// <summary>The colour at which a place of the field shows.</summary>
    private Color Show(string name, Vector3? player, Vector3 place)
    {
        // Two frames, since the first may find another size of the window.
        Step();
        // Null leaves the mask as it was; it does not close an opening made by an earlier call.
        if (player is { } position)
        {
            MaskMesh.SetPlayerPosition(position);
        }

        Picture picture = Draw(name);
        // The position is projected after drawing, with the camera as it stands for this picture.
        // It must fall inside the picture, since it is used directly as a pixel index.
        Vector3 screen = m_Camera.WorldToScreen(place);
        return picture[(int)screen.X, (int)screen.Y];
    }
}
