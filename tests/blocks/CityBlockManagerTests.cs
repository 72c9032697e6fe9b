/*
 * Runs the city block manager against a server played by the test, and checks that blocks follow
 * its answers, refusals and delays. Load puts a tile of blocks in place and waits until their
 * states have come, so m_States must be filled before it. Walk and Tap then act for the player,
 * and Changes tells which requests that caused. AnswerForBlocks serves states from m_States to
 * reads, and answers changes with m_Refusal if it is set, or else with fixed results. The clock
 * stands at 1,000,000,000 seconds, and the times in the states are counted back from there.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Effects;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.Work;
using Engine;
using Fwk.Math;
using Xunit;
using Convert = App.Field.Convert;

namespace Tests;

/// <summary>City blocks follow what the server says of them, whatever happens while it answers.</summary>
public sealed class CityBlockManagerTests : MapTest
{
    /// <summary>The beginning of a state that tells what the block costs.</summary>
    private const string Offers = """{"remoteRequired":{"vmp":30,"walkStone":1},"resetRequired":{"vmp":20,"walkStone":1},""";

    /// <summary>
    /// The answer to a tap on a: the block is open with state 3, the section goes from 36 to 37
    /// percent, and 3 free and 2 paid stones make the 5 that the player has afterwards.
    /// </summary>
    private const string TapAnswer = """
        {"blockBonus":{"blockId":"section","blockName":"here","bonusVmp":1},"walkStone":{"freeWalkStone":"3","paidWalkStone":"2"},
        "blocks":[{"blockId":"a","stateNumber":3,"fixtureId":700000003,"tapReward":{"gold":5,"hp":3},"usedVmp":2,
        "blockPercents":[{"blockId":"section","blockLevel":2,"blockName":"x|here","beforePercent":36,"afterPercent":37}]}]}
        """;

    private static readonly TileCoord s_Here = FindTile();
    private static readonly TileCoord s_East = s_Here with { x = s_Here.x + 1 };

    /// <summary>What the server says of each block; of others that they are closed.</summary>
    private readonly Dictionary<string, string> m_States = [];
    /// <summary>
    /// The ids that Create gave for s_Here. Destroy needs the same list to take them away again.
    /// </summary>
    private List<string>? m_Ids;

    /// <summary>What it answers to a change instead of the block's state.</summary>
    private Answer? m_Refusal;

    /// <summary>While it is set no change is answered.</summary>
    private bool m_IsSlow;

    public CityBlockManagerTests()
    {
        MasterTables.Load(Host);
        Func<Asked, Answer?> others = MapServer.Respond;
        // Requests about blocks are answered here, and the others go on to the responder that was
        // set before.
        MapServer.Respond = asked => asked.Url.StartsWith("/blocks/", StringComparison.Ordinal) ? AnswerForBlocks(asked) : others(asked);
        // The clock takes milliseconds, while the times in the states are in seconds.
        TimeManager.instance!.SetUnixTimeMillisecond(1_000_000_000L * 1000);

        // The tests say which blocks the player's circle touches, not Home.
        HomeScreen.Hold();
    }

    private static CityBlockManager Manager => CityBlockManager.instance!;

    /// <summary>
    /// A visit lasts a day, 86400 seconds: 999913700 is 86300 seconds ago and still counts,
    /// 999913000 is 87000 seconds ago and does not. A harvest gathered 10 seconds ago is not ripe;
    /// without a time of gathering it is, and then the long tap is off.
    /// </summary>
    [Theory]
    [InlineData("""{"stateNumber":1}""", "Initialized")]
    [InlineData("""{"stateNumber":0}""", "Initialized")]
    [InlineData("""{"stateNumber":2,"lastVisitTime":999913700}""", "Initialized, Visited")]
    [InlineData("""{"stateNumber":2,"lastVisitTime":999913000}""", "Initialized")]
    [InlineData("""{"stateNumber":2}""", "Initialized")]
    [InlineData("""{"stateNumber":3,"fixtureId":700000003}""", "LongTapEnabled, Initialized, Visited, Fantasized")]
    [InlineData("""{"stateNumber":4,"fixtureId":700000003,"lastGatherTime":999999990}""", "LongTapEnabled, Initialized, Visited, Fantasized")]
    [InlineData("""{"stateNumber":4,"fixtureId":700000003}""", "Initialized, Visited, Fantasized, Harvest")]
    public void AStateOfTheServerBecomesTheBlocks(string state, string flags)
    {
        m_States["a"] = state;
        CityBlock block = Load("a");
        Assert.Equal(flags + ", MonsterEncounter", block.debugBlockFlagString);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WalkingVisitsABlockOnceHoweverManyTilesItLiesIn()
    {
        List<string>? east = null;
        CityBlock block = Load("a");
        Manager.Create(ref east, LandTile.Make(s_Town, 1, "a"), s_East);
        // The second piece must be built too, or the walk would touch just one tile.
        StepUntil(() => block.builderDictionary.Values.All(static builder => builder.ready));
        Rect tile = Map.CalculateTileRectAtGameSpace(s_Here);
        // A point on the edge that both tiles share, so the circle reaches the block's pieces on
        // either side.
        Vector3 border = new(tile.XMax, 0, tile.Center.Y);
        Walk(border, 30);
        StepUntil(() => block.visited);
        Walk(border, 10);
        // Forty frames or more in reach of two pieces make one request.
        Assert.Single(Changes("visit"));
        Assert.True(Manager.IsInCircle("a"));
        Step(2);
        // Being in the circle lasts only as long as it is checked anew; two frames without a check
        // end it.
        Assert.False(Manager.IsInCircle("a"));

        // Nobody can visit without the right to it.
        CityBlock other = Load("b");
        for (int i = 0; i < 5; i++)
        {
            Manager.CheckInAreaNoVisit(Middle(other), 20);
            Step();
        }

        // The circle is followed as before, but the number of visits sent has not grown.
        Assert.True(Manager.IsInCircle("b"));
        Assert.Single(Changes("visit"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void LightsRunFromAnOpenBlockToItsLinksAndEndWithIt()
    {
        Load(Link, "a");
        Step(3);
        // The line is there while the block is closed, but gives no light. It is the only one,
        // since the link to nowhere has no point to run to.
        Assert.False(IsLit(Assert.Single(Lines())));
        CityBlockManager.DestroyIfInstanceExists(ref m_Ids, s_Here);
        Step(2);
        Assert.Empty(Lines());

        // It comes back from the pool, open now.
        m_States["a"] = """{"stateNumber":3,"fixtureId":700000003}""";
        Load(Link, "a");
        StepUntil(() => IsLit(Assert.Single(Lines())));
        Camera.SetZoomLevelIndex(5);
        // Lines also finds inactive ones, so the hidden line can still be asked for here.
        StepUntil(() => !Lines()[0].GameObject.IsActive);
        Assert.Empty(Errors);

        // One link names its end's place and one does not. The point lies 0.003 degrees north of
        // the town, outside the blocks that are loaded.
        static void Link(Kxblock.TileData tile) => tile.Blocks[0].Links.AddRange(
        [
            new Kxblock.Link { BlockId = "nowhere" },
            new Kxblock.Link { BlockId = "far", RepresentativePoint = new Kxblock.Coord { Lat = s_Town.x + 0.003, Lng = s_Town.y } },
        ]);

        static List<PortLinkLine> Lines() => PortLinkLineManager.instance!.GameObject.GetComponentsInChildren<PortLinkLine>(true);

        // An enabled renderer is not enough: the mesh must also have some extent, as an empty one
        // would show nothing.
        static bool IsLit(PortLinkLine line) => line.GetComponent<MeshRenderer>() is { Enabled: true, Mesh.Bounds.Radius: > 1 };
    }

    [Fact]
    public void ARefusedVisitIsToldOnceAndTheBlockStaysUsable()
    {
        CityBlock block = Load("a", "b");
        m_Refusal = Tests.Answer.Error(400, 1004, "Too far.");
        // Halfway between the two middles, so that the circle touches both blocks at once.
        Vector3 between = Middle(block) with { X = (Middle(block).X + Middle(Find("b")).X) / 2 };
        Walk(between, 5);
        StepUntil(() => GameObject.Find("NetworkErrorWindow") is not null);
        Walk(between, 30);
        // Thirty more frames in the same place must not repeat the refused request.
        Assert.Single(Changes("visit"));
        // A refusal must not leave the blocks waiting, or they could not be tapped any more.
        Assert.True(block.isTapTarget && Find("b").isTapTarget);
    }

    [Fact]
    public void NothingIsVisitedWhileThePlayersPlaceIsUnknown()
    {
        CityBlock block = Load("a");
        Host.Devices.Walker.IsLost = true;
        Walk(Middle(block), 10);
        Assert.Empty(Changes("visit"));
        Host.Devices.Walker.IsLost = false;
        // The walk is part of the condition, because a visit needs a check in the same frames in
        // which the place becomes known again.
        StepUntil(() =>
        {
            Walk(Middle(block), 1);
            return block.visited;
        });
        Assert.Empty(Errors);
    }

    [Fact]
    public void ATapOpensBlocksAndItsResultsReachThePlayer()
    {
        CityBlock block = Load("a");
        Walk(Middle(block), 5);
        // The block starts closed and unvisited, so the visit has to be answered before the tap.
        StepUntil(() => block.visited);
        // Holds back the answer, so that the second tap falls while the first is still under way.
        m_IsSlow = true;
        Tap(block);
        Tap(block);
        Step(5);
        m_IsSlow = false;
        StepUntil(() => Manager.IsFantasized("a"));
        // Time for a second request to show itself, if the second tap had caused one.
        Step(30);
        Assert.Single(Changes("tap"));
        Assert.Equal(37, GameWork.instance!.GetBlockPaintPercent(2, "section"));
        Assert.Equal(5, GameWork.instance.walkStone);
        Assert.Equal("here", GameWork.instance.GetBlockBonusInformation().blockName);
        Assert.False(block.isTapTarget);
        Assert.Empty(Errors);
    }

    /// <summary>From afar a block would cost points.</summary>
    [Fact]
    public void OfTwoFingersThatZoomTheOneThatRestsOpensNothing()
    {
        string[] ids = [.. Enumerable.Range(0, 40).Select(static number => $"n{number}")];
        // All were visited one second ago, so a tap on any of them is allowed.
        Array.ForEach(ids, id => m_States[id] = """{"stateNumber":2,"lastVisitTime":999999999}""");
        Load(ids);
        int clicks = 0;
        CityBlockManager.AddListenerOfPointerClick((_, _, _) => clicks++);
        (Vector2 place, Vector2 other) = (Host.Screen.Size * new Vector2(0.8f, 0.46f), Host.Screen.Size * new Vector2(0.1f, 0.46f));
        // The count is not set back between the rounds: one finger raises it to 1, and with two it
        // must stay there.
        foreach (int fingers in new[] { 1, 2 })
        {
            Host.Input.Press(0, place);
            Step();
            if (fingers == 2)
            {
                Host.Input.Press(1, other);
                Step();
                // The second finger moves and lifts first. The resting one lifts last at the place
                // where it went down, which by itself would look like a tap.
                Host.Input.Move(1, other / 2);
                Step();
                Host.Input.Release(1, other / 2);
                Step();
            }

            Host.Input.Release(0, place);
            Step(2);
            Assert.Equal(1, clicks);
        }
    }

    [Theory]
    [InlineData(1004)]
    [InlineData(1022)]
    public void ARefusedTapLeavesTheBlockAsItWas(int code)
    {
        CityBlock block = Load("a");
        Walk(Middle(block), 5);
        StepUntil(() => block.visited);
        // Set after the visit, as it would refuse that too: it answers any change.
        m_Refusal = Tests.Answer.Error(400, code, "No.");
        Tap(block);
        // The block is marked in the same call that sends the tap, before another frame runs.
        Assert.True(block.connecting);
        StepUntil(() => !block.connecting);
        Assert.True(block is { isTapTarget: true, fantasized: false });
    }

    [Fact]
    public void ABlockMayBeGoneWhenItsAnswerComes()
    {
        CityBlock block = Load("a");
        Walk(Middle(block), 5);
        StepUntil(() => block.visited);
        m_IsSlow = true;
        Tap(block);
        Step(3);
        // Blocks leave the lattice first and are destroyed then, in the same order as in Load.
        CityBlockManager.RemoveLatticeIfInstanceExists(s_Here);
        CityBlockManager.DestroyIfInstanceExists(ref m_Ids, s_Here);
        Assert.Equal(0, Manager.workCount);
        // A tap on a block that is gone must be passed over; the single request counted at the end
        // shows that it sent nothing.
        Manager.Tap(["a"], default, s_Town, "a");
        m_IsSlow = false;
        // The block is gone, but what its answer says of the section still has to reach the
        // player's data.
        StepUntil(() => GameWork.instance!.GetBlockPaintPercent(2, "section") == 37);

        // It comes back as the server knows it, and its meshes were kept.
        m_States["a"] = """{"stateNumber":3,"fixtureId":700000003}""";
        Assert.True(Load("a").fantasized);
        Assert.Single(Changes("tap"));
        Assert.Empty(Errors);
    }

    /// <summary>Or a long walk would leave chests behind for good.</summary>
    [Fact]
    public void AChestComesAndGoesWithItsBlock()
    {
        CriterionBoxManager.instance!.AddSectionBlock("");
        m_States["a"] = """{"stateNumber":1,"criterionBox":{"id":603000001}}""";
        // The second round shows that a block which comes again gets its chest again.
        for (int i = 0; i < 2; i++)
        {
            Load("a");
            Assert.NotNull(TreasureBoxObjectManager.instance!.Get("a"));
            CityBlockManager.RemoveLatticeIfInstanceExists(s_Here);
            CityBlockManager.DestroyIfInstanceExists(ref m_Ids, s_Here);
            Assert.Null(TreasureBoxObjectManager.instance.Get("a"));
        }

        Assert.Empty(Errors);
    }

    /// <summary>The player may walk on while a screen hides what stands around him.</summary>
    [Fact]
    public void APieceThatWasHiddenServesAnotherBlock()
    {
        m_States["a"] = m_States["b"] = """{"stateNumber":3,"fixtureId":700000003}""";
        // The piece is hidden here and given up before RestoreVisible runs, so a piece used again
        // for b could carry the hidden state along.
        Manager.StoreInvisible(Middle(Load("a")), 20, "");
        CityBlockManager.DestroyIfInstanceExists(ref m_Ids, s_Here);
        Manager.RestoreVisible();
        CityBlock block = Load("b");
        StepUntil(() => block.builderDictionary[s_Here].GameObject.GetComponentInChildren<CityBlockPropRenderer>() is { isVisible: true });
    }

    /// <summary>Over tiles that are still in memory the map goes as fast as a finger.</summary>
    [Fact]
    public void APieceLooksLikeItsBlockThoughTheOthersAreGoneBeforeItIsBuilt()
    {
        m_States["a"] = """{"stateNumber":2,"lastVisitTime":999999999}""";
        CityBlock block = Load("a");
        List<string>? east = null;
        // The block now has a second piece, which is not built yet when the first one goes.
        Manager.Create(ref east, LandTile.Make(s_Town, 1, "a"), s_East);
        CityBlockManager.DestroyIfInstanceExists(ref m_Ids, s_Here);
        Manager.Create(ref m_Ids, LandTile.Make(s_Town, 1, "b"), s_Here);
        // The piece in the east tile is all that is left of a; b has taken the other tile.
        CityBlockBuilder piece = Assert.Single(block.builderDictionary.Values);
        StepUntil(() => piece.ready);
        Step();
        // The state came while the first piece stood, so the late piece has to take its outline
        // from the block and not from a new answer.
        Assert.True(piece.GameObject.GetComponentInChildren<CityBlockOutlineRenderer>()!.GetComponent<MeshRenderer>()!.Enabled);
    }

    /// <summary>Tiles come in any order.</summary>
    [Fact]
    public void AChestShowsThoughItsSectionComesAfterIt()
    {
        Func<Asked, Answer?> others = MapServer.Respond;
        MapServer.Respond = asked => asked.Url.EndsWith("/my/blockPercents", StringComparison.Ordinal)
            ? Tests.Answer.Data("""{"blockPercents":[{"blockId":"section","percent":4}]}""")
            : others(asked);
        m_States["a"] = """{"stateNumber":1,"criterionBox":{"id":603000001}}""";
        // The block names its section, which is not loaded yet, so its chest has to wait for it.
        Load(static tile => tile.Blocks[0].Lv2ParentBlockId = "section", "a");
        Step(3);
        List<string>? sections = null;
        // From zoom 15 to 13 are two levels, each halving the coordinates: x 10 becomes 10 / 4 =
        // 2.
        SectionBlockManager.instance!.Create(ref sections, LandTile.Make(s_Town, 4, "section"), new TileCoord(s_Here.x / 4, s_Here.y / 4, 13));
        StepUntil(() => TreasureBoxObjectManager.instance!.Get("a") is not null);
    }

    [Fact]
    public void WhereTheOriginGoesBlocksGoToo()
    {
        CityBlock block = Load("a");
        Vector3 before = Middle(block);
        MapLocationObserver.instance!.ResetGameCenter(new Vector2(300, -200));
        Vector3 after = Middle(block);
        // The second number of the origin is z, so a point moves by -300 in x and +200 in z.
        Assert.Equal(0, Vector3.Distance(before - new Vector3(300, 0, -200), after), 0.1f);
        // The check has to work in the new coordinates too, not just the drawing: the block is
        // found at its new place and lost 3000 units off.
        Walk(after, 3);
        Assert.True(Manager.IsInCircle("a"));
        Walk(after + new Vector3(3000, 0, 0), 3);
        Assert.False(Manager.IsInCircle("a"));
    }

    [Fact]
    public void TimeEndsVisitsAndRipensHarvests()
    {
        // Visited 85400 seconds ago, so it has 1000 seconds left of its day. The harvest was
        // gathered 1400 seconds ago and is not ripe yet.
        m_States["visited"] = """{"stateNumber":2,"lastVisitTime":999914600}""";
        m_States["growing"] = """{"stateNumber":4,"fixtureId":700000003,"lastGatherTime":999998600}""";
        m_States["opened"] = m_States["visited"];
        CityBlock visited = Load("visited", "growing", "opened");
        // This one began with the same visit, but a battle has opened it, so the end of the day
        // must not close it.
        CityBlockManager.SetStateChangeByBattleResult(new() { blockId = "opened", stateNumber = App.Network.Entity.BlockState.StateNumber.Vacant, fixtureId = 700000003 });
        Assert.True(visited.visited && !Find("growing").isHarvestable);
        // 1001 seconds later the visit is 86401 seconds old, one past the day, and the harvest
        // 2401.
        TimeManager.instance!.SetUnixTimeMillisecond(1_000_001_001L * 1000);
        Step(3);
        Assert.False(visited.visited);
        Assert.True(Find("growing").isHarvestable);
        Assert.True(Manager.IsFantasized("opened"));
    }

    [Fact]
    public void ABlockNextToAnOpenOneCanBeOpenedFromAfarForItsPrice()
    {
        m_States["far"] = """{"stateNumber":4,"fixtureId":700000003}""";
        CityBlock block = Load(tile => tile.Blocks[0].Neighbors.Add("far"), "a", "b");
        // No tile holds far; that it is open is known from the server alone, and may come later
        // than the state of a.
        StepUntil(() => block.remoteTapEnabled);
        Assert.False(Find("b").remoteTapEnabled);
        // Both prices come from Offers: 30 points to open from afar, one stone to reset.
        Assert.Equal((30, 1), (Manager.GetRemoteRequiredVmp("a"), Manager.GetResetRequiredWalkStone("a")));
        Manager.SetRemoteMode(true);
        Step();
        Assert.Contains("Selected", block.debugBlockFlagString);

        List<(string, bool)> refused = [];
        CityBlockManager.AddListenerOfFailureRemote((uniqId, walkStone) => refused.Add((uniqId, walkStone)));
        m_Refusal = Tests.Answer.Error(400, 1007);
        Manager.RemoteState("a", Middle(block), false);
        // Sent while the first is unanswered, so it is dropped: one refusal is told, and it is the
        // one for points. The last argument chooses payment by stone.
        Manager.RemoteState("a", Middle(block), true);
        StepUntil(() => refused.Count > 0);
        Assert.Equal([("a", false)], refused);

        m_Refusal = null;
        Manager.RemoteState("a", Middle(block), true);
        StepUntil(() => block.fantasized);
        // Three calls made two requests, the refused one for points and the accepted one for a
        // stone.
        Assert.Equal(["\"vmp\"", "\"walk_stone\""], Changes("remote").Select(asked => asked.Body.Contains("walk_stone") ? "\"walk_stone\"" : "\"vmp\""));
        Manager.ResetState("a", false);
        // Once closed, it can be opened from afar again, since its neighbour is still open.
        StepUntil(() => !block.fantasized && block.remoteTapEnabled);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("remote", 1007)]
    [InlineData("remote", 1008)]
    [InlineData("reset", 1007)]
    [InlineData("reset", 1008)]
    public void WhoCannotPayKeepsTheBlockAsItWas(string change, int code)
    {
        CityBlock block = Load("a");
        string flags = block.debugBlockFlagString;
        m_Refusal = Tests.Answer.Error(400, code);
        List<(string, bool)> refused = [];
        // The prefix tells which of the two listeners was called, so a refusal sent to the wrong
        // one fails the test.
        CityBlockManager.AddListenerOfFailureRemote((uniqId, walkStone) => refused.Add(("remote " + uniqId, walkStone)));
        CityBlockManager.AddListenerOfFailureReset((uniqId, walkStone) => refused.Add(("reset " + uniqId, walkStone)));
        if (change == "reset")
        {
            // Code 1008 goes with payment by stone and 1007 with payment by points; the listener
            // must be told the same.
            Manager.ResetState("a", code == 1008);
        }
        else
        {
            Manager.RemoteState("a", code == 1008);
        }

        StepUntil(() => refused.Count > 0);
        Assert.Equal([(change + " a", code == 1008)], refused);
        Assert.Equal(flags, block.debugBlockFlagString);
        Assert.Empty(Errors);
    }

    /// <summary>The tiles' form lets a server leave them out.</summary>
    [Fact]
    public void ABlockWithoutBoundsIsVisitedToo()
    {
        // Takes the bounds from every polygon before the manager sees the tile, so the builder has
        // to find the block's extent without them.
        CityBlock block = Load(
            static tile =>
            {
                foreach (Kxblock.TilePolygon polygon in tile.Blocks.SelectMany(static land => land.Polygons))
                {
                    (polygon.Min, polygon.Max) = (null, null);
                }
            },
            "a");
        Walk(Middle(block), 30);
        StepUntil(() => block.visited);
        Assert.Empty(Errors);
    }

    [Fact]
    public void DevelopersAreToldOfBlocks()
    {
        CityBlock block = Load("a", "b");
        Assert.Equal(["a\nb\n"], Manager.GetIdsStrings());
        // An unknown id gives an empty text, not an error.
        Assert.Equal((block.debugBlockFlagString, ""), (Manager.GetBlockFlagString("a"), Manager.GetBlockFlagString("c")));

        Manager.SetBlockDateTimeNow("a");
        Assert.InRange(Manager.GetBlockDateTime("a")!.Value, DateTime.Now.AddMinutes(-1), DateTime.Now);
        Assert.Null(Manager.GetBlockDateTime("b"));

        // A log takes only so much at once.
        List<string>? east = null;
        Manager.Create(ref east, LandTile.Make(s_Town, 1, new string('x', 8000), new string('y', 7995), new string('z', 8)), s_East);
        // Each id takes a line break with it: a and b make 4, x 8001 and y 7996, together 16001.
        // The 9 of z would make 16010, so it begins a new text, and no id is cut in two.
        Assert.Equal([8000 + 7995 + 6, 9], Manager.GetIdsStrings().ConvertAll(static text => text.Length));
    }

    private static TileCoord FindTile()
    {
        Vector2d pixel = Convert.Location2PixelCoord(s_Town, 15);
        return new((int)(pixel.x / 256), (int)(pixel.y / 256), 15);
    }

    /// <summary>None before it is built.</summary>
    private static CityBlock? FindOrNone(string id) =>
        Manager.GetLatticeCheckList(new Rect(-1e5f, -1e5f, 2e5f, 2e5f)).SelectMany(static cell => cell.blockList).FirstOrDefault(block => block.uniqId == id);

    /// <summary>
    /// For blocks that are already built; before that there is nothing to find and the caller would
    /// get null.
    /// </summary>
    private static CityBlock Find(string id) => FindOrNone(id)!;

    /// <summary>A point well inside a block.</summary>
    private static Vector3 Middle(CityBlock block)
    {
        // The bounds are relative to the builder, so its position is added. Of a block in several
        // tiles, the first piece counts.
        CityBlockBuilder builder = block.builderDictionary.Values.First();
        return builder.Transform.Position + new Vector3(builder.aabb.Center.X + 5, 0, builder.aabb.Center.Y);
    }

    /// <summary>Loads blocks side by side in a tile, and waits until the server has told of them.</summary>
    /// <returns>The first.</returns>
    private CityBlock Load(params string[] ids) => Load(static _ => { }, ids);

    private CityBlock Load(Action<Kxblock.TileData> prepare, params string[] ids)
    {
        // What the last call loaded into this tile goes first, so a test can load again to see a
        // block return from the pool.
        CityBlockManager.RemoveLatticeIfInstanceExists(s_Here);
        CityBlockManager.DestroyIfInstanceExists(ref m_Ids, s_Here);
        Kxblock.TileData tile = LandTile.Make(s_Town, 1, ids);
        prepare(tile);
        Manager.Create(ref m_Ids, tile, s_Here);
        // A block has to be found in the lattice first and then have its state from the server;
        // until both are so, tests would act on a half-made block.
        StepUntil(() => ids.All(static id => FindOrNone(id) is { initialized: true }));
        return Find(ids[0]);
    }

    private void Walk(Vector3 position, int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            // Checked in every frame, because the circle is forgotten in frames without a check.
            Manager.CheckInArea(position, 20);
            Step();
        }
    }

    private static void Tap(CityBlock block)
    {
        HashSet<string> ids = [];
        // Finds the blocks within 5 units of the middle, as a finger would, so the ids sent come
        // from the manager and not from the test.
        Manager.GetBlockIdListOfTap(ids, Middle(block), 5);
        Manager.Tap(ids, Middle(block), s_Town, block.uniqId);
    }

    /// <summary>
    /// Counts requests as they were sent, so refused ones are included.
    /// </summary>
    private Asked[] Changes(string change) => [.. MapServer.Requests.Where(asked => asked.Url.Contains($"/states/{change}", StringComparison.Ordinal))];

    private Answer AnswerForBlocks(Asked asked)
    {
        // Holds changes back while reads go on being answered. It must not run on the test's own
        // thread, which keeps stepping meanwhile and ends the wait.
        while (m_IsSlow && asked.Method == "PUT")
        {
            System.Threading.Thread.Sleep(1);
        }

        if (asked.Method == "GET")
        {
            // The first piece is the address before the ids and is skipped:
            // "blockIds[]=a&blockIds[]=b" after it gives a and b.
            IEnumerable<string> ids = Uri.UnescapeDataString(asked.Url).Split("blockIds[]=").Skip(1).Select(static id => id.TrimEnd('&'));
            // The state loses its opening brace to continue the object that Offers began. Tell
            // then does the same with the whole and puts the id in front. A block without an entry
            // is closed, with state 1.
            return Tests.Answer.Data("{\"values\":[" + string.Join(',', ids.Select(id => Tell(id, Offers + m_States.GetValueOrDefault(id, """{"stateNumber":1}""")[1..]))) + "]}");
        }

        // A refusal goes before any result. Otherwise the last part of the address chooses the
        // answer, and whatever is not a visit, reset or remote opening counts as a tap.
        return m_Refusal ?? Tests.Answer.Data(asked.Url.Split('/')[^1].TrimEnd('?') switch
        {
            "visit" => Tell(ReadId(asked), """{"stateNumber":2,"lastVisitTime":999999999}"""),
            "reset" => Tell(ReadId(asked), """{"stateNumber":1}"""),
            "remote" => Tell(ReadId(asked), """{"stateNumber":3,"fixtureId":700000003}"""),
            _ => TapAnswer,
        });
    }

    private static string ReadId(Asked asked) => System.Text.Json.JsonDocument.Parse(asked.Body).RootElement.GetProperty("blockId").GetString()!;

    /// <summary>
    /// The state must begin with a brace and hold at least one value: {"stateNumber":1} for a
    /// becomes {"blockId":"a","stateNumber":1}.
    /// </summary>
    private static string Tell(string id, string state) => $$"""{"blockId":"{{id}}",{{state[1..]}}""";
}
