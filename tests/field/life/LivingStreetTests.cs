using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Objects;
using App.Field.Timeline;
using App.General;
using App.Network;
using App.Network.Entity.RankBossMonster;
using App.UI;
using App.Work;
using Fwk.Network;
using Server;
using Tests.Servers;
using Xunit;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

/// <summary>All that may live on a street at once, near and from above, by day and by night.</summary>
public sealed class LivingStreetTests : WindowTest, IDisposable
{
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

        CameraController.instance.SetZoomLevelIndex(CameraController.instance.maxZoomLevelIndex - 4);
        Step(20);
        Draw("street-above");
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
        for (int i = 0; i < 700 && !isOver; i++)
        {
            Host.Step(0.1f);
            if (i % 25 == 24)
            {
                Draw($"boss-{i / 25}");
            }
        }

        Assert.True(isOver);
        Assert.False(MainCamera.instance!.IsMode(MainCamera.Mode.RankBossAppearance));
        Assert.Equal(MonsterSearch.Filter.All, MonsterSearch.instance!.filter);
        Assert.False(RankBossMonsterEncounter.instance.rankBossMonsterSortWork!.appearance);
        Assert.True(MonsterObjectManager.instance!.Get("boss")!.Enabled);
        Assert.Empty(Errors);
    }

    private static void Populate(Database data, Vector3 center)
    {
        MonsterData[] monsters = [.. data.monsterDataDictionary!.Values];
        for (int i = 0; i < monsters.Length; i++)
        {
            string id = monsters[i].id.ToString(CultureInfo.InvariantCulture);
            GameWork.instance!.AddMonsterWork(id, monsters[i].id, monsters[i].category == 2 ? MonsterSearchCategory.RankBoss : MonsterSearchCategory.None);
            MonsterObjectManager.instance!.Activate(id, center + new Vector3(((i % 5) - 2) * 18, 0, (i / 5 * 24) + 14));
        }

        for (int i = 0; i < 5; i++)
        {
            string id = "box" + i.ToString(CultureInfo.InvariantCulture);
            TreasureBoxObjectManager.instance!.Activate(id, 600001001 + (i * 1000), i == 0, center + new Vector3((i - 2) * 12, 0, -14), center, true);
        }

        BlockPlaceData shop = data.GetBlockPlaceData(300100101)!;
        PlaceObjectManager.instance!.Activate("shop", "", shop, true, center + new Vector3(-30, 0, 4), Vector3.One, true);
        PlaceObjectManager.instance.Activate("closed", "", shop, false, center + new Vector3(30, 0, 4), Vector3.One, false);
    }
}
