/*
 * Draws a street with the player, monsters, a treasure box and two shops at noon and at 23 hours,
 * then the same place from above with icons. The local server is started and its address set
 * before the home screen opens. The camera's root is the middle about which both bodies and icons
 * are placed. The pictures go to Draw; what is asserted here is that the player's icon is visible
 * and that no errors came up.
 */
using System;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Icons;
using App.Field.Models;
using App.Network;
using Engine;
using Server;
using Tests.Servers;
using Xunit;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

/// <summary>A street with somebody on it, at noon and late at night, near and from above.</summary>
public sealed class StreetLookTests : WindowTest
{
    [Fact]
    public void DayAndNightLieOverTheStreet()
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        NetworkConfig.Server = server.Address;
        HomeScreen.Open(Host);
        Transform center = CameraController.instance!.root;
        Database data = MasterTables.Load(Host);
        MonsterData[] monsters = [.. data.monsterDataDictionary!.Values];
        BaseModelView?[] bodies =
        [
            CharacterModelManager.instance!.Create("player", "", 109010101),
            .. monsters.Take(6).Select(static monster => MonsterModelManager.instance!.Create($"{monster.id}", "", monster, "")),
            TreasureBoxModelManager.instance!.Create("box", "", 600003001),
            PlaceModelManager.instance!.Create("shop", "", data.GetBlockPlaceData(300100101)!, true),
            PlaceModelManager.instance.Create("closed", "", data.GetBlockPlaceData(300100101)!, false),
        ];
        for (int i = 0; i < bodies.Length; i++)
        {
            // The player stands in the middle, the others on a spiral: each is 2.4 radians on from
            // the last and 3.4 units farther out, which spreads them round him. For i = 1 that is
            // 19.4 units away, for i = 9 it is 46.6.
            Vector3 place = i == 0 ? Vector3.Zero : new Vector3(MathF.Sin(i * 2.4f), 0, MathF.Cos(i * 2.4f)) * (16 + (i * 3.4f));
            bodies[i]!.Transform.Position = center.Position + place;
            bodies[i]!.Transform.LocalEulerAngles = new Vector3(0, 160, 0);
        }

        foreach (int hour in new[] { 12, 23 })
        {
            DayAndNight.instance!.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, hour, 0, 0, TimeSpan.Zero) };
            // A hundred steps give the scene time to follow the new clock before it is drawn.
            for (int i = 0; i < 100; i++)
            {
                Step();
            }

            Draw($"street-{hour}");
        }

        // From above, icons stand for them.
        foreach (BaseModelView? body in bodies)
        {
            body!.Deactivate();
        }

        DayAndNight.instance!.clock = new SetClock();
        CameraController.instance.SetZoomLevelIndex(9);
        CharacterIconManager.instance!.Get("player", "FaceIcon_113010101", "ColorIcon_01", new Standing(center.Position), null);
        MonsterIconManager.instance!.Get("monster", "MonIcon_200005001", 1, new Standing(center.Position + new Vector3(40, 0, 20)), null);
        MonsterIconManager.instance.Get("boss", "MonIcon_200007001", 2, new Standing(center.Position + new Vector3(-40, 0, -50)), null);
        PlaceIconManager.instance!.Get("open", 2, true, center.Position + new Vector3(-45, 0, 40), null);
        PlaceIconManager.instance.Get("closed", 1, false, center.Position + new Vector3(40, 0, -30), null);
        TreasureBoxIconManager.instance!.Get("box", 600003001, center.Position + new Vector3(0, 0, 70));
        for (int i = 0; i < 90; i++)
        {
            Step();
        }

        Draw("street-above");
        Assert.True(CharacterIconManager.instance.Get("player")!.isVisible);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Serves both kinds of icon with a place that never changes, as nothing here moves.
    /// </summary>
    private sealed record Standing(Vector3 position) : CharacterIconRenderer.IUpdater, MonsterIconRenderer.IUpdater;
}
