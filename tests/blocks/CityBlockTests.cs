/*
 * Builds one block from two pieces that meet at x = 0 and checks its taps, its free room, its
 * props, its lamps and the fringes at its boundary. The constructor loads the tables and waits for
 * the block resources before it adds the pieces, then runs three frames for them to be built.
 * Frames updates the block and steps the engine in turn, so time passes for both. Add shapes a
 * piece and has Make set up its builder from the prefab; the tests with damaged or huge ground
 * call Make alone and leave the shared block as it is.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using Engine;
using Kxblock;
using Tests.Servers;
using Xunit;
using CollisionUtilities = Fwk.Math.CollisionUtilities;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

/// <summary>One square block, 200 units wide, that the border between two tiles cuts in the middle.</summary>
public sealed class CityBlockTests : LifeTest
{
    private readonly List<string> m_Clicks = [];
    private readonly CityBlock m_Block = new();
    /// <summary>
    /// Each update counts for a thirtieth of a second, so a press of some seconds is run as seconds
    /// * 30 frames.
    /// </summary>
    private readonly CityBlockUpdateParameters m_Frame = new() { deltaTime = 1 / 30f };

    public CityBlockTests()
    {
        MasterTables.Load(Host);
        StepUntil(static () => BlockResourceManager.instance!.ready);
        m_Block.InitializeBlock("1", new TileBlock { BlockId = "1" });
        m_Block.onPointerClick = (_, _) => m_Clicks.Add("click");
        m_Block.onPointerLongClick = (_, _) => m_Clicks.Add("long");
        // A tile reaches from -1 to 1 in its own units and is 1000 wide in the world. So 0.8 to 1
        // about -500 is -100 to 0, and -1 to -0.8 about 500 is 0 to 100.
        Add(new TileCoord(0, 0, 15), -500, 0.8f, 1);
        Add(new TileCoord(1, 0, 15), 500, -1, -0.8f);
        Frames(3);
    }

    /// <summary>
    /// A visited block takes a tap until it is fantasized, and from then on only with a harvest; a
    /// selected one takes it even with no flag set.
    /// </summary>
    [Theory]
    [InlineData(false, false, false, false, false)]
    [InlineData(true, false, false, false, true)]
    [InlineData(true, true, false, false, false)]
    [InlineData(true, true, true, false, true)]
    [InlineData(false, false, false, true, true)]
    public void ATapDoesSomethingOnlyWhereItCan(bool visited, bool fantasized, bool harvest, bool selected, bool expected)
    {
        Assert.False(m_Block.isTapTarget);
        m_Block.SetFlags(visited, fantasized, harvest, false);
        m_Block.SetSelected(selected, selected, Color.White);
        Assert.Equal(expected, m_Block.isTapTarget);
        // Connecting overrides whatever made the block a target in the rows above.
        m_Block.connecting = true;
        Assert.False(m_Block.isTapTarget);
    }

    /// <summary>
    /// A way of 9 is still a press, 10 is a drag and gives nothing, however long it is held. Half a
    /// second is a click; a whole one is a long click only on a selected block outside remote mode,
    /// and otherwise stays a click.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0, true, false, "click")]
    [InlineData(0.5f, 9, true, false, "click")]
    [InlineData(0.5f, 10, true, false, "")]
    [InlineData(1, 0, true, false, "long")]
    [InlineData(1, 10, true, false, "")]
    [InlineData(1, 0, false, false, "click")]
    [InlineData(1, 0, true, true, "click")]
    public void APressIsAClickALongOneOrADrag(float seconds, float way, bool selected, bool remote, string expected)
    {
        m_Block.SetFlags(true, true, false, true);
        m_Block.SetSelected(selected, selected, Color.White);
        m_Block.SetRemoteModeParameters(remote);
        PointerEventData finger = new() { PressPosition = new Vector2(50, 50), Position = new Vector2(50 + way, 50) };
        m_Block.OnPointerDown(finger);
        m_Block.OnDrag(finger);
        Frames((int)(seconds * 30));
        m_Block.OnPointerUp(finger);
        // The click is sent after long presses and drags too, and the block has to swallow it: a
        // second's hold must leave "long" alone, not "long click".
        m_Block.OnPointerClick(finger);
        Assert.Equal(expected, string.Join(' ', m_Clicks));
    }

    /// <summary>It would cost points.</summary>
    [Fact]
    public void WhoZoomsWithTwoFingersClosesNoBlock()
    {
        m_Block.SetFlags(true, true, false, true);
        m_Block.SetSelected(true, true, Color.White);
        m_Block.OnPointerDown(new PointerEventData());
        // The block itself was told of one pointer only; both fingers are down in the host's
        // input. Forty frames are 1.33 seconds, more than the one second that makes a long click
        // in the test above, so the second finger has to be what prevents it.
        Host.Input.Press(0, new Vector2(50, 50));
        Host.Input.Press(1, new Vector2(50, 300));
        Frames(40);
        Assert.Empty(m_Clicks);
    }

    /// <summary>A shop grows with the room around it; one that comes before its block would be without end.</summary>
    [Fact]
    public void ABlockThatIsNotBuiltHasNoRoom() => Assert.Equal(0, new CityBlock().GetMinDistanceWithFlag(Vector3.Zero));

    /// <summary>The block lies from -100 to 100 about the border at 0.</summary>
    [Fact]
    public void BordersOfTilesAreNoEdgesOfABlock()
    {
        // The point lies right on the border between the tiles, so the distance would be 0 if that
        // border counted as an edge.
        Assert.Equal(100, m_Block.GetMinDistanceWithFlag(Vector3.Zero), 0.1f);
        // From x = 90 the east edge at 100 is the nearest one, 10 away.
        Assert.Equal(10, m_Block.GetMinDistanceWithFlag(new Vector3(90, 0, 0)), 0.1f);
        for (int i = 0; i < 50; i++)
        {
            Vector3 place = m_Block.GetRandomPosition(new Vector3(20, 0, 30), 4);
            Assert.True(float.Abs(place.X) <= 100 && float.Abs(place.Z) <= 100, $"{place} lies outside");
        }

        // A start outside the block gives the block's own position instead of a random place.
        Assert.Equal(m_Block.position, m_Block.GetRandomPosition(new Vector3(300, 0, 0), 4));
    }

    /// <summary>A coast has more corners than a mesh can tell apart.</summary>
    [Fact]
    public void AGroundWithVeryManyCornersIsCut()
    {
        // Sixteen bits can number only 65,536 corners.
        const int corners = 70_000;
        TilePolygon polygon = new() { Min = new Point { X = -0.5f, Y = -0.5f }, Max = new Point { X = 0.5f, Y = 0.5f } };
        // Dividing by corners - 1 brings the last corner round to the first again, so the ring is
        // closed. Halving sine and cosine keeps it within the bounds of 0.5 given above.
        for (int i = 0; i < corners; i++)
        {
            (float sin, float cos) = float.SinCos(i * float.Tau / (corners - 1));
            polygon.Vertices.Add(new PointAndFlag { X = sin / 2, Y = cos / 2 });
        }

        polygon.Segments.Add(corners);
        // A fan around corner 0. The last triangle is 0, 69997, 69998, so corner 69999, which
        // repeats the first, is not used.
        polygon.Indices.Add(Enumerable.Range(1, corners - 3).SelectMany(static i => new[] { 0, i, i + 1 }));
        TileBlock coast = new() { BlockId = "2" };
        coast.Polygons.Add(polygon);
        CityBlockBuilder builder = Make(coast, new TileCoord(5, 0, 15), 0);
        Frames(2);
        Assert.Equal(3, builder.blockColliderList.Count);
        // Cut or not, the builder has to become ready, for callers such as OwnBlocks.Make step
        // until it is.
        Assert.True(builder.ready);
        Assert.Empty(Errors);
    }

    /// <summary>Lamps along such an edge would have no end, nor would props in such bounds.</summary>
    [Theory]
    [InlineData(1e30f, 0.1f)]
    [InlineData(float.NaN, 0.1f)]
    [InlineData(0.1f, 1e15f)]
    public void AGroundThatReachesOutOfTheWorldIsLeftOut(float far, float bounds)
    {
        // Two rows spoil the corners; the third has ordinary corners and spoils only the stated
        // bounds. Either is enough for the ground to be left out.
        TilePolygon polygon = new() { Min = new Point(), Max = new Point { X = bounds, Y = 0.4f } };
        foreach (float x in new[] { 0, far, far, 0 })
        {
            // Count is read before the corner is added, so y runs 0, 0.1, 0.2, 0.3 and stays
            // within the bound of 0.4. Only x is ever out of range.
            polygon.Vertices.Add(new PointAndFlag { X = x, Y = polygon.Vertices.Count * 0.1f });
        }

        polygon.Segments.Add(4);
        TileBlock damaged = new() { BlockId = "2" };
        damaged.Polygons.Add(polygon);
        CityBlockBuilder builder = Make(damaged, new TileCoord(5, 0, 15), 0);
        Frames(2);
        // Ground that is left out still ends in a ready builder with an empty list of corners, not
        // in one that is waited for without end.
        Assert.True(builder.ready);
        Assert.Empty(builder.meshVertices!);
        Assert.Empty(Errors);
    }

    /// <summary>Whoever lives on a block walks around its props, from the first moment on, however wide it is.</summary>
    [Theory]
    [InlineData(3.85f)]
    [InlineData(7.15f)]
    public void WaysLeadAroundWhatStandsThere(float radius)
    {
        m_Block.SetGroundAndPropParameters(1, 710000011, 0, false, false, true);
        Frames(5);
        // propPlaces are relative to their builder, and the two builders stand at -500 and 500, so
        // each place needs its builder's position added before it can be compared with the
        // walker's.
        Vector3[] props = [.. m_Block.builderDictionary.Values.SelectMany(static builder => builder.propPlaces.Select(place => place + builder.Transform.Position))];
        Assert.NotEmpty(props);
        Vector3 at = m_Block.GetFreePosition(radius);
        HashSet<Vector3> places = [];
        // The way has to clear each prop by the walker's radius and 4 more: 7.85 for a radius of
        // 3.85. The check below compares squares, hence room * room.
        float room = radius + 4;
        for (int i = 0; i < 200; i++)
        {
            // Each walk starts where the last one ended, so the whole stretch between is tested
            // against the props and not just its end.
            Vector3 next = m_Block.GetRandomPosition(at, radius);
            Assert.All(props, prop => Assert.True(CollisionUtilities.SqrDistancePointSegmentXZ(prop, at, next) > room * room));
            places.Add(at = next);
        }

        // A walker who stood still would pass all the checks above; more than 50 different places
        // out of 200 walks show that he moves.
        Assert.True(places.Count > 50, $"{places.Count} places");

        // None lies behind something, as the camera sees it.
        Vector3 camera = CameraController.instance!.viewpoint.Position with { Y = 0 };
        // From each place a line of 25 units runs over the ground towards the camera, and no prop
        // may come closer to it than 4, whose square is 16.
        Assert.All(places, place => Assert.All(props, prop =>
            Assert.True(CollisionUtilities.SqrDistancePointSegmentXZ(prop, place, place + (Vector3.Normalize(camera - place) * 25)) >= 16)));
    }

    /// <summary>Whoever comes to be seen stands on the player's side of the block, and not right before him.</summary>
    [Theory]
    [InlineData(200, 80, 96)]
    [InlineData(60, 36, 48)]
    [InlineData(10, -8, 8)]
    public void SomebodyNewStandsWhereThePlayerSeesHim(float viewer, float from, float to) =>
        Assert.InRange((m_Block.GetFreePosition(4, m_Block.position + new Vector3(viewer, 0, 0)) - m_Block.position).X, from, to);

    [Fact]
    public void PropsSpringUpAndFoldBeforeOthersCome()
    {
        // With the fifth argument set the props grow into place; further down the sixth is set
        // instead, and they stand at full size at once.
        m_Block.SetGroundAndPropParameters(1, 710000011, 0, false, true, false);
        Frames(1);
        CityBlockPropRenderer props = Props()[0];
        // The range up to 2 lets the height swing past 1 on its way; ten frames later it has to
        // rest there.
        Assert.InRange(props.Transform.LocalScale.Y, 0, 2);
        Frames(10);
        Assert.Equal(1, props.Transform.LocalScale.Y, 0.01f);

        m_Block.SetVisibleOfBattle(false);
        Assert.False(props.isVisible);
        // The props are exchanged while the block is hidden. The new ones must stay hidden too,
        // and be at full size when the block shows again.
        m_Block.SetGroundAndPropParameters(1, 710000012, 0, false, false, true);
        Frames(2);
        Assert.All(Props(), static one => Assert.False(one.isVisible));
        m_Block.SetVisibleOfBattle(true);
        Assert.All(Props(), static one => Assert.True(one.isVisible && one.Transform.LocalScale == Vector3.One));

        // Measured before the zoom level changes, as the check below compares the flat shape with
        // this one.
        float height = Height();
        // Assert.All serves as a plain loop here. The zoom level changes the shape of the props,
        // not whether they are visible.
        Assert.All(m_Block.builderDictionary.Values, static builder => builder.SetVisibleOfZoomLevel(false));
        Assert.True(Height() < height / 5, "from above they are prints on the ground");
        Assert.All(Props(), static one => Assert.True(one.isVisible));

        m_Block.SetGroundAndPropParameters(0, 0, 0, false, false, false);
        Frames(1);
        Assert.Empty(Props());
        Assert.Empty(Errors);

        // Looks up the renderer and its mesh anew on each call, so that the second call sees the
        // mesh that the zoom level brought.
        float Height() => Props()[0].GameObject.GetComponent<MeshRenderer>()!.Mesh!.GetVertices().Max(static corner => corner.Y);
    }

    /// <summary>Each side is 200 long, two of them lie in both tiles.</summary>
    [Fact]
    public void LampsStandOnTheStreetAndShineByNight()
    {
        List<Vector3> lamps = [];
        foreach (CityBlockBuilder builder in m_Block.builderDictionary.Values)
        {
            ReadOnlySpan<Vector4> rows = Lamps(builder, "Posts").Copies;
            // Three rows make up one lamp, and their last numbers are its x, y and z.
            for (int i = 0; i < rows.Length; i += 3)
            {
                lamps.Add(new Vector3(rows[i].W, rows[i + 1].W, rows[i + 2].W));
            }
        }

        // The four sides add up to 800, so 12 to 16 lamps stand some 50 to 67 units apart on
        // average.
        Assert.InRange(lamps.Count, 12, 16);
        // The larger of the two distances is 102 for a lamp that stands 2 outside the edge at 100.
        // A lamp along the border of the tiles would have a smaller one.
        Assert.All(lamps, static lamp => Assert.Equal(102, MathF.Max(MathF.Abs(lamp.X), MathF.Abs(lamp.Z)), 0.1f));
        // The list holds the lamps of both tiles, so two that crowd each other where the tiles
        // meet are found as well.
        Assert.All(lamps, lamp => Assert.True(lamps.TrueForAll(other => other == lamp || Vector3.Distance(other, lamp) > 20)));

        ShowAt("12:00");
        Assert.All(m_Block.builderDictionary.Values, static builder => Assert.False(Lamps(builder, "Lights").Enabled));
        ShowAt("23:00");
        Assert.All(m_Block.builderDictionary.Values, static builder => Assert.True(Lamps(builder, "Lights").Enabled));
        // It is still 23:00, so only the battle can have put the lights out.
        m_Block.SetVisibleOfBattle(false);
        Assert.All(m_Block.builderDictionary.Values, static builder => Assert.False(Lamps(builder, "Lights").Enabled));

        // The hour is in UTC and parsed without regard to the machine's culture. The block is
        // given its environment last, once clock and night are set.
        void ShowAt(string time)
        {
            DayAndNight.instance!.clock = new SetClock { Now = DateTimeOffset.Parse($"2026-04-01T{time}:00Z", CultureInfo.InvariantCulture) };
            DayAndNight.instance.SetNighttimeEnabled(true);
            m_Block.SetEnvironmentParameters(Color.White, null);
        }
    }

    /// <summary>
    /// Three requests in a row still leave four renderers. The list is fetched once, so the same
    /// four that were visible after one step are looked at again fifteen steps later.
    /// </summary>
    [Fact]
    public void AtMostFourFringesStandAtATime()
    {
        for (int i = 0; i < 3; i++)
        {
            m_Block.SetBoundaryParameters();
        }

        Step();
        List<AuroraRenderer> fringes = AuroraManager.instance!.GameObject.GetComponentsInChildren<AuroraRenderer>();
        Assert.Equal(4, fringes.Count);
        Assert.All(fringes, static fringe => Assert.True(fringe.IsVisible()));
        Step(15);
        Assert.All(fringes, static fringe => Assert.False(fringe.IsVisible()));
    }

    /// <summary>A piece of the block; the tile ends at 1 and -1.</summary>
    private void Add(TileCoord tile, float middle, float west, float east)
    {
        TilePolygon polygon = new() { Min = new Point { X = west, Y = -0.2f }, Max = new Point { X = east, Y = 0.2f } };
        // The ring is closed: its fifth corner repeats the first. FlagX marks a corner on the
        // tile's end, 1 in the west and 2 in the east, which tells the cut through the block from
        // its real edges.
        foreach ((float x, float y) in new[] { (west, -0.2f), (west, 0.2f), (east, 0.2f), (east, -0.2f), (west, -0.2f) })
        {
            polygon.Vertices.Add(new PointAndFlag { X = x, Y = y, FlagX = x == -1 ? 1 : x == 1 ? 2 : 0 });
        }

        polygon.Segments.Add(5);
        // Two triangles over the first four corners make the rectangle; the repeated fifth is not
        // needed.
        polygon.Indices.Add([0, 1, 2, 0, 2, 3]);
        TileBlock block = new() { BlockId = "1" };
        block.Polygons.Add(polygon);
        m_Block.AddBuilder(tile, Make(block, tile, middle));
    }

    private CityBlockBuilder Make(TileBlock block, TileCoord tile, float middle)
    {
        CityBlockBuilder builder = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Field/CityBlock")!).GetComponent<CityBlockBuilder>()!;
        builder.Transform.Position = new Vector3(middle, 0, 0);
        // The rectangle is 1000 wide and centred on the builder's position, which has to agree
        // with the middle that the caller gives.
        builder.Initialize(block, new Rect(middle - 500, -500, 1000, 1000), tile, null);
        return builder;
    }

    private void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            m_Block.UpdateRenderer(m_Frame);
            Step();
        }
    }

    private static MeshRenderer Lamps(CityBlockBuilder builder, string part) =>
        builder.GameObject.GetComponentInChildren<CityBlockLampRenderer>()!.Transform.Find(part)!.GameObject.GetComponent<MeshRenderer>()!;

    private List<CityBlockPropRenderer> Props()
    {
        List<CityBlockPropRenderer> found = [];
        foreach (CityBlockBuilder builder in m_Block.builderDictionary.Values)
        {
            builder.GameObject.GetComponentsInChildren(found);
        }

        return found;
    }
}
