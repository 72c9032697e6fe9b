/*
 * Draws a pure red outline along the rim of the arena, seen from three camera positions, and fails
 * if the picture has a clearly red pixel.
 */
using System.Linq;
using System.Numerics;
using App.Field.Maps;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

public sealed class FightPlaceTests : WindowTest
{
    /// <summary>Seen from where fights are, and from where the view comes to them.</summary>
    [Theory]
    [InlineData(5.4f, 27)]
    [InlineData(9.5f, 104)]
    [InlineData(90, 107)]
    public void TheEdgesOfBlocksDontShowThroughThePlaceOfAFight(float height, float distance)
    {
        Load("Sequence/Battle/Arena").Transform.LocalScale = new Vector3(16, 1, 16);

        // A round block, whose edge runs all along that of the place.
        Vector3[] ways = [.. Enumerable.Range(0, 13).Select(static i => Vector3.Transform(Vector3.UnitZ, Rotations.Euler(0, i * 30, 0)))];
        CityBlockOutlineRenderer edge = Load("Objects/Blocks/CityBlockOutlineRenderer").GetComponent<CityBlockOutlineRenderer>()!;
        // Thirteen ways, 30 degrees apart, give 26 points, the last two lying on the first two,
        // which closes the ring. Each of the 12 steps makes two triangles: for i = 0 they are 0,
        // 1, 2 and 2, 1, 3; for i = 11 they end at point 25.
        edge.Initialize(
            [.. ways.SelectMany(static way => new[] { way * 15.7f, way * 17.7f })],
            [.. Enumerable.Range(0, 12).SelectMany(static i => new[] { 2 * i, (2 * i) + 1, (2 * i) + 2, (2 * i) + 2, (2 * i) + 1, (2 * i) + 3 })]);
        edge.UpdateRenderer(new Color(1, 0, 0), true);

        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        (camera.Near, camera.Far, camera.FieldOfView) = (1, 2000, 33);
        camera.Transform.Position = new Vector3(0, height, -distance);
        camera.Transform.Rotation = Rotations.Look(-camera.Transform.Position, Vector3.UnitY);
        Picture picture = Draw($"fight-place-{distance}");
        // A pixel is four values; one whose first exceeds its second by more than 60 counts as the
        // red edge showing through.
        Assert.DoesNotContain(picture.Pixels.Chunk(4), static pixel => pixel[0] > pixel[1] + 60);
    }

    private static GameObject Load(string template) => GameObject.Instantiate(EngineHost.Current.Content.Load<GameObject>($"Prefabs/{template}")!);
}
