/*
 * Checks the signs and labels that two managers keep for places on a running map. Create adds an
 * id to the caller's list, and Get finds the sign or label by that id, so the tests read results
 * in the order in which they asked for them. Several tests place labels relative to the camera and
 * turn that position into a location first. The last one goes the whole way instead, from a
 * server's answer through the player's walk to the label.
 */
using System.Collections.Generic;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using Engine;
using Fwk.Math;
using Google.Protobuf;
using Kxplace;
using Xunit;

namespace Tests;

/// <summary>Signs and names of places: one for each, as long as some tile tells of it.</summary>
public sealed class PoiTests : MapTest
{
    [Fact]
    public void APlaceInTwoTilesHasOneSignUntilBothAreGone()
    {
        Place place = At(s_Town);
        List<string>? first = null, second = null;
        PoiIconManager signs = PoiIconManager.instance!;
        signs.Create(ref first, place, 3, 2, 5, 0);
        signs.Create(ref second, place, 3, 2, 5, 0);
        Assert.Equal(first, second);
        string id = Assert.Single(signs.activeUniqIdBlockDictionary.Keys);
        // The id is made from the location with five decimals, not from the place's own Id, which
        // At sets to "p" for each place.
        Assert.Equal("35.55865,139.77283", id);

        signs.Destroy(ref first);
        // Giving up the same list twice must count once, or the sign would vanish while the second
        // list still holds it.
        signs.Destroy(ref first);
        Assert.NotNull(signs.Get(id));
        signs.Destroy(ref second);
        Assert.Null(signs.Get(id));
    }

    [Fact]
    public void LabelsFadeFarOffAndStayAtTheirPlacesWhenTheOriginMoves()
    {
        List<string>? names = null;
        Vector2d center = MapLocationObserver.instance!.centerLocation;
        Vector3 eye = Camera.viewpoint.Position;
        // Near enough to be opaque, far enough to be faded to 0.55, and too far to be drawn.
        foreach (float distance in new[] { 100f, 500, 700 })
        {
            PoiNameManager.instance!.Create(
                ref names, At(Convert.WorldPositionToLocation(center, eye + new Vector3(distance, 0, 0))), "Name", 30, 0, "#C44A39", false);
        }

        Step();
        Text[] texts = [.. names!.ConvertAll(id => PoiNameManager.instance!.Get(id)!.GameObject.GetComponentInChildren<Text>()!)];
        Assert.Equal(1, texts[0].RendererColor.A);
        Assert.Equal(0.55f, texts[1].RendererColor.A, 0.02f);
        Assert.Equal([true, true, false], System.Array.ConvertAll(texts, text => text.Enabled));

        Vector3 before = texts[0].Transform.Position;
        MapLocationObserver.instance.ResetGameCenter(new Vector2(60, -40));
        // Moving the origin by (60, -40) shifts what stands in the world the other way, by -60 in
        // x and 40 in z.
        Assert.Equal(0, Vector3.Distance(before + new Vector3(-60, 0, 40), texts[0].Transform.Position), 0.1f);

        PoiNameManager.instance!.SetVisible(false);
        Step();
        Assert.DoesNotContain(texts, text => text.Enabled);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANameFacesTheCameraOrLiesOnTheGroundNorthUp(bool isFix)
    {
        List<string>? names = null;
        PoiNameManager.instance!.Create(ref names, At(s_Town), "Name", 30, 0, "#C44A39", isFix);
        Step();
        Transform label = PoiNameManager.instance.Get(names![0])!.Transform;
        // A fixed name has its top to the north, which is +Z, and faces down along -Y; another
        // copies the camera's own up and forward.
        Assert.Equal(0, Vector3.Distance(isFix ? Vector3.UnitZ : Camera.viewpoint.Up, label.Up), 0.001f);
        Assert.Equal(0, Vector3.Distance(isFix ? -Vector3.UnitY : Camera.viewpoint.Forward, label.Forward), 0.001f);
    }

    [Fact]
    public void OfTwoNamesThatWouldLieOnEachOtherTheNearerOneShows()
    {
        List<string>? names = null;
        Vector2d center = MapLocationObserver.instance!.centerLocation;
        Vector3 ahead = Camera.viewpoint.Forward with { Y = 0 };
        // 130 and 120 are close enough to collide, 200 is clear of both. The farther of the pair
        // is made first, so being first does not win the room.
        foreach (float distance in new[] { 130f, 120, 200 })
        {
            Vector3 place = (Camera.viewpoint.Position + (Vector3.Normalize(ahead) * distance)) with { Y = 0 };
            PoiNameManager.instance!.Create(ref names, At(Convert.WorldPositionToLocation(center, place)), "Name", 48, 0, "#C44A39", false);
        }

        // Labels fade in and out, so time has to pass before their alpha can be compared with
        // exactly 0 and 1.
        Step(60);
        Assert.Equal([0, 1, 1], names!.ConvertAll(id => PoiNameManager.instance!.Get(id)!.GameObject.GetComponentInChildren<Text>()!.RendererColor.A));
    }

    /// <summary>A street's name runs east, away from a camera that looks there.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(90, 0)]
    public void ANameOnTheGroundTakesTheRoomWhereItLies(float yaw, float expected)
    {
        Camera.SetPivotAngle(new Vector2(Camera.GetPivotAngle().X, yaw));
        // The camera needs time to come to rest, as the places below are worked out from where it
        // stands and looks.
        Step(120);
        List<string>? names = null;
        Vector2d center = MapLocationObserver.instance!.centerLocation;
        Vector3 place = Camera.root.Position;
        // This is 28 units ahead and 8 to the south. Looking east, that lies along the street's
        // long name, and the second label gives way; looking north, it lies 20 beyond the name,
        // and both show.
        Vector3 behind = (Vector3.Normalize(Camera.viewpoint.Forward with { Y = 0 }) * 28) - new Vector3(0, 0, 8);
        PoiNameManager.instance!.Create(ref names, At(Convert.WorldPositionToLocation(center, place)), "A street with a rather long name", 30, 0, "#C44A39", true);
        PoiNameManager.instance!.Create(ref names, At(Convert.WorldPositionToLocation(center, place + behind)), "Name", 30, 0, "#C44A39", false);
        Step(60);
        Assert.Equal([1, expected], names!.ConvertAll(id => PoiNameManager.instance!.Get(id)!.GameObject.GetComponentInChildren<Text>()!.RendererColor.A));
    }

    /// <summary>Places come from outside: one that says nothing of where it is must not take the others with it.</summary>
    [Fact]
    public void APlaceWithoutAPointIsLeftOut()
    {
        Vector2d there = s_Town + new Vector2d(0.01, 0.05);
        TileData tile = new();
        // The place without a point comes first in the tile, so a failure there would keep the
        // good one from being read.
        tile.Places.Add(new Place { Id = "nowhere", TypeId = 1, Name = "a" });
        tile.Places.Add(new Place { Id = "there", TypeId = 1, Name = "b", Point = At(there).Point });
        // Only requests for places get this tile; the others are answered as usual.
        MapServer.Respond = asked => asked.Url.StartsWith("/geo/places/", System.StringComparison.Ordinal) ? new Answer(200, tile.ToByteArray()) : Answer(asked);
        // The walk to the new spot is what makes the map ask for places there.
        Host.Devices.Walker.Follow([new GeoPlace(there.x, there.y)]);
        StepUntil(() => PoiNameManager.instance!.activeUniqIdBlockDictionary.Count > 0);
        Assert.Empty(Errors);
    }

    private static Place At(Vector2d location) => new() { Id = "p", Point = new Coord { Lat = location.x, Lng = location.y } };
}
