/*
 * Drives encounters, the choice of who is shown, and monsters' walks on a running map with five
 * blocks, of which only "open" is open. The constructor puts its own block states before the
 * server's other answers, creates the blocks, fixes the clock and switches off the encounter and
 * search managers, so tests call those by hand. Meet sends an encounter through OnEncount, while
 * Add bypasses it and enters a monster directly. GameWork holds who exists, MonsterEncounter where
 * they stand, and MonsterObjectManager who is shown; Show forces a search and reads the last of
 * these.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.Network.Entity.Encount;
using App.Network.Entity.RankBossMonster;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Who is met on which block, and who of them shows himself.</summary>
public sealed class MonsterEncounterTests : MapTest
{
    /// <summary>
    /// "open" must stay first: the test of four guardians takes all blocks after it as the closed
    /// ones.
    /// </summary>
    private static readonly string[] s_Blocks = ["open", "a", "b", "c", "d"];
    private readonly int m_Kind;
    private readonly Database m_Data;
    private List<string>? m_Ids;

    public MonsterEncounterTests()
    {
        m_Data = MasterTables.Load(Host);
        // Whichever kind the data lists first will do, because the tests read its range and speed
        // from the same data instead of fixing numbers.
        m_Kind = m_Data.monsterDataDictionary!.Values.First(static monster => monster.category == 0).id;
        // Kept so that every request other than one for blocks still gets the answer it had
        // before.
        Func<Asked, Answer?> others = MapServer.Respond;
        // The inner choice is spliced into the JSON as text: "open" gets stateNumber 3 and a
        // fixtureId behind it, each other block just stateNumber 1.
        string states = string.Join(',', s_Blocks.Select(static id => $$"""{"blockId":"{{id}}","stateNumber":{{(id == "open" ? "3,\"fixtureId\":700000003" : "1")}}}"""));
        MapServer.Respond = asked => asked.Url.StartsWith("/blocks/", StringComparison.Ordinal) ? Tests.Answer.Data("{\"values\":[" + states + "]}") : others(asked);
        // The tile is worked out at level 15, and the same level must go into the TileCoord below,
        // or the blocks would be created on another tile.
        Fwk.Math.Point tile = App.Field.Convert.PixelCoord2TileCoord(App.Field.Convert.Location2PixelCoord(s_Town, 15));
        Blocks.Create(ref m_Ids, LandTile.Make(s_Town, 1, s_Blocks), new TileCoord(tile.x, tile.y, 15));
        // The states come with a server answer, so no test may begin before "open" has taken its
        // state.
        StepUntil(() => Blocks.IsFantasized("open"));
        // The clock counts milliseconds. The L matters, as the product doesn't fit into an int.
        // The test of the time after a fight adds its seconds to this same base.
        TimeManager.instance!.SetUnixTimeMillisecond(1_000_000_000L * 1000);
        Encounter.SetEnabled(false);
        MonsterSearch.instance!.SetEnabled(false);
    }

    private static CityBlockManager Blocks => CityBlockManager.instance!;

    private static MonsterEncounter Encounter => MonsterEncounter.instance!;

    private static GameWork Game => GameWork.instance!;

    /// <summary>
    /// The rules by case: an ordinary monster needs an open block, a guardian needs a closed one
    /// and a tap, a boss comes to a closed block without a tap, and Blank or an unknown block
    /// brings nobody.
    /// </summary>
    [Theory]
    [InlineData("open", EncountsType.Monster, false, true)]
    [InlineData("a", EncountsType.Monster, false, false)]
    [InlineData("a", EncountsType.Guardian, true, true)]
    [InlineData("a", EncountsType.Guardian, false, false)]
    [InlineData("open", EncountsType.Guardian, true, false)]
    [InlineData("a", EncountsType.Boss, false, true)]
    [InlineData("open", EncountsType.Blank, true, false)]
    [InlineData("unknown", EncountsType.Boss, true, false)]
    public void GuardiansRiseAtATapOthersWalkOnOpenBlocks(string block, EncountsType type, bool tap, bool isThere)
    {
        Meet(block, "m", type, tap);
        Assert.Equal(isThere, Game.GetMonsterWork("m") is not null);
        // A block without a monster answers with an empty string, not null, and so does a block
        // that doesn't exist.
        Assert.Equal(isThere ? "m" : "", Blocks.GetMonsterUniqId(block));
        Assert.Equal(isThere && type == EncountsType.Guardian, Blocks.HaveMonsterGuardian(block));
    }

    [Fact]
    public void ABlockForgetsWhoHasLeftIt()
    {
        Meet("open", "old");
        // A guardian can't stand on an open block, so nobody is added, yet the encounter still
        // drives out "old".
        Meet("open", "refused", EncountsType.Guardian, true);
        Assert.Equal("", Blocks.GetMonsterUniqId("open"));
        Meet("open", "new");
        // Blank carries neither ticket nor monster. It only clears the block, and "new" must go
        // from both the works and the positions.
        Encounter.OnEncount(new Encount { blockId = "open", type = EncountsType.Blank }, false);
        Assert.Empty(Game.monsterWorkDictionary);
        Assert.Empty(Encounter.monsterDictionary);
    }

    [Fact]
    public void OfFourGuardiansTheFirstLeaves()
    {
        // The closed blocks get their guardians in the order a, b, c, d. Three may stay, so the
        // arrival of d pushes out a, the oldest.
        foreach (string block in s_Blocks[1..])
        {
            Meet(block, "of " + block, EncountsType.Guardian, true);
        }

        // The list runs from the newest to the oldest.
        Assert.Equal(["of d", "of c", "of b"], Encounter.guardianMonsterList);
        Assert.False(Blocks.HaveMonsterGuardian("a"));
        Assert.Equal(3, Game.monsterWorkDictionary.Count);
        // Meeting a guardian again moves it to the front and doesn't count as a fourth, so nobody
        // is pushed out.
        Meet("b", "of b", EncountsType.Guardian, true);
        Assert.Equal(["of b", "of d", "of c"], Encounter.guardianMonsterList);
    }

    /// <summary>The player stands beside it: it shines as any other block that he can open.</summary>
    [Fact]
    public void ABlockWhoseGuardianHasLeftShinesAsBefore()
    {
        // The rectangle reaches 5000 units to each side of the origin, wide enough to find block
        // "a" without knowing its cell.
        CityBlock block = Blocks.GetLatticeCheckList(new Rect(-5000, -5000, 10000, 10000)).SelectMany(static cell => cell.blockList).First(static block => block.uniqId == "a");
        StayBeside();
        // Taken only after the player has stood there, since the colour to return to is that of a
        // block within reach, not that of a distant one.
        Color before = block.selectedColor;
        Meet("a", "g", EncountsType.Guardian, true);
        StayBeside();
        Assert.NotEqual(before, block.selectedColor);
        Encounter.OnEncount(new Encount { blockId = "a", type = EncountsType.Blank }, false);
        StayBeside();
        Assert.Equal(before, block.selectedColor);

        void StayBeside()
        {
            // The check is repeated before each frame, with the corner worked out anew from the
            // first mesh vertex and the builder's present position.
            for (int i = 0; i < 3; i++)
            {
                Vector3 corner = block.builderDictionary.Values.First() is var builder ? builder.meshVertices![0] + builder.Transform.Position : default;
                Blocks.CheckInAreaNoVisit(corner, 5);
                Step();
            }
        }
    }

    /// <summary>
    /// The pause is 600 seconds, and its last second still counts: 599 refuses, 600 admits. 3900
    /// seconds are 1 hour and 5 minutes, which would fail if only the minutes part, 5, were
    /// compared.
    /// </summary>
    [Theory]
    [InlineData(599, false)]
    [InlineData(600, true)]
    [InlineData(3900, true)]
    public void NobodyComesSoonAfterAFight(int seconds, bool isThere)
    {
        // The fight is noted at the base time, so the clock must be moved on after this call and
        // not before.
        Blocks.SetBattleDateTime("open");
        TimeManager.instance!.SetUnixTimeMillisecond((1_000_000_000L + seconds) * 1000);
        Meet("open", "m");
        Assert.Equal(isThere, Game.GetMonsterWork("m") is not null);
    }

    [Fact]
    public void AllKindsFollowTheOrigin()
    {
        Meet("open", "m");
        Meet("a", "g", EncountsType.Guardian, true);
        (Vector2 monster, Vector2 guardian) = (Encounter.monsterDictionary["m"].positionXZ, Encounter.guardianMonsterDictionary["g"].positionXZ);
        MapLocationObserver.instance!.ResetGameCenter(new Vector2(100, 50));
        Step();
        // Moving the origin by (100, 50) lowers every coordinate by as much: what stood at (130,
        // 70) is then at (30, 20). The tolerance allows for float rounding.
        Assert.Equal(0, Vector2.Distance(monster - new Vector2(100, 50), Encounter.monsterDictionary["m"].positionXZ), 0.1f);
        Assert.Equal(0, Vector2.Distance(guardian - new Vector2(100, 50), Encounter.guardianMonsterDictionary["g"].positionXZ), 0.1f);
    }

    [Fact]
    public void TheFiveNearestShowAndNotBesideThoseTheyCantStand()
    {
        // One kind whose display set isn't empty, and the first kind in that set. The array is
        // empty if the data has no such kind, and the part that needs it is then skipped.
        int[] pair = m_Data.monsterDataDictionary!.Keys.Where(id => m_Data.GetMonsterDisplaySet(id) is { Count: > 0 }).Take(1)
            .SelectMany(id => (int[])[id, m_Data.GetMonsterDisplaySet(id)!.First()]).ToArray();
        // The ids 0 to 6 stand 10 to 70 units away, so their order by name is also that by
        // distance.
        for (int i = 0; i < 7; i++)
        {
            Add(i.ToString(System.Globalization.CultureInfo.InvariantCulture), m_Kind, 10 * (i + 1));
        }

        Assert.Equal(["0", "1", "2", "3", "4"], Show());
        Encounter.monsterDictionary.Remove("0");
        // With "0" gone, "5" at 60 units moves up into the fifth place.
        Assert.Equal(["1", "2", "3", "4", "5"], Show());
        if (pair.Length == 2)
        {
            Add("first", pair[0], 1);
            Add("second", pair[1], 2);
            // The five nearest are now first, second, 1, 2 and 3. "second" may not show beside
            // "first", and its place isn't passed on to "4", so only four remain.
            Assert.Equal(["1", "2", "3", "first"], Show());
        }

        // Everyone here was added as an ordinary monster, so a search for guardians finds nobody.
        MonsterSearch.instance!.filter = MonsterSearch.Filter.Guardian;
        Assert.Empty(Show());
    }

    [Fact]
    public void ARankBossStandsAtHisPlaceOnceHeHasAppeared()
    {
        PlayerRank rank = m_Data.playerRankDictionary!.Values.First(static row => row.popBoss != 0);
        RankBossMonsterEncounter bosses = RankBossMonsterEncounter.instance!;
        Assert.True(bosses.AddRankBossMonsterSortWork(new RankBossMonsterResult { id = "boss", monsterId = rank.popBoss }, true));
        RankBossMonsterSortWork boss = bosses.rankBossMonsterSortWork!;
        // Moves the origin to the boss, which both proves that he follows it and brings him near
        // enough to be shown.
        MapLocationObserver.instance!.ResetGameCenter(boss.positionXZ);
        Assert.Equal(0, boss.positionXZ.Length(), 1f);
        // While appearance is set he is kept out of the search. The flag has to be cleared before
        // he shows.
        Assert.Empty(Show());
        boss.appearance = false;
        Assert.Equal(["boss"], Show());
        // The general removal by id must also clear the boss's own entry, which
        // RankBossMonsterEncounter keeps apart from the other monsters.
        Encounter.RemoveMonsterWorkByMonsterUniqId("boss", false, false);
        Assert.Null(bosses.rankBossMonsterSortWork);
        Assert.Empty(Show());

        // One who was beaten under another name is gone as soon as the server names nobody.
        RankBossMonsterResult told = new() { id = "boss", monsterId = rank.popBoss };
        // Reflect returns whether there is a boss after the server's list is taken over. With
        // false as its second argument he shows at once, without the wait for his appearance.
        Assert.True(bosses.Reflect([told], false));
        Assert.Equal(["boss"], Show());
        Assert.False(bosses.Reflect([], false));
        Assert.Null(Game.GetMonsterWork("boss"));
        Assert.Empty(Show());
    }

    /// <summary>Of two in one place one shows. When the other leaves while both are hidden from another screen, it comes out again.</summary>
    [Fact]
    public void OneThatStoodBehindAnotherShowsWhenThatHasGone()
    {
        MonsterObjectManager monsters = MonsterObjectManager.instance!;
        foreach (string id in new[] { "a", "b" })
        {
            Game.AddMonsterWork(id, m_Kind, MonsterSearchCategory.None);
            monsters.Activate(id, Vector3.Zero);
            monsters.SetBattleMode(id, true);
        }

        // The view and its animator are looked up below, so both objects must have finished
        // loading.
        StepUntil(() => monsters.Get("a")!.isReady && monsters.Get("b")!.isReady);
        Step(5);
        Assert.False(IsShown("a"));
        Assert.True(IsShown("b"));
        monsters.SetInvisible("a");
        Step(2);
        // "b" leaves while "a" is hidden. "a" must then be judged anew when it becomes visible, or
        // it would stay hidden behind one that is gone.
        monsters.Release("b");
        monsters.SetVisible("a");
        Step(5);
        Assert.True(IsShown("a"));

        // The search includes inactive objects, because the animator of a hidden monster couldn't
        // be found otherwise.
        bool IsShown(string id) => monsters.Get(id)!.GetViewTransform()!.GameObject.GetComponentInChildren<Animator>(true)!.GameObject.IsActive;
    }

    /// <summary>Five minutes: it walks and rests, and never strays farther than its kind does.</summary>
    [Fact]
    public void AMonsterWandersAroundItsPlace()
    {
        Game.AddMonsterWork("m", m_Kind, MonsterSearchCategory.None);
        MonsterObjectManager.instance!.Activate("m", Vector3.Zero);
        MonsterObjectController monster = MonsterObjectManager.instance.Get("m")!;
        int moving = 0;
        float farthest = 0;
        HashSet<Vector3> places = [];
        // 9000 frames at 30 a second are 300 seconds.
        for (int i = 0; i < 9000; i++)
        {
            Step();
            moving += monster.isMoving ? 1 : 0;
            farthest = float.Max(farthest, monster.position.Length());
            if (!monster.isMoving)
            {
                // A resting monster stands still, so the set gains one place for each new spot
                // where it rests, however many frames it stays.
                places.Add(monster.position);
            }
        }

        // Between a fifth and nine tenths of the 9000 frames are spent walking, which rules out
        // both one that stands and one that never rests.
        Assert.InRange(moving, 1800, 8100);
        Assert.InRange(places.Count, 5, 60);
        // It was activated at zero, so its distance from there can be compared with the range of
        // its kind. The lower bound shows that it really sets out.
        Assert.InRange(farthest, 5, m_Data.GetMonsterData(m_Kind)!.moveRange);
        Assert.Empty(Errors);
    }

    /// <summary>The origin moves to and fro in every frame, also in that between its choice of a way and the first step.</summary>
    [Fact]
    public void AMonsterGoesNoFartherWhenTheOriginMoves()
    {
        Game.AddMonsterWork("m", m_Kind, MonsterSearchCategory.None);
        MonsterObjectManager.instance!.Activate("m", Vector3.Zero);
        MonsterObjectController monster = MonsterObjectManager.instance.Get("m")!;
        MonsterData data = m_Data.GetMonsterData(m_Kind)!;
        // The longest way leads across the whole circle, twice the range. With a range of 20 and a
        // speed of 2 that is 40 / 2 * 30 = 600 frames.
        int longest = (int)(2 * data.moveRange / data.moveSpeed * 30);
        int moving = 0;
        for (int i = 0; i < 300 + longest; i++)
        {
            // Each shift is relative to the present origin, so two frames cancel out. A target
            // kept in old coordinates would lie 1000 units off and make the walk far too long.
            MapLocationObserver.instance!.ResetGameCenter(new Vector2(i % 2 == 0 ? 1000 : -1000, 0));
            Step();
            // Counts frames of one unbroken walk and starts again at each rest.
            moving = monster.isMoving ? moving + 1 : 0;
            Assert.InRange(moving, 0, longest);
        }
    }

    /// <summary>
    /// The id travels as the encounter's ticket, and it is the name under which the monster is
    /// found afterwards.
    /// </summary>
    private void Meet(string block, string id, EncountsType type = EncountsType.Monster, bool tap = false) =>
        Encounter.OnEncount(new Encount { blockId = block, type = type, ticket = id, obj = new EncountMonsterObject { monsterId = m_Kind } }, tap);

    /// <summary>
    /// Needs both entries: the work in GameWork and the position in MonsterEncounter. The distance
    /// is measured along X from the camera's root.
    /// </summary>
    private static void Add(string id, int kind, float distance)
    {
        Vector3 root = Camera.root.Position;
        Game.AddMonsterWork(id, kind, MonsterSearchCategory.None);
        Encounter.monsterDictionary.Add(id, new MonsterSortWork(id, kind, "", new Vector2(root.X + distance, root.Z)));
    }

    private static string[] Show()
    {
        // The search manager is switched off, so nothing would be chosen without this call.
        MonsterSearch.instance!.CheckForcibly();
        // Sorted by ordinal value, as a dictionary promises no order. Digits come before letters,
        // so "first" stands last.
        return [.. MonsterObjectManager.instance!.activeUniqIdBlockDictionary.Keys.Order(StringComparer.Ordinal)];
    }
}
