/*
 * Draws small scenes in a real window and reads single pixels back to check solids, blending,
 * render textures, wiping, uploads and the release of graphics resources. Most tests build a
 * camera with NewCamera, add shapes with Square or Place, call Draw and compare colours that At
 * finds by world position. At assumes a camera at X and Y zero that sees ten units in height, so
 * tests that aim the camera elsewhere use WorldToScreen instead. Draw may be called several times
 * in one test, and the scene carries over from one picture to the next.
 */
using System;
using System.Numerics;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

public sealed class DrawingTests : WindowTest
{
    private static readonly Color s_Paper = new(0.97f, 0.95f, 0.91f);
    private static readonly Color s_Red = new(1, 0, 0);
    private static readonly Color s_Green = new(0, 1, 0);
    private static readonly Color s_Blue = new(0, 0, 1);

    [Fact]
    public void SolidsStandTogetherAsOneModelInOneDraw()
    {
        Camera camera = NewCamera(s_Paper);
        camera.Orthographic = false;
        camera.FieldOfView = 40;
        camera.Transform.Position = new Vector3(0, 4, -12);
        camera.Transform.LookAt(Vector3.Zero);
        GameObject shelf = new("Shelf");
        // The solids below hang under this one Model and are drawn together, which is why eight
        // visible solids still count as a single draw.
        shelf.AddComponent<Model>();
        Place<Box>(shelf, -1.8f, 2.2f, "#F4B740").Round = 0.2f;
        Place<Box>(shelf, 0, 2.2f, "#EB6B56");
        Place<Ball>(shelf, 1.8f, 2.2f, "#4FB58A");
        Place<Capsule>(shelf, -1.8f, 0, "#5AB2E0").Size = new Vector3(0.7f, 1.5f, 0.7f);
        Place<Cone>(shelf, 0, 0, "#EB6B56");
        Place<Cone>(shelf, 1.8f, 0, "#7A5BA8").Top = 0.6f;
        Place<Lathe>(shelf, -1.8f, -2.2f, "#F4B740").Outline = [new(0, -0.5f), new(0.5f, -0.3f), new(0.25f, 0.2f), new(0.3f, 0.5f)];
        Place<Plate>(shelf, 0, -2.2f, "#4FB58A").Outline = [new(-0.5f, -0.5f), new(0, -0.2f), new(0.5f, -0.5f), new(0.3f, 0.5f), new(-0.3f, 0.5f)];
        Ball hidden = Place<Ball>(shelf, 1.8f, -2.2f, "#24324A");
        hidden.GameObject.SetActive(false);

        Picture picture = Draw("solids");
        Vector3 place = camera.WorldToScreen(hidden.Transform.Position);
        // The inactive ball leaves plain background at its place, although it belongs to the same
        // model as the others.
        AssertNear(s_Paper, picture[(int)place.X, (int)place.Y]);
        Assert.Equal(1, Window.DrawCount);

        // Each solid can be shown, moved and coloured by itself.
        hidden.GameObject.SetActive(true);
        hidden.Transform.LocalPosition += Vector3.UnitX * 0.2f;
        hidden.Color = s_Red;
        place = camera.WorldToScreen(hidden.Transform.Position);
        // The expected colour is red moved a quarter of the way to white, (1, 0.25, 0.25), at the
        // ball's new place. The change must not cost a second draw.
        AssertNear(Color.Lerp(s_Red, Color.White, 0.25f), Draw("solids-changed")[(int)place.X, (int)place.Y]);
        Assert.Equal(1, Window.DrawCount);
    }

