/*
 * Feeds hand-made tiles of sections and municipalities to their managers and checks which labels,
 * builders and requests come of them. Create fills a list of ids for a tile, and Destroy takes the
 * same list back, so a test keeps one list per tile. GoTo brings the camera to the step at which a
 * kind of land shows, and StepUntil then runs frames until the labels have followed. Managers,
 * labels and player are reached through shared instances, which the tests read back directly.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Icons;
using App.Field.Maps;
using App.General;
using App.Work;
using Engine;
using Xunit;
using Convert = App.Field.Convert;

namespace Tests;

/// <summary>Lands seen from far off come with their tiles, and tell how much of them is open.</summary>
public sealed class AreaBlockTests : MapTest
{
    /// <summary>The steps of the camera from which sections and municipalities show.</summary>
    private const int Sections = 7;
    private const int Municipalities = 6;

    private static readonly TileCoord s_Here = FindTile(13);

    // Home opens sections, too.
    public AreaBlockTests() => HomeScreen.Hold();

    private static SectionBlockManager Manager => SectionBlockManager.instance!;

    /// <summary>
    /// Sorted, so that comparisons do not hang on the order of the dictionary.
    /// </summary>
    private static string[] Labels => [.. PaintPercentManager.instance!.activeUniqIdBlockDictionary.Keys.Order()];

    [Fact]
    public void ALandInTwoTilesIsOneUntilBothAreGone()
    {
        GoTo(Sections);
        List<string>? first = null, second = null;
        TileCoord east = s_Here with { x = s_Here.x + 1 };
        Manager.Create(ref first, LandTile.Make(s_Town, 4, "a", "b"), s_Here);
        Manager.Create(ref second, LandTile.Make(s_Town, 4, "b", "c"), east);
        Assert.Equal(["a", "b"], first);
        // Two tiles with two lands each give three labels, not four, since b lies in both.
        StepUntil(() => Labels.Length == 3);

        // Builders are kept by id and tile together, so b has one builder in each tile but a
        // single label.
        SectionBlockBuilder seen = Manager.Get($"b{east}")!;
        Manager.Destroy(ref second, east);
        // The same list is given back twice on purpose: the second call must not release b again,
        // as the first tile still holds it.
        Manager.Destroy(ref second, east);
        Step(3);
        Assert.Equal(["a", "b"], Labels);
        Assert.Equal([$"a{s_Here}", $"b{s_Here}"], Manager.activeUniqIdBlockDictionary.Keys.Order());

        // One that comes back is not built anew.
        Manager.Create(ref second, LandTile.Make(s_Town, 4, "b", "c"), east);
        Assert.Same(seen, Manager.Get($"b{east}"));
        Assert.True(seen.ready);
        Manager.Destroy(ref first, s_Here);
        Manager.Destroy(ref second, east);
        Assert.Empty(Labels);
        Assert.Empty(Manager.activeUniqIdBlockDictionary);
        Assert.Empty(Errors);
    }

    [Fact]
    public void PercentsAreAskedForWhenTheyShowAndColourTheLand()
    {
        // Only the percents are answered here; whatever else the map asks for goes on to the
        // responder that was set before.
        Func<Asked, Answer?> others = MapServer.Respond;
        MapServer.Respond = asked => asked.Url.EndsWith("/my/blockPercents", StringComparison.Ordinal)
            ? Tests.Answer.Data("""{"blockPercents":[{"blockId":"n7","percent":100}]}""")
            : others(asked);
        List<string>? ids = null;
        string[] names = [.. Enumerable.Range(0, 200).Select(number => $"n{number}")];
        Manager.Create(ref ids, LandTile.Make(s_Town, 4, names), s_Here);
        // The lands exist by now, but the camera has not gone to their level, so 40 frames must
        // pass without a request.
        Step(40);
        Assert.Empty(AskedForPercents());

        GoTo(Sections);
        StepUntil(() => AskedForPercents().Length == 2 && GameWork.instance!.GetBlockPaintPercent(2, "n7") == 100);
        // Each id in the body begins with a quote and an n, so the pieces of the split less one
        // give the number of ids. The 200 lands go out as 128 and 72.
        Assert.Equal([128, 72], AskedForPercents().Select(asked => asked.Body.Split("\"n").Length - 1));
    }

    [Fact]
    public void TheSectionUnderThePlayerOpensAndATapOpensAnother()
    {
        GoTo(Sections);
        List<string>? ids = null;
        Vector3 player = Convert.CalculateWorldPosition(MapLocationObserver.instance!.centerLocation, s_Town);
        // The two lands share the tile side by side, a on the left and b on the right, so the half
        // in which the player stands tells which one should open.
        Rect tile = Map.CalculateTileRectAtGameSpace(s_Here);
        (string here, string there) = player.X < tile.Center.X ? ("a", "b") : ("b", "a");
        Manager.Create(ref ids, LandTile.Make(s_Town, 4, "a", "b"), s_Here);
        StepUntil(() => Labels.Length == 2);
        Assert.False(IsOpen("a") || IsOpen("b"));

        Manager.CheckInArea(player, 20);
        Assert.True(IsOpen(here) && !IsOpen(there));
        PaintPercentManager.instance!.Get(there)!.OnClick();
        Assert.True(IsOpen(there) && !IsOpen(here));
        PaintPercentManager.instance.Get(there)!.OnClick();
        // The second tap gives up the choice made by hand, and a check 100,000 units away finds no
        // section under the player, so both end closed.
        Manager.CheckInArea(player + new Vector3(0, 0, 1e5f), 20);
        Assert.False(IsOpen("a") || IsOpen("b"));
    }

    [Fact]
    public void EachKindOfLandShowsOnItsOwnLevelWhereTheMapIsDrawn()
    {
        List<string>? sections = null, municipalities = null;
        TileCoord tile = FindTile(10);
        Manager.Create(ref sections, LandTile.Make(s_Town, 4, "s"), s_Here);
        MunicipalityBlockManager.instance!.Create(ref municipalities, LandTile.Make(s_Town, 32, "m"), tile);
        // Both lands are loaded, but at this step the section must have no label.
        GoTo(Municipalities);
        StepUntil(() => Labels.SequenceEqual(["m"]));

        Transform parent = MunicipalityBlockManager.instance.Get($"m{tile}")!.Transform.Parent!;
        Assert.Equal(Map.zoomBaseScale_Total, parent.LocalScale.X);
        PaintPercentRenderer label = PaintPercentManager.instance!.Get("m")!;
        Assert.True(label.GameObject.IsActive);
        // The same shift and scale that the land's parent has, so that the town can be compared
        // with the label's position.
        Vector3 town = (Convert.CalculateWorldPosition(MapLocationObserver.instance!.centerLocation, s_Town) - Camera.rootRelativePosition)
            * Map.zoomBaseScale_Total;

        // Beside its place, since the player's face is there.
        (Vector3 right, Vector3 up) = (Camera.viewpoint.Right, Camera.viewpoint.Up);
        Rect face = CharacterIconManager.instance!.activeUniqIdBlockDictionary.Values.Single().FindRoom(right, up);
        Rect room = label.FindRoom(right, up);
        // The overlap on each axis is the smaller maximum less the larger minimum. Spans of 0 to 2
        // and 2 to 5 give 2 - 2 = 0: they touch. The smaller axis must be about 0, so label and
        // face neither overlap nor stand apart.
        Vector2 common = Vector2.Min(face.Max, room.Max) - Vector2.Max(face.Min, room.Min);
        Assert.Equal(0, MathF.Min(common.X, common.Y), 0.1f);
        // At least 1 away shows that the label was moved; at most both heights shows that it
        // stayed near.
        Assert.InRange(Vector3.Distance(town, label.Transform.Position), 1, room.Height + face.Height);
    }

    private static bool IsOpen(string id) => PaintPercentManager.instance!.Get(id)!.isOpen;

    private static TileCoord FindTile(int zoom)
    {
        // A tile is 256 pixels wide and the cast cuts off the rest: pixel 1000 lies in tile 3.
        Fwk.Math.Vector2d pixel = Convert.Location2PixelCoord(s_Town, zoom);
        return new((int)(pixel.x / 256), (int)(pixel.y / 256), zoom);
    }

    private void GoTo(int step)
    {
        Camera.SetZoomLevelIndex(step);
        // Labels are tested only after the camera rests and is in percent mode, as a moving camera
        // would still change them.
        StepUntil(() => Camera.isViewpointStopped && MainCamera.instance!.IsMode(MainCamera.Mode.Percent));
    }

    private Asked[] AskedForPercents() => [.. MapServer.Requests.Where(asked => asked.Url.EndsWith("/my/blockPercents", StringComparison.Ordinal))];
}
