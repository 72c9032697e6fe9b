/*
 * Draws canvases into pictures and checks them by single pixels, draw counts, whole fingerprints
 * and touches. The constructor builds one Page, whose canvas of 1080 by 1920 units the tests fill
 * through AddImage and AddText; Draw then gives the picture in which At reads a colour. Picture
 * and screen have half the canvas's size and count from below, so At and OnScreen turn a place of
 * the canvas into theirs.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Security.Cryptography;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>What a canvas draws, what it costs, and what a touch meets in it.</summary>
public sealed class CanvasTests : WindowTest
{
    private readonly Page m_Page;

    public CanvasTests()
    {
        m_Page = new Page(Host, DataFolder);
    }

    [Fact]
    public void AChangeCostsNoMemoryAndAStillCanvasNothing()
    {
        Sprite round = m_Page.Round(24);
        Text[] texts = [.. Enumerable.Range(0, 100).Select(i => m_Page.AddText(i % 10 * 100, i / 10 * 60, 100, 60, "0", 30))];
        for (int i = 0; i < 300; i++)
        {
            m_Page.AddImage(i % 20 * 50, 800 + (i / 20 * 50), 48, 48, "#4FB58A", i % 3 == 0 ? round : null);
        }

        string[] contents = ["残り 12 分", "+340", "レベル 5", "体力 98 / 120"];
        // Warms everything up: each of the four contents is shown five times, so that its glyphs
        // and the memory for it are there before anything is measured.
        for (int i = 0; i < 20; i++)
        {
            Change(i);
            Step();
        }

        // A sprite still being made could otherwise arrive during the measuring and change the
        // mesh.
        Host.Sprites.Finish();
        Step(2);
        int version = m_Page.Canvas.Mesh.Version;
        Assert.Equal(0, Measure(static _ => { }));
        Assert.Equal(version, m_Page.Canvas.Mesh.Version);
        Assert.Equal(1, Window.DrawCount);

        Assert.Equal(0, Measure(Change));
        Assert.NotEqual(version, m_Page.Canvas.Mesh.Version);
        Assert.Empty(Errors);

        void Change(int frame)
        {
            foreach (Text text in texts)
            {
                text.Content = contents[frame % contents.Length];
            }
        }

        long Measure(Action<int> change)
        {
            // Counts this thread only. The delegate handed in is made before this line, so it
            // doesn't count.
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 50; i++)
            {
                change(i);
                Step();
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void OnlyForeignTexturesSplitTheDrawing()
    {
        Texture red = new(1, 1);
        red.SetPixels([255, 0, 0, 255]);
        m_Page.AddImage(0, 0, 100, 100, "#0000FF");
        m_Page.Add<RawImage>(50, 0, 100, 100).Texture = red;
        m_Page.AddText(0, 0, 200, 100, "写真", 40);
        m_Page.AddImage(120, 0, 100, 100, "#00FF00");

        Picture picture = Draw("foreign");

        // Blue makes one, the foreign texture the second, and the text and the green image
        // together the third.
        Assert.Equal(3, Window.DrawCount);
        Assert.Equal(new Color(0, 0, 1), At(picture, 5, 5));
        Assert.Equal(new Color(1, 0, 0), At(picture, 55, 5));
        Assert.Equal(new Color(0, 1, 0), At(picture, 215, 5));

        red.Destroy();
        // (110, 95) lies within the raw image but right of blue, which ends at 100, and left of
        // green, which begins at 120, so the page shows through once the texture is gone.
        Assert.Equal(Page.Read("#F7F3E8"), At(Draw("foreign"), 110, 95));
    }

    [Fact]
    public void AMaskHidesAndKeepsTouchesAway()
    {
        GameObject outer = m_Page.AddImage(100, 100, 200, 200, "#FFFFFF").GameObject;
        outer.AddComponent<Mask>();
        Image inner = m_Page.AddImage(100, 100, 400, 400, "#FF0000", parent: outer);

        Picture picture = Draw("mask");

        // The mask covers 100 to 300 and its child reaches beyond that, so 290 is just inside and
        // 310 just outside.
        Assert.Equal(new Color(1, 0, 0), At(picture, 290, 290));
        Assert.Equal(Page.Read("#F7F3E8"), At(picture, 310, 310));
        Assert.True(inner.Contains(OnScreen(290, 290)));
        Assert.False(inner.Contains(OnScreen(310, 310)));

        ((RectTransform)outer.Transform).SizeDelta = new Vector2(300, 300);
        Assert.Equal(new Color(1, 0, 0), At(Draw("mask"), 310, 310));
        Assert.True(inner.Contains(OnScreen(310, 310)));
    }

    [Fact]
    public void GroupsFadeAndLetTouchesThrough()
    {
        GameObject outer = m_Page.AddImage(0, 0, 400, 400, "#FFFFFF").GameObject;
        Image inner = m_Page.AddImage(0, 0, 200, 200, "#000000", parent: outer);
        // Draws once before the groups exist, so that adding them has to change what is already
        // built.
        Draw("group");
        CanvasGroup group = outer.AddComponent<CanvasGroup>();
        group.Alpha = 0.5f;
        inner.GameObject.AddComponent<CanvasGroup>().Alpha = 0.5f;

        // Alphas of nested groups multiply, so black comes with 0.5 * 0.5 = 0.25. The page's red
        // is 0xF7 / 255 = 0.969, which gives (1 + 0.969) / 2 * 0.75 = 0.738.
        Color faded = At(Draw("group"), 100, 100);

        // Half of white over the page, then a quarter of black over that.
        Assert.Equal((1 + Page.Read("#F7F3E8").R) / 2 * 0.75f, faded.R, 0.01f);
        Assert.True(inner.Contains(OnScreen(100, 100)));
        // Set on the outer group, it also lets touches through the child, whose own group is
        // unchanged, and needs no further frame.
        group.BlocksRaycasts = false;
        Assert.False(inner.Contains(OnScreen(100, 100)));
    }

    [Fact]
    public void WhatComesOrMovesLaterIsDrawnInItsPlaceOfTheTree()
    {
        Image back = m_Page.AddImage(0, 0, 200, 200, "#FF0000");
        Image front = m_Page.AddImage(0, 0, 200, 200, "#00FF00");
        Assert.Equal(new Color(0, 1, 0), At(Draw("order"), 50, 50));

        back.Transform.SetAsLastSibling();
        Assert.Equal(new Color(1, 0, 0), At(Draw("order"), 50, 50));

        m_Page.AddText(0, 0, 200, 200, "まえ", 60);
        back.GameObject.SetActive(false);
        front.RectTransform.AnchoredPosition += new Vector2(300, 0);
        Picture picture = Draw("order");
        Assert.Equal(Page.Read("#F7F3E8"), At(picture, 5, 5));
        Assert.Equal(new Color(0, 1, 0), At(picture, 350, 50));
    }

    [Fact]
    public void ACanvasInsideAnotherHasItsOwnOrderAndTheMasksAroundIt()
    {
        GameObject outer = m_Page.AddImage(100, 100, 200, 200, "#FFFFFF").GameObject;
        outer.AddComponent<Mask>();
        GameObject inner = m_Page.AddImage(50, 50, 400, 400, "#FF0000", parent: outer).GameObject;
        inner.AddComponent<Canvas>();
        m_Page.AddImage(0, 0, 1080, 1920, "#0000FF");
        Picture picture = Draw("nested");
        // Blue comes later in the tree and covers the page, yet the nested canvas is drawn over
        // its parent's graphics. The mask around it still cuts it off at 300.
        Assert.Equal(new Color(1, 0, 0), At(picture, 290, 290));
        Assert.Equal(new Color(0, 0, 1), At(picture, 310, 310));

        // Below 0, the nested canvas goes behind the whole of the outer one, blue included.
        inner.GetComponent<Canvas>()!.SortingOrder = -1;
        Assert.Equal(new Color(0, 0, 1), At(Draw("nested"), 290, 290));
    }

    [Fact]
    public void CanvasesAndGraphicsThatAreHungElsewhereTakeTheirPlaceInTheTree()
    {
        GameObject other = new("Other", isRect: true);
        other.AddComponent<Canvas>().Camera = m_Page.Camera;
        m_Page.AddImage(0, 0, 200, 200, "#0000FF", parent: other);
        GameObject inner = m_Page.AddImage(0, 0, 400, 400, "#FF0000").GameObject;
        GameObject plain = new("Plain", m_Page.Root.Transform);
        GameObject outside = new("Outside");
        Image guest = m_Page.AddImage(0, 0, 100, 100, "#00FF00", parent: outside);
        // Draws once while guest has no canvas above it and inner none of its own, so that the
        // changes below meet graphics that are already known.
        Draw("rehung");

        inner.AddComponent<Canvas>();
        guest.Transform.SetParent(plain.Transform, false);
        Picture picture = Draw("rehung");
        Assert.Equal(new Color(0, 0, 1), At(picture, 150, 150));
        Assert.Equal(new Color(1, 0, 0), At(picture, 350, 350));
        // Plain has no rect and stands in the middle of the canvas, at (540, 960), from where
        // guest spreads right and down.
        Assert.Equal(new Color(0, 1, 0), At(picture, 550, 970));

        guest.Transform.SetParent(outside.Transform, false);
        Assert.Equal(Page.Read("#F7F3E8"), At(Draw("rehung"), 550, 970));
    }

    [Fact]
    public void MoreLargeSpritesThanTheAtlasHoldsShowTheirOwnPictures()
    {
        const int Count = 16;
        // Image i is filled from below up to 1 - i / 16, which leaves the upper i bands of 120
        // units to the images before it. Band 3, for example, is read at 360 + 60 = 420, where
        // image 3 lies on top, since image 4 begins only at 480: its red is 48 / 255. A sprite
        // showing another's picture would break the row.
        for (int i = 0; i < Count; i++)
        {
            Sprite sprite = m_Page.Draw($"Large{i}", "width=\"1080\" height=\"1920\"", $"<rect width=\"1080\" height=\"1920\" fill=\"rgb({i * 16},0,0)\"/>");
            Image image = m_Page.AddImage(0, 0, 1080, 1920, "#FFFFFF", sprite);
            (image.Kind, image.FillOrigin, image.FillAmount) = (ImageKind.Filled, FillOrigin.Bottom, 1 - (i / (float)Count));
        }

        Step();
        Host.Sprites.Finish();
        Step(2);
        Picture picture = Draw("large");

        Assert.Equal(Enumerable.Range(0, Count).Select(i => i * 16 / 255f), Enumerable.Range(0, Count).Select(i => At(picture, 540, (1920 * i / Count) + 60).R));
    }

    [Fact]
    public void ACanvasInTheWorldHasNoEnd()
    {
        m_Page.Canvas.Author(("m_InWorld", true));
        m_Page.Root.Transform.Position = new Vector3(-50, 0, 5);
        m_Page.Root.Transform.LocalScale = new Vector3(0.01f);
        Image far = m_Page.AddImage(0, 0, 100, 100, "#FF0000");
        // The image is 1 unit wide at this scale and is put before the camera, some 50 units from
        // the middle of its canvas, yet it must be drawn.
        far.Transform.Position = new Vector3(-0.5f, 0.5f, 5);

        Assert.Equal(new Color(1, 0, 0), At(Draw("far"), 540, 960));
    }

    [Fact]
    public void ALabelStandsInTheWorld()
    {
        Camera world = new GameObject("World").AddComponent<Camera>();
        world.Order = -1;
        // The world's camera has the lower order and draws first; if the page's camera cleared, it
        // would wipe the label away.
        m_Page.Camera.Clear = CameraClear.Nothing;
        world.Background = Page.Read("#C9E8D9");
        GameObject label = new("Label", isRect: true);
        label.Transform.LocalPosition = new Vector3(0, 0, 10);
        label.Transform.LocalScale = new Vector3(0.01f);
        label.Transform.LocalEulerAngles = new Vector3(0, 40, 0);
        label.AddComponent<Canvas>().Author(("m_InWorld", true), ("m_Camera", world));
        GameObject plate = new("Plate", label.Transform, isRect: true);
        ((RectTransform)plate.Transform).SizeDelta = new Vector2(400, 120);
        Image image = plate.AddComponent<Image>();
        image.Color = new Color(1, 0, 0);
        Text text = new GameObject("Text", plate.Transform, isRect: true).AddComponent<Text>();
        text.RectTransform.SizeDelta = new Vector2(400, 120);
        text.Content = "駅前の広場";
        text.Size = 60;

        Picture picture = Draw("label");

        // These are the picture's own pixels, counted from below. The plate is 4 by 1.2 units, 10
        // away, with its middle at (270, 480), so 455 is still on it and 600 far above.
        Assert.Equal(new Color(1, 0, 0), picture[270, 455]);
        Assert.Equal(world.Background, picture[270, 600]);
        Assert.True(image.Contains(new Vector2(270, 480)));
        Assert.False(image.Contains(new Vector2(270, 600)));
    }

    /// <summary>
    /// Both images are about 300 units from the camera, but beside is only 1 deep. If depth alone
    /// set the size of its picture, it would ask for one 300 times as large; equal slots show that
    /// it doesn't.
    /// </summary>
    [Fact]
    public void WhatStandsBesideTheCameraIsDrawnNoLargerThanBeforeIt()
    {
        Camera world = new GameObject("World").AddComponent<Camera>();
        GameObject labels = new("Labels", isRect: true);
        labels.AddComponent<Canvas>().Author(("m_InWorld", true), ("m_Camera", world));
        Image ahead = new GameObject("Ahead", labels.Transform, isRect: true).AddComponent<Image>();
        ahead.Transform.Position = new Vector3(0, 0, 300);
        Image beside = new GameObject("Beside", labels.Transform, isRect: true).AddComponent<Image>();
        beside.Transform.Position = new Vector3(300, 0, 1);

        Step();

        Assert.Equal(ahead.Slot.Pixels, beside.Slot.Pixels);
    }

    /// <summary>A map's labels stand on one canvas: most are far from its middle, which may lie behind the camera.</summary>
    [Fact]
    public void ALabelIsSharpWhereverItsCanvasHasItsMiddle()
    {
        Camera world = new GameObject("World").AddComponent<Camera>();
        world.Order = -1;
        m_Page.Camera.Clear = CameraClear.Nothing;
        world.Background = Page.Read("#C9E8D9");
        GameObject labels = new("Labels", isRect: true);
        labels.AddComponent<Canvas>().Author(("m_InWorld", true), ("m_Camera", world));
        Text text = new GameObject("Text", labels.Transform, isRect: true).AddComponent<Text>();
        text.RectTransform.SizeDelta = new Vector2(400, 120);
        text.Transform.LocalScale = new Vector3(0.01f);
        text.Content = "駅前の広場";
        text.Size = 60;

        // Camera and text keep 10 units between them both times. At 700 the camera stands at 695,
        // with the canvas's middle far behind it, and still the pixels must be the same byte for
        // byte.
        byte[][] pictures = [.. new[] { 0f, 700 }.Select(way =>
        {
            world.Transform.Position = new Vector3(0, 0, way - 5);
            text.Transform.Position = new Vector3(0, 0, way + 5);
            return Draw($"label-{way}").Pixels.ToArray();
        })];
        Assert.Equal(pictures[0], pictures[1]);
    }

    [Fact]
    public void AGraphicThatFailsLeavesTheOthersAlone()
    {
        // Comes first in the tree, so the green image after it shows that the canvas went on past
        // the exception, which is reported once.
        m_Page.Add<FailingGraphic>(0, 0, 100, 100);
        m_Page.AddImage(200, 0, 100, 100, "#00FF00");

        Assert.Equal(new Color(0, 1, 0), At(Draw("failing"), 250, 50));
        Assert.Single(Errors);
    }

    [Fact]
    public void WhatRoundingLeavesOfATurnOrAScaleBlursNoText()
    {
        Text text = m_Page.AddText(100.8f, 100.8f, 400, 100, "町をめくる", 40);
        string before = Fingerprint(Draw("rounding"));

        // Both values miss 1 and 0 by about what float arithmetic leaves over. Whole pictures are
        // compared, so text drawn even slightly softer would fail.
        text.Transform.LocalScale = new Vector3(0.9999999f);
        text.Transform.LocalEulerAngles = new Vector3(0, 0, 0.00001f);

        Assert.Equal(before, Fingerprint(Draw("rounding")));
    }

    [Fact]
    public void GlyphsOutliveAnAtlasThatHasRunFull()
    {
        Text text = m_Page.AddText(0, 0, 1080, 800, "永", 600);
        Text changing = m_Page.AddText(0, 1000, 1080, 800, "", 0);
        string before = Fingerprint(Draw("atlas"));
        // Each round asks for another character, 900 to 1099 in size, which needs new room in the
        // atlas, until its generation reaches 2. The glyph drawn before must then come out
        // unchanged.
        for (int i = 0; Host.Glyphs.Atlas.Generation < 2; i++)
        {
            changing.Size = 900 + (i % 200);
            changing.Content = ((char)('一' + i)).ToString();
            Step();
        }

        changing.Content = "";
        Assert.Equal(before, Fingerprint(Draw("atlas")));
        Assert.NotNull(text);
    }

    /// <summary>The colour at a place of the canvas, counted from its upper left.</summary>
    private static Color At(Picture picture, int x, int y) => picture[x / 2, picture.Height - 1 - (y / 2)];

    private static string Fingerprint(Picture picture) => Convert.ToHexString(SHA256.HashData(picture.Pixels));

    /// <summary>
    /// The canvas's (290, 290), for example, becomes (145, 815).
    /// </summary>
    private static Vector2 OnScreen(float x, float y) => new(x / 2, 960 - (y / 2));

    private sealed class FailingGraphic : Graphic
    {
        protected override void OnPopulate(VertexHelper vertices) => throw new InvalidOperationException("No picture.");
    }
}
