/*
 * Fills a street with monsters, chests and places, draws it at different hours and heights, and
 * checks the state that remains. The constructor points the network at a local server and opens
 * the home screen, then cuts the connection so that no answer disturbs the scene. One test sets
 * everything out in rows with Populate, one plays the appearance of a rank boss to its end, and
 * one lets monsters live on opened blocks for five minutes. The clock of the day is set by hand,
 * so the light doesn't depend on when the tests run.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Net.Http;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Icons;
using App.Field.Maps;
using App.Field.Objects;
using App.Field.Timeline;
using App.General;
using App.Network;
using App.Network.Entity.BlockState;
using App.Network.Entity.Encount;
using App.Network.Entity.RankBossMonster;
using App.UI;
using App.Work;
using Engine;
using Engine.Native;
using Fwk.Network;
using Server;
using Tests.Servers;
using Xunit;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

/// <summary>All that may live on a street at once, near and from above, by day and by night.</summary>
public sealed class LivingStreetTests : WindowTest, IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the server has its address by the
    /// time the network is told of it.
    /// </summary>
    private readonly LocalServer m_Server = LocalServer.Start(new LocalServerOptions());
    private readonly Database m_Data;

    public LivingStreetTests()
    {
        NetworkConfig.Server = m_Server.Address;
        HomeScreen.Open(Host);
        m_Data = MasterTables.Load(Host);

        // Nobody is logged in: what the map asks for is refused.
        ConnectionManager.instance!.active = false;
        ConnectionManager.instance.Abort();
        NetworkWindow.Destroy();
        Dialogs.CloseAll();
    }

    /// <summary>
    /// Naming IDisposable again on this class makes a call through the interface end here; the base
    /// class must therefore be called by hand, after the server has stopped.
    /// </summary>
    void IDisposable.Dispose()
    {
        m_Server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void AStreetComesAlive()
    {
        MonsterSearch.instance!.SetEnabled(false);
        Populate(m_Data, CameraController.instance!.root.Position);
        Step(60);
        foreach (int hour in new[] { 12, 23 })
        {
            DayAndNight.instance!.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, hour, 0, 0, TimeSpan.Zero) };
            Step(20);
            Draw($"street-{hour}");
        }

        // Four steps below the nearest view the player has to be shown by his icon.
        CameraController.instance.SetZoomLevelIndex(CameraController.instance.maxZoomLevelIndex - 4);
        Step(20);
        Draw("street-above");
        Assert.True(CharacterIconManager.instance!.Get(CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Keys.Single())!.isVisible);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARankBossAppearsAndAllIsAsBefore()
    {
        PlayerRank rank = m_Data.playerRankDictionary!.Values.Last(static row => row.popBoss != 0);
        RankBossMonsterEncounter.instance!.AddRankBossMonsterSortWork(new RankBossMonsterResult { id = "boss", monsterId = rank.popBoss }, true);
        DayAndNight.instance!.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, 12, 0, 0, TimeSpan.Zero) };
        bool isOver = false;
        RankBossAppearance.Show(CameraController.instance!.root.Position, () => isOver = true);
        // At most 700 steps of a tenth of a second, or 70 seconds; the loop ends early once the
        // callback has come.
        for (int i = 0; i < 700 && !isOver; i++)
        {
            Host.Step(0.1f);
            // A picture after every 25 steps: i = 24 gives boss-0, i = 49 gives boss-1.
            if (i % 25 == 24)
            {
                Draw($"boss-{i / 25}");
            }
        }

        Assert.True(isOver);
        Assert.False(MainCamera.instance!.IsMode(MainCamera.Mode.RankBossAppearance));
        // The search must have its full filter again, and the work must no longer ask for an
        // appearance.
        Assert.Equal(MonsterSearch.Filter.All, MonsterSearch.instance!.filter);
        Assert.False(RankBossMonsterEncounter.instance.rankBossMonsterSortWork!.appearance);
        MonsterObjectController boss = MonsterObjectManager.instance!.Get("boss")!;
        Assert.True(boss.Enabled);
        // His forward direction and the way from him to the viewpoint must point to the same side,
        // so the product is positive.
        Assert.True(Vector3.Dot(Vector3.Transform(Vector3.UnitZ, boss.Transform.Rotation), CameraController.instance.viewpoint.Position - boss.position) > 0, "He shows his back.");
        Assert.Empty(Errors);
    }

    /// <summary>Monsters walk and rest on the open blocks of a street: a picture a minute, by day and by night.</summary>
    [Fact]
    public void AStreetLivesForFiveMinutes()
    {
        PlayUnseen(OpenTown);
        List<Picture> days = [];
        List<Picture> nights = [];
        for (int minute = 1; minute <= 5; minute++)
        {
            (IPainter? painter, Host.Drawing.Painter) = (Host.Drawing.Painter, null);
            // 900 steps of a fifteenth of a second make one minute, played without a painter,
            // since nobody looks at these frames.
            for (int i = 0; i < 900; i++)
            {
                Host.Step(1 / 15f);
            }

            // The painter has to be back before DrawAt, which needs it for the pictures.
            Host.Drawing.Painter = painter;
            days.Add(DrawAt(12));
            nights.Add(DrawAt(23));
        }

        SaveRow("minutes-day", days);
        SaveRow("minutes-night", nights);
        CameraController.instance!.SetZoomLevelIndex(CameraController.instance.maxZoomLevelIndex - 4);
        Step(60);
        Draw("town-above");
        // Walking and resting must neither lose a monster nor add one.
        Assert.Equal(5, MonsterObjectManager.instance!.activeUniqIdBlockDictionary.Count);
        Assert.Empty(Errors);
    }

    private Picture DrawAt(int hour)
    {
        // The clock stands still at the given hour; the frames after it let the light follow
        // before the picture is taken.
        DayAndNight.instance!.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, hour, 0, 0, TimeSpan.Zero) };
        Step(20);
        return Draw("minute");
    }

    /// <summary>All blocks around the player are open, with a monster on each of them.</summary>
    private void OpenTown()
    {
        // The factor is a long, since the product in milliseconds would not fit into an int.
        TimeManager.instance!.SetUnixTimeMillisecond(1_000_000_000L * 1000);
        CityBlockManager blocks = CityBlockManager.instance!;
        Fwk.Math.Point middle = App.Field.Convert.PixelCoord2TileCoord(App.Field.Convert.Location2PixelCoord(MapLocationObserver.instance!.centerLocation, 15));
        using HttpClient client = new();
        for (int i = 0; i < 9; i++)
        {
            List<string>? ids = null;
            // Three by three tiles around the middle one: i = 5 gives one column to the east in
            // the middle row.
            TileCoord coord = new(middle.x - 1 + (i % 3), middle.y - 1 + (i / 3), 15);
            blocks.Create(ref ids, OwnBlocks.Fetch(client, coord), coord);
        }

        // Blocks are built over several frames; the search for those nearby waits until the
        // builders are done.
        StepUntil(static () => !MeshBuilderDirector.instance!.isBusy);
        List<string> near = [];
        blocks.GetBlockIdListOfMonsterEncounter(near, CameraController.instance!.root.Position, 300);
        MonsterData[] monsters = [.. m_Data.monsterDataDictionary!.Values.Where(static monster => monster.category == 0)];
        for (int i = 0; i < near.Count; i++)
        {
            // The block is opened before a monster is set on it. Fixtures repeat after eight
            // blocks, and monsters after the last of their list.
            CityBlockManager.SetStateChangeByBattleResult(new State { blockId = near[i], stateNumber = StateNumber.Fantastic, fixtureId = 700000001 + (i % 8) });
            EncountMonsterObject monster = new() { monsterId = monsters[i % monsters.Length].id };
            // The block's id in the ticket keeps the encounters apart.
            MonsterEncounter.instance!.OnEncount(new Encount { blockId = near[i], type = EncountsType.Monster, ticket = "m" + near[i], obj = monster }, false);
        }

        // The changed blocks are built anew, and the monsters are activated only after that.
        StepUntil(static () => !MeshBuilderDirector.instance!.isBusy);

        // It waits for an answer about rank bosses that doesn't come here.
        MonsterSearch.instance!.Activate(MonsterSearch.Activation.All);
    }

    /// <summary>
    /// Joins pictures side by side into one. All must have the size of the first, and the list must
    /// not be empty.
    /// </summary>
    private static void SaveRow(string name, List<Picture> pictures)
    {
        int width = pictures[0].Width;
        byte[] pixels = new byte[pictures.Sum(static picture => picture.Pixels.Length)];
        for (int i = 0; i < pictures.Count; i++)
        {
            for (int y = 0; y < pictures[i].Height; y++)
            {
                // Four bytes a pixel, one row at a time. With five pictures, row 1 of picture 2
                // goes to place 1 * 5 + 2 = 7, counted in rows of a single picture.
                pictures[i].Pixels.AsSpan(y * width * 4, width * 4).CopyTo(pixels.AsSpan(((y * pictures.Count) + i) * width * 4));
            }
        }

        Save(new Picture(width * pictures.Count, pictures[0].Height, pixels), name);
    }

    /// <summary>
    /// Sets every monster of the tables, five chests and two places around the centre, without the
    /// server.
    /// </summary>
    private static void Populate(Database data, Vector3 center)
    {
        MonsterData[] monsters = [.. data.monsterDataDictionary!.Values];
        for (int i = 0; i < monsters.Length; i++)
        {
            string id = monsters[i].id.ToString(CultureInfo.InvariantCulture);
            GameWork.instance!.AddMonsterWork(id, monsters[i].id, monsters[i].category == 2 ? MonsterSearchCategory.RankBoss : MonsterSearchCategory.None);
            // Five to a row, 18 apart, with rows 24 apart from 14 on: i = 7 stands at x 0, z 38.
            // The division is one of integers, so all five of a row share their z.
            MonsterObjectManager.instance!.Activate(id, center + new Vector3(((i % 5) - 2) * 18, 0, (i / 5 * 24) + 14));
        }

        for (int i = 0; i < 5; i++)
        {
            string id = "box" + i.ToString(CultureInfo.InvariantCulture);
            // The chests stand 12 apart from -24 to 24, on the other side of the centre from the
            // monsters; each has its own number, 1000 above the last.
            TreasureBoxObjectManager.instance!.Activate(id, 600001001 + (i * 1000), i == 0, center + new Vector3((i - 2) * 12, 0, -14), center, true);
        }

        BlockPlaceData shop = data.GetBlockPlaceData(300100101)!;
        // The same place stands on both sides with opposite flags, so one picture shows both
        // states.
        PlaceObjectManager.instance!.Activate("shop", "", shop, true, center + new Vector3(-30, 0, 4), Vector3.One, true);
        PlaceObjectManager.instance.Activate("closed", "", shop, false, center + new Vector3(30, 0, 4), Vector3.One, false);
    }
}
