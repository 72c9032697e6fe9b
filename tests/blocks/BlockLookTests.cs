/*
 * Dresses a street of city blocks in their various states and draws it by day, by night, around a
 * move of the map's origin, after a tap and from afar. The test owns the blocks itself: it sets
 * their flags and looks by hand, and Play hands them the shared m_Frame before each step. The
 * scenes build on one another, so their order matters; the remote mode set at the end stays set.
 * Within the test, the two pictures around the origin's move are compared with each other.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Maps;
using App.Field.Models;
using App.Network;
using App.Work;
using Engine;
using Engine.Native;
using Server;
using Tests.Servers;
using Xunit;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

/// <summary>Blocks as the player sees them: closed, to be opened, just opening and open, by day and by night.</summary>
public sealed class BlockLookTests : WindowTest
{
    private readonly List<CityBlock> m_Blocks = [];
    private readonly CityBlockUpdateParameters m_Frame = new() { blinkParameter = 0.8f, visitedColor = new Color(0.957f, 0.718f, 0.251f) };

    [Fact]
    public void AStreetFillsWithBlocks()
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        // Set before the home screen opens, so that what it asks for goes to the local server.
        NetworkConfig.Server = server.Address;
        HomeScreen.Open(Host);
        Database data = MasterTables.Load(Host);
        Vector3 center = CameraController.instance!.root.Position + new Vector3(0, 0, 30);
        Dictionary<CityBlock, int> grounds = [];
        // Make also fills grounds, which gives each block the number that its fixture is looked up
        // by below.
        m_Blocks.AddRange(OwnBlocks.Make(Host, grounds));
        // Nearest first: the looks below are dealt out by index, so this order mixes them close to
        // the point in view.
        m_Blocks.Sort((one, other) => Vector3.Distance(one.position, center).CompareTo(Vector3.Distance(other.position, center)));
        for (int i = 0; i < m_Blocks.Count; i++)
        {
            // Most are open; shops stand on theirs for good, and of the others some have just been harvested.
            CityBlock block = m_Blocks[i];
            // Indexes 6, 13, 20 and so on stay closed, and a null fixture stands for that from
            // here on.
            BlockFixtures? fixture = i % 7 == 6 ? null : data.GetBlockFixtures(700000000 + grounds[block]);
            // The order of cases counts: a closed block has no props, a place takes the vacant
            // ones whatever its index, and of the rest index 2 is growing while index 3 has its
            // yield.
            int props = fixture is null ? 0 : block.placeUniqId.Length > 0 ? fixture.vacantPropsPrefabId : i % 3 == 2 ? fixture.growingPropsPrefabId : fixture.yeildPropsPrefabId;
            block.SetFlags(fixture is null, fixture is not null, false, fixture is not null);
            // Index 13 is closed as well, since 13 % 7 is 6, so this marks every second one of the
            // closed blocks.
            block.SetEdgeParameters(i % 14 == 13);
            block.SetGroundAndPropParameters(fixture?.texturePattern ?? 0, props, fixture?.type ?? 0, false, false, true);
        }

        Play(1.5f);
        foreach (int hour in new[] { 12, 23 })
        {
            DayAndNight.instance!.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, hour, 0, 0, TimeSpan.Zero) };
            // The new hour is played for a moment before the blocks get their colour, which the
            // test gives them itself.
            DayAndNight.instance.DeactivateEffect();
            Play(0.1f);
            m_Blocks.ForEach(block => block.SetEnvironmentParameters(hour == 12 ? Color.White : new Color(0.57f, 0.63f, 0.68f), null));
            Play(0.1f);
            Draw($"blocks-{hour}");
        }

        // When the map's origin follows the player, nothing is seen of it. He keeps still meanwhile, or his stretching would be.
        CharacterModelView player = CharacterModelManager.instance!.Get(GameWork.instance!.playerWork!.uniqId)!;
        player.SetAnimatorEnabled(false);
        MoveOrigin(new Vector3(317, 0, -231));
        // Long enough for what the move stirs up to settle, or the first picture would differ for
        // other reasons.
        Play(4);
        Picture before = Draw("blocks-origin-1");
        MoveOrigin(CameraController.instance!.root.Position);
        // At most 2 points in 1000 may differ.
        Assert.InRange(Compare(before, Draw("blocks-origin-2")), 0, 0.002);
        player.SetAnimatorEnabled(true);

        // A tap opens one that was closed.
        DayAndNight.instance!.clock = new SetClock();
        m_Blocks.ForEach(static block => block.SetEnvironmentParameters(Color.White, null));
        CityBlock tapped = m_Blocks.First(static block => !block.fantasized);
        tapped.clickedPosition = tapped.position;
        tapped.SetBoundaryParameters();
        tapped.SetGroundAndPropParameters(1, 710000011, 0, false, true, false);
        tapped.SetSelected(true, true, new Color(0.957f, 0.718f, 0.251f));
        // The two pictures show the opening 0.15 and 0.55 seconds after the tap.
        Play(0.15f);
        Draw("blocks-tapped-1");
        Play(0.4f);
        Draw("blocks-tapped-2");

        // From afar, closed ones beside open ones can be opened.
        m_Frame.remoteMode = true;
        foreach (CityBlock block in m_Blocks)
        {
            block.SetRemoteModeParameters(true);
            block.SetRemoteView(true);
            // Both flags are set for closed blocks alone; the open ones lose any selection they
            // had.
            block.SetSelected(!block.fantasized, !block.fantasized, new Color(0.48f, 0.36f, 0.66f, 0.75f));
        }

        Play(0.1f);
        Draw("blocks-remote");
        Assert.Empty(Errors);
    }

    /// <returns>The share of points that differ.</returns>
    private static double Compare(Picture one, Picture other) =>
        Enumerable.Range(0, one.Pixels.Length / 4).Count(i => Math.Abs(one.Pixels[i * 4] - other.Pixels[i * 4]) > 8) / (one.Pixels.Length / 4.0);

    private void MoveOrigin(Vector3 point)
    {
        MapLocationObserver.instance!.ResetGameCenter(new Vector2(point.X, point.Z));
        foreach (CityBlockBuilder builder in m_Blocks.SelectMany(static block => block.builderDictionary.Values))
        {
            // The blocks are moved by as much as the origin, but keep their height: with the
            // origin at x 317, a block at 400 comes to 83.
            builder.Transform.Position -= point with { Y = 0 };
            builder.OnResetPosition();
        }
    }

    private void Play(float seconds) => PlayUnseen(() =>
    {
        // The time is counted in steps of a thirtieth of a second, so 0.15 seconds make five
        // steps.
        for (float time = 0; time < seconds; time += 1 / 30f)
        {
            m_Frame.deltaTime = 1 / 30f;
            m_Blocks.ForEach(block => block.UpdateRenderer(m_Frame));
            Step();
        }
    });
}