    [Fact]
    public void ScalesOfAnyKindKeepTonesAndWhatShows()
    {
        Camera camera = NewCamera(Color.White);
        Place<Ball>(new GameObject("Plain"), 0, 2.5f, "#808080").Size = new Vector3(4, 1, 4);
        Ball scaled = Place<Ball>(new GameObject("Scaled"), 0, -2.5f, "#808080");
        // The negative Z mirrors the ball and so reverses the winding of its triangles. It must
        // still look like the plain ball above, whose measures come from Size instead of the
        // scale.
        scaled.Transform.LocalScale = new Vector3(4, 1, -4);
        // Stands inside the scaled ball and would show red if the mirrored ball were drawn with
        // its back faces instead of its front ones.
        Ball inside = Place<Ball>(new GameObject("Inside"), 0, -2.5f, "#FF0000");
        inside.Size = new Vector3(0.9f);
        camera.Transform.Position = new Vector3(0, 0, -5);
        Picture picture = Draw("scales");
        int differing = 0;
        // Both rows lie 0.1 above the centre of their ball, at 2.5 and -2.5, so they should match
        // pixel for pixel. Of about 380 samples, up to 20 may differ.
        for (float x = -1.9f; x < 1.9f; x += 0.01f)
        {
            differing += At(picture, x, 2.6f) == At(picture, x, -2.4f) ? 0 : 1;
        }

        Assert.InRange(differing, 0, 20);

        // Turned under an uneven scale, a square reaches seven times as far as it is large.
        MeshRenderer turned = Square(s_Blue, 0, 1);
        turned.Transform.SetParent(new GameObject("Wide").Transform);
        // A corner of the unit square is 0.707 from its centre, which the parent's scale stretches
        // to 7.07. From X = 8 the square thus reaches left to about 0.93 and covers the sample at
        // 2, though its centre is off the screen. Bounds that missed the turn or the scale would
        // drop it from the picture.
        turned.Transform.LocalEulerAngles = new Vector3(0, 0, 45);
        turned.Transform.Parent!.LocalScale = new Vector3(10, 1, 1);
        turned.Transform.Parent.Position = new Vector3(8, 0, 0);
        AssertNear(s_Blue, At(Draw("scales"), 2, 0));
    }

    [Fact]
    public void ASolidBelongsToTheModelThatItHangsUnder()
    {
        NewCamera(Color.White).Transform.Position = new Vector3(0, 0, -5);
        GameObject giver = new("Giver");
        giver.AddComponent<Model>();
        GameObject taker = new("Taker");
        taker.AddComponent<Model>();
        Box hat = Place<Box>(giver, 0, 0, "#FF0000");
        Draw("handed-on");

        // Once the box has a new parent, switching off the old model must not hide it, while
        // switching off the new one must.
        hat.Transform.SetParent(taker.Transform);
        giver.SetActive(false);
        Assert.NotEqual(Color.White, At(Draw("handed-on"), 0, 0));

        taker.SetActive(false);
        Assert.Equal(Color.White, At(Draw("handed-on"), 0, 0));
    }

    [Fact]
    public void SeeThroughThingsLieOverSolidOnesTheFarthestFirst()
    {
        NewCamera(Color.White);
        Square(s_Blue, z: 5, size: 4);
        // Green is nearer than red but is created first, so only sorting by distance puts it on
        // top. Each sample steps off one more square: 0 lies on all three, 1.2 is past green's
        // edge at 1, 1.8 past red's at 1.5 and 2.4 past blue's at 2.
        Square(s_Green.WithAlpha(0.5f), z: 1, size: 2, Shader.PlainBlended);
        Square(s_Red.WithAlpha(0.5f), z: 3, size: 3, Shader.PlainBlended);

        Picture picture = Draw("see-through");

        Color red = Color.Lerp(s_Blue, s_Red, 0.5f);
        AssertNear(Color.Lerp(red, s_Green, 0.5f), At(picture, 0, 0));
        AssertNear(red, At(picture, 1.2f, 0));
        AssertNear(s_Blue, At(picture, 1.8f, 0));
        AssertNear(Color.White, At(picture, 2.4f, 0));
    }

