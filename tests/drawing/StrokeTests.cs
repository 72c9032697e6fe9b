/*
 * Draws strokes and a very large mesh in a real window and probes single points of the captured
 * picture. The constructor sets up a camera without perspective on a white ground, so a place in
 * the scene maps to a pixel by plain scaling, which AssertNear does. White at a probe therefore
 * usually means that nothing was drawn there.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>Long and thin things.</summary>
public sealed class StrokeTests : WindowTest
{
    private static readonly Color s_Red = new(1, 0, 0);
    private static readonly Color s_Green = new(0, 1, 0);

    public StrokeTests()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Orthographic = true;
        camera.Background = Color.White;
    }

    [Fact]
    public void StrokesGoThroughTheirPointsEachInItsColour()
    {
        LineRenderer line = new GameObject("Line").AddComponent<LineRenderer>();
        line.Width = 0.4f;
        line.Color = s_Red;
        // One full wave from x = -2 to 2: point 10 is the crest at (-1, 2) and point 30 the trough
        // at (1, -2), which are the places probed below.
        Vector3[] points = [.. Enumerable.Range(0, 41).Select(i => new Vector3((i / 10f) - 2, MathF.Sin(i * MathF.Tau / 40) * 2, 3))];
        line.Add(points);
        // A stroke's own colour is multiplied with the line's: half transparent white becomes half
        // transparent red, which over white gives the even mix expected below.
        line.Add([new(-2, -3, 3), new(2, -3, 3)], new Color(1, 1, 1, 0.5f));
        Picture picture = Draw("strokes");
        AssertNear(s_Red, picture, -1, 2);
        AssertNear(s_Red, picture, 1, -2);
        AssertNear(Color.White, picture, 1, 2);
        AssertNear(Color.Lerp(Color.White, s_Red, 0.5f), picture, 0, -3);

        line.Clear();
        line.Color = s_Green;
        // Points 0 to 20 end at x = 0, so the crest stays and the trough goes.
        line.Add(points.AsSpan(0, 21));
        picture = Draw("strokes-changed");
        AssertNear(s_Green, picture, -1, 2);
        AssertNear(Color.White, picture, 1, -2);

        // Another thing hides it, unless its shader goes over everything.
        Box box = new GameObject("Box").AddComponent<Box>();
        box.Size = new Vector3(9, 9, 1);
        // The box reaches from z = 0.5 to 1.5 and so stands before the strokes at z = 3.
        box.Transform.Position = new Vector3(0, 0, 1);
        AssertNear(Color.White, Draw("strokes-hidden"), -1, 2);
        line.Material = new Material(new Shader("Over", "#pragma blend\n#pragma over\nuniform vec4 _Color = vec4(1);\nvec4 shade() { return color * _Color; }"));
        AssertNear(s_Green, Draw("strokes-over"), -1, 2);
    }

    [Fact]
    public void ARingOfMoreCornersThanSixteenBitsCountIsDrawnWhole()
    {
        const int Pieces = 50_000;
        Vector3[] corners = new Vector3[(Pieces + 1) * 2];
        int[] triangles = new int[Pieces * 6];
        // Runs one past the last piece: the final pair of corners repeats the place of the first
        // and closes the ring. It makes 100,002 corners, above the 65,536 that sixteen bits can
        // number.
        for (int i = 0; i <= Pieces; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Pieces);
            corners[i * 2] = new Vector3(sin * 2, cos * 2, 3);
            corners[(i * 2) + 1] = new Vector3(sin * 3, cos * 3, 3);
            if (i < Pieces)
            {
                // Each piece is two triangles between its own pair of corners and the next: piece
                // 1 has a = 2 and takes 2, 3, 4 and 4, 3, 5.
                int a = i * 2;
                new[] { a, a + 1, a + 2, a + 2, a + 1, a + 3 }.CopyTo(triangles, i * 6);
            }
        }

        Mesh ring = new();
        ring.SetVertices(corners);
        ring.SetTriangles(triangles);
        Assert.Equal(triangles, ring.GetTriangles());
        MeshRenderer renderer = new GameObject("Ring").AddComponent<MeshRenderer>();
        renderer.Mesh = ring;
        renderer.Material = new Material(Shader.Plain);
        renderer.SetColor("_Color", s_Red);

        Picture picture = Draw("ring");
        // Probes lie midway between the radii 2 and 3, at 15, 45, 75 degrees and so on. Corner
        // 65,536 comes at about 236 degrees, so numbers cut to sixteen bits would leave the last
        // four probes white.
        for (int i = 0; i < 12; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 12);
            AssertNear(s_Red, picture, sin * 2.5f, cos * 2.5f);
        }

        AssertNear(Color.White, picture, 0, 0);
        // The ring does have a corner 70,000, and its own triangles use higher ones. But those
        // span at most three numbers each, while this one reaches from 0 to 70,000 and must be
        // refused.
        Assert.Throws<ArgumentException>(() => ring.SetTriangles([0, 1, 70_000]));
    }

    /// <summary>The camera sees ten units from the lower to the upper edge.</summary>
    private static void AssertNear(Color expected, Picture picture, float x, float y)
    {
        // Both axes scale by the height, from the middle, with y going up: in a picture 960 high,
        // x = -1 is 96 pixels left of the centre.
        Color actual = picture[(int)((picture.Width / 2) + (x * picture.Height / 10)), (int)((picture.Height / 2) + (y * picture.Height / 10))];
        Assert.True(Vector4.Distance(expected.ToVector(), actual.ToVector()) < 0.02f, $"expected {expected}, got {actual} at {x}, {y}");
    }
}
