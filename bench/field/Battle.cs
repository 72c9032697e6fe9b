/*
 * Times a waiting fight in a town whose blocks are already open. Measure is an iterator, so
 * nothing runs until its figures are asked for, and the map window closes when the enumeration
 * ends. The order matters: camera and effects first, then OpenTown with its fixtures, then the
 * fight, then frames to settle, and only then the clock. OpenTown drives the same host as the
 * fight and returns once the mesh builder is idle.
 */
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Net.Http;
using App.Field;
using App.Field.Maps;
using App.General;
using App.Network.Entity.BlockState;
using App.Sequence.Battle;
using Engine;
using Tests;

namespace Bench;

/// <summary>A fight in the middle of an open town, as both sides wait for the next stroke.</summary>
internal static class Battle
{
    private const int Cone = 200017001;

    public static IEnumerable<Figure> Measure()
    {
        using MapWindow map = new();
        // The window's constructor left this flag true, which draws through one camera; false
        // gives the composed picture, so that is what gets timed here.
        MainCamera.instance!.SetMode(MainCamera.Mode.Flight, false);
        EffectWork.Load([]);
        ResidentObject.instance!.InitializeObject();
        OpenTown(map.Host);
        PracticeFight.Begin(Cone);
        map.Host.StepUntil(static () => PracticeFight.isReady);
        map.Frames(300);

        List<double> times = [];
        for (int i = 0; i < 200; i++)
        {
            // Frame steps the host and then calls Finish on the graphics API, so the time covers
            // both.
            long start = Stopwatch.GetTimestamp();
            map.Frame();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        yield return new Figure("Battle: milliseconds a frame", Sampling.Median(times), 33);
        yield return new Figure("Battle: bytes allocated while both wait", Sampling.Allocated(map.Frame), 0);
    }

    private static void OpenTown(EngineHost host)
    {
        CityBlockManager blocks = CityBlockManager.instance!;
        Fwk.Math.Point middle = App.Field.Convert.PixelCoord2TileCoord(App.Field.Convert.Location2PixelCoord(MapLocationObserver.instance!.centerLocation, 15));
        using HttpClient client = new();
        for (int i = 0; i < 9; i++)
        {
            List<string>? made = null;
            // Nine tiles, three by three, around the middle at level 15: i = 5 gives x + 1 and y +
            // 0.
            TileCoord tile = new(middle.x - 1 + (i % 3), middle.y - 1 + (i / 3), 15);
            blocks.Create(ref made, OwnBlocks.Fetch(client, tile), tile);
        }

        host.StepUntil(static () => !MeshBuilderDirector.instance!.isBusy);
        List<string> all = [];
        blocks.GetBlockIdListOfMonsterEncounter(all, CameraController.instance!.root.Position, 900);
        foreach ((int i, string block) in all.Index())
        {
            // Fixture ids run through eight values in turn, 700000001 to 700000008, so the tenth
            // block (i = 9) gets 700000002.
            CityBlockManager.SetStateChangeByBattleResult(new State { blockId = block, stateNumber = StateNumber.Fantastic, fixtureId = 700000001 + (i % 8) });
        }

        // The state changes can set the builder to work again; waiting here keeps that work out of
        // the timed frames.
        host.StepUntil(static () => !MeshBuilderDirector.instance!.isBusy);
    }
}