    [Fact]
    public void ATextureThatACameraDrewIntoStandsTheSameWayUpAndKeepsItsAlpha()
    {
        RenderTexture target = new(64, 64);
        Camera inner = NewCamera(Color.Clear);
        // With a size of 1 this camera sees from -1 to 1, so the unit square at (-0.5, 0.5) fills
        // exactly the upper left quarter of the texture.
        inner.OrthographicSize = 1;
        // The texture has to be filled before the other camera shows it, and lower orders draw
        // first.
        inner.Order = -1;
        inner.Layers = 1 << 1;
        inner.SetTarget(target, new RenderTexture(64, 64, TextureFormat.Depth));
        MeshRenderer upper = Square(s_Red, z: 1, size: 1);
        upper.Transform.Position = new Vector3(-0.5f, 0.5f, 1);
        upper.GameObject.Layer = 1;

        // This mask holds layer 0 only, so the red square on layer 1 can reach the screen through
        // the texture alone.
        NewCamera(s_Blue).Layers = 1;
        Square(Color.White, z: 1, size: 4, Shader.PlainBlended).SetTexture("_MainTex", target);

        Picture picture = Draw("render-texture");

        AssertNear(s_Red, At(picture, -1, 1));
        // Nothing was drawn in this quarter of the texture, so its alpha of zero lets the blue
        // background through.
        AssertNear(s_Blue, At(picture, 1, 1));
        AssertNear(s_Blue, At(picture, -1, -1));
    }

    [Fact]
    public void EdgesAreAsSmoothInATextureAsOnTheScreen()
    {
        Camera camera = NewCamera(Color.White);
        camera.Layers = 1;
        // The slight turn makes the edges cross pixels at an angle; edges along the pixel grid
        // would have nothing to soften.
        Square(s_Red, z: 5, size: 4).Transform.LocalEulerAngles = new Vector3(0, 0, 7);
        int direct = CountSoftened(Draw("edges"));

        RenderTexture texture = new(540, 960);
        camera.SetTarget(texture, new RenderTexture(540, 960, TextureFormat.Depth));
        Camera screen = NewCamera(Color.Clear);
        (screen.Layers, screen.Order) = (0, 1);
        screen.Commands.AddBlit(texture, null, new Material(Shader.Plain));

        Assert.True(direct > 100);
        Assert.Equal(direct, CountSoftened(Draw("edges")));

        static int CountSoftened(Picture picture)
        {
            int count = 0;
            // Starts at the green byte of each four-byte pixel. Green is 0 in the red square and
            // 255 on white, so a value in between marks a softened edge.
            for (int i = 1; i < picture.Pixels.Length; i += 4)
            {
                count += picture.Pixels[i] is > 0 and < 255 ? 1 : 0;
            }

            return count;
        }
    }

    [Fact]
    public void NothingStaysOfTheLastFrameWhereNoCameraWipes()
    {
        Camera camera = NewCamera(Color.White);
        MeshRenderer square = Square(s_Red, 1, 2);
        Draw("unwiped");

        // The camera now wipes depth only. The square moves from the middle to cover X from 1 to
        // 3, so red left at 0 would come from the frame before.
        camera.Clear = CameraClear.Depth;
        square.Transform.Position = new Vector3(2, 0, 1);
        Picture picture = Draw("unwiped");
        Assert.Equal((Color.Clear, s_Red), (At(picture, 0, 0).WithAlpha(0), At(picture, 2, 0)));

        // With no camera left to draw, the old picture must not linger either.
        camera.Enabled = false;
        Assert.NotEqual(s_Red, At(Draw("unwiped"), 2, 0));
    }

