using System;
using System.Globalization;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Objects;
using App.Network;
using App.UI;
using App.Work;
using Fwk.Network;
using Server;
using Tests.Servers;
using Xunit;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

/// <summary>All that may live on a street at once, near and from above, by day and by night.</summary>
public sealed class LivingStreetTests : WindowTest
{
    [Fact]
    public void AStreetComesAlive()
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        NetworkConfig.Server = server.Address;
        HomeScreen.Open(Host);
        Database data = MasterTables.Load(Host);

        // Nobody is logged in: what the map asks for is refused.
        ConnectionManager.instance!.active = false;
        ConnectionManager.instance.Abort();
        NetworkWindow.Destroy();
        Dialogs.CloseAll();
        MonsterSearch.instance!.SetEnabled(false);
        Populate(data, CameraController.instance!.root.Position);
        Step(90);
        foreach (int hour in new[] { 12, 23 })
        {
            DayAndNight.instance!.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, hour, 0, 0, TimeSpan.Zero) };
            for (int i = 0; i < 3; i++)
            {
                Step(60);
                Draw($"street-{hour}-{i}");
            }
        }

        CameraController.instance.SetZoomLevelIndex(CameraController.instance.maxZoomLevelIndex - 4);
        Step(60);
        Draw("street-above");
        CameraController.instance.SetZoomLevelIndex(CameraController.instance.maxZoomLevelIndex - 2);
        Step(60);
        Draw("street-near");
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