    [Fact]
    public void WhatIsDestroyedIsDrawnNoMoreAndLeavesTheGraphicsCard()
    {
        NewCamera(Color.White);
        Texture texture = new(2, 2);
        texture.SetPixels([255, 0, 0, 255, 255, 0, 0, 255, 255, 0, 0, 255, 255, 0, 0, 255]);
        int before = 0;
        for (int round = 0; round < 3; round++)
        {
            // Three squares lie on the same spot and each loses something different below: its
            // mesh, its material or its texture. White shows only if every one of these losses
            // stops the drawing.
            MeshRenderer[] squares = [Square(s_Red, 1, 2), Square(s_Red, 1, 2), Square(s_Red, 1, 2)];
            Texture own = new(1, 1);
            own.SetPixels([255, 0, 0, 255]);
            squares[2].SetTexture("_MainTex", own);
            AssertNear(s_Red, At(Draw("before-destroy"), 0, 0));

            squares[0].Mesh!.Destroy();
            squares[1].Material!.Destroy();
            own.Destroy();
            AssertNear(Color.White, At(Draw("after-destroy"), 0, 0));
            // The first round sets the baseline, because things that are made once and kept may
            // reach the card during it. Later rounds must come back to the same count.
            before = round == 0 ? CountOnCard() : before;
        }

        Assert.Equal(before, CountOnCard());
        Assert.Empty(Errors);
    }

    [Fact]
    public void AMeshMayChangeEveryFrameAndATextureInParts()
    {
        NewCamera(Color.White);
        // Point sampling keeps the two texels from mixing, so each half of the square has one pure
        // colour.
        Texture texture = new(2, 1) { IsPointSampled = true };
        texture.SetPixels([255, 0, 0, 255, 255, 0, 0, 255]);
        foreach (bool isDynamic in new[] { false, true })
        {
            MeshRenderer square = Square(Color.White, 1, 2, mesh: new Mesh { IsDynamic = isDynamic });
            square.SetTexture("_MainTex", texture);
            Draw("mesh");
            // The square grows from 2 to 4 units while only the right texel turns green. The
            // samples at -1.8 and 1.8 lie outside the old shape, so they prove both the new
            // vertices and the partial texture change.
            WriteSquare(square.Mesh!, 4);
            texture.SetPixels(1, 0, 1, 1, [0, 255, 0, 255]);

            Picture picture = Draw("mesh-changed");

            AssertNear(s_Red, At(picture, -1.8f, 0));
            AssertNear(s_Green, At(picture, 1.8f, 0));
            // An emptied mesh draws nothing, which also clears the view for the second round.
            square.Mesh!.Clear();
            AssertNear(Color.White, At(Draw("mesh-cleared"), 0, 0));
        }
    }

    /// <summary>
    /// The cases are a texture first met when drawn, one whose preparation was begun but not waited
    /// for, and one stepped until Prepare returns true.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void APictureMayComeToTheCardBesideTheFramesAndIsWholeWheneverItIsDrawn(bool isPrepared, bool isAwaited)
    {
        NewCamera(Color.White);
        // The square spans -4 to 4, and the first rows of pixels belong at the bottom, so red
        // fills the lower half. Samples near both ends and close to the middle would reveal a
        // texture that had arrived only in part.
        MeshRenderer square = Square(Color.White, 1, 8);
        byte[] pixels = new byte[1024 * 1024 * 4];
        for (int i = 0; i < pixels.Length; i += 4)
        {
            (pixels[i], pixels[i + 1], pixels[i + 3]) = i < pixels.Length / 2 ? ((byte)255, (byte)0, (byte)255) : ((byte)0, (byte)255, (byte)255);
        }

        Texture texture = new(1024, 1024, pixels);
        if (isPrepared)
        {
            texture.Prepare();
        }

        if (isAwaited)
        {
            StepUntil(texture.Prepare);
        }

        square.SetTexture("_MainTex", texture);
        Picture picture = Draw("texture-beside");
        AssertNear(s_Red, At(picture, 0, -3.8f));
        AssertNear(s_Red, At(picture, 0, -0.1f));
        AssertNear(s_Green, At(picture, 0, 0.1f));
        AssertNear(s_Green, At(picture, 0, 3.8f));
    }

    [Fact]
    public void APictureThatIsGivenUpOnItsWayToTheCardLeavesNothingThere()
    {
        // One frame runs first, so that what the engine itself puts on the card is already
        // counted.
        Step();
        int before = CountOnCard();
        for (int i = 0; i < 10; i++)
        {
            Texture texture = new(512, 512, new byte[512 * 512 * 4]);
            texture.Prepare();
            texture.Destroy();
        }

        // Uploads may still be under way when their textures are destroyed, so the background work
        // has to end before the count means anything.
        Window.Graphics.Background.Finish();
        Assert.Equal(before, CountOnCard());
    }

    [Fact]
    public void AFaultyShaderIsLoggedOnceAndEverythingElseIsDrawn()
    {
        NewCamera(Color.White);
        // Lies nearer than the green square and would cover it if it were drawn. Two pictures are
        // taken, yet the error may appear only once.
        Square(s_Red, 1, 2, new Shader("Faulty", "vec4 shade() { return nothing; }"));
        Square(s_Green, 2, 2);

        AssertNear(s_Green, At(Draw("faulty-shader"), 0, 0));
        Draw("faulty-shader");
        Assert.Contains("Shader Faulty", Assert.Single(Errors), StringComparison.Ordinal);
    }

    /// <summary>Sees ten units from the lower to the upper edge, straight ahead.</summary>
    private static Camera NewCamera(Color background)
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Background = background;
        camera.Orthographic = true;
        return camera;
    }

    /// <summary>The colour at a place of the world, as the camera above sees it.</summary>
    private static Color At(Picture picture, float x, float y) =>
        picture[(int)((picture.Width / 2) + (x * picture.Height / 10)), (int)((picture.Height / 2) + (y * picture.Height / 10))];

    /// <summary>
    /// Each call makes its own object and material, and its own mesh unless one is passed in, so a
    /// test can change or destroy one square's parts without touching another's. A mesh that is
    /// passed in gets overwritten with the square's shape.
    /// </summary>
    private static MeshRenderer Square(Color color, float z, float size, Shader? shader = null, Mesh? mesh = null)
    {
        MeshRenderer renderer = new GameObject("Square").AddComponent<MeshRenderer>();
        renderer.Mesh = mesh ?? new Mesh();
        WriteSquare(renderer.Mesh, size);
        renderer.Material = new Material(shader ?? Shader.Plain);
        renderer.SetColor("_Color", color);
        renderer.Transform.Position = new Vector3(0, 0, z);
        return renderer;
    }

    private static void WriteSquare(Mesh mesh, float size)
    {
        float half = size / 2;
        // The corners run clockwise from the lower left as the camera sees them, and the two
        // triangles share the diagonal from corner 0 to corner 2. Texture coordinates start at the
        // lower left as well.
        mesh.SetVertices([new(-half, -half, 0), new(-half, half, 0), new(half, half, 0), new(half, -half, 0)]);
        mesh.SetUvs([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
    }

    /// <summary>
    /// Creates the solid as a child of the shelf, so X and Y count from the shelf and the solid
    /// joins the shelf's model if it has one. A colour that can't be parsed fails the test.
    /// </summary>
    private static T Place<T>(GameObject shelf, float x, float y, string color)
        where T : Solid, new()
    {
        T solid = new GameObject(typeof(T).Name, shelf.Transform).AddComponent<T>();
        Assert.True(Color.TryParse(color, out Color parsed));
        solid.Color = parsed;
        solid.Transform.LocalPosition = new Vector3(x, y, 0);
        return solid;
    }

    /// <summary>
    /// The distance runs over all four channels, alpha included; 0.02 is about 5 steps of 255 in a
    /// single channel.
    /// </summary>
    private static void AssertNear(Color expected, Color actual) =>
        Assert.True(Vector4.Distance(expected.ToVector(), actual.ToVector()) < 0.02f, $"expected {expected}, got {actual}");
}
