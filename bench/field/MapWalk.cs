using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Objects;
using App.Field.Maps;
using App.General;
using App.Work;
using Engine;
using Tests;

namespace Bench;

/// <summary>The game on the map, seen by one camera: a steady walk against the same things drawn bare, and what each new image of the ground costs.</summary>
internal static class MapWalk
{
    private const int Images = 12;
    private const int Tiles = 24;

    public static IEnumerable<Figure> Measure()
    {
        using MapWindow map = new();
        map.Host.StepUntil(() => TileBlockManager.instance!.activeUniqIdBlockDictionary.Count == Images);

        // Slow enough to stay on these images for all of the measurement.
        CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single().Move(new Vector3(30, 0, 0), 1000);
        map.Frames(300);
        BareFrame bare = map.Bare();
        yield return new Figure("Map: a walking frame against its images drawn bare", Sampling.Ratio(201, map.Frame, bare.Draw), 1.5);
        yield return new Figure("Map: bytes allocated while walking", Sampling.Allocated(map.Frame), 0);

        // The street is composed of the field, its props, a mask around the player and what is see-through.
        (double composed, double single) = MeasureComposing(map);
        yield return new Figure("Map: milliseconds a frame of the whole screen", composed, 33);
        yield return new Figure("Map: the composed picture against that of one camera", composed / single, 2);
        MainCamera.instance!.SetMode(MainCamera.Mode.Flight, false);
        yield return new Figure("Map: bytes allocated composing it", Sampling.Allocated(map.Frame), 0);
        MainCamera.instance!.SetMode(MainCamera.Mode.Flight, true);

        (double whole, double lump) = MeasureImages(map.Host, map.Frame);
        yield return new Figure("Map: a new image on the main thread, ms", whole, 10);
        yield return new Figure("Map: the most of that in one frame, ms", lump, 4);
        Populate(CameraController.instance!.root.Position);

        // Until everybody has done all that they do once. What is asked of the server now and then isn't part of a frame.
        MonsterEncounter.instance!.SetEnabled(false);
        SpeedChecker.instance!.SetEnabled(false);
        for (int i = 0; i < 900; i++)
        {
            map.Host.Step(0.1f);
        }

        BareFrame crowd = map.Bare();
        yield return new Figure("Map: 30 monsters, 20 boxes and shops against the same drawn bare", Sampling.Ratio(201, map.Frame, crowd.Draw), 1.5);
        yield return new Figure("Map: bytes allocated among them", Sampling.Allocated(map.Frame), 0);
    }

    /// <summary>The milliseconds of a frame whose picture is composed, and of one that a single camera draws. They take turns, ten frames each.</summary>
    private static (double Composed, double Single) MeasureComposing(MapWindow map)
    {
        List<double> composed = [];
        List<double> single = [];
        for (int turn = 0; turn < 20; turn++)
        {
            bool isComposed = turn % 2 == 0;
            MainCamera.instance!.SetMode(MainCamera.Mode.Flight, !isComposed);
            map.Frames(2);
            for (int i = 0; i < 10; i++)
            {
                long start = Stopwatch.GetTimestamp();
                map.Frame();
                (isComposed ? composed : single).Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }

        return (Sampling.Median(composed), Sampling.Median(single));
    }

    /// <summary>Fills the street before the camera with all that may live on it at once.</summary>
    private static void Populate(Vector3 center)
    {
        Database data = Tests.MasterTables.Load(EngineHost.Current);
        MonsterData[] monsters = [.. data.monsterDataDictionary!.Values];
        BlockPlaceData[] places = [data.GetBlockPlaceData(300100101)!, data.GetBlockPlaceData(300100201)!, data.GetBlockPlaceData(300100301)!];
        for (int i = 0; i < 50; i++)
        {
            string id = i.ToString(CultureInfo.InvariantCulture);
            Vector3 position = center + new Vector3(((i % 7) - 3) * 9, 0, i / 7 * 14);
            if (i < 30)
            {
                GameWork.instance!.AddMonsterWork(id, monsters[i % 13].id, MonsterSearchCategory.None)!.createType = MonsterWork.CreateType.BattleTest;
                MonsterObjectManager.instance!.Activate(id, position);
            }
            else if (i < 40)
            {
                TreasureBoxObjectManager.instance!.Activate(id, 600001001 + (i % 8 * 1000), false, position, center, false);
            }
            else
            {
                PlaceObjectManager.instance!.Activate(id, "", places[i % places.Length], true, position, Vector3.One, false);
            }
        }
    }

    /// <summary>Travels on until so many images have come, and compares the frames that brought one with the others.</summary>
    private static (double Whole, double Lump) MeasureImages(EngineHost host, Action frame)
    {
        List<double> steady = [];
        List<double> loading = [];
        HashSet<string> known = [.. TileBlockManager.instance!.activeUniqIdBlockDictionary.Keys];
        int first = known.Count;
        while (known.Count < first + Tiles)
        {
            host.Devices.Walker.Jump(new Vector2(1, 1));
            double start = ThreadTime.Milliseconds;
            frame();
            double time = ThreadTime.Milliseconds - start;
            int before = known.Count;
            known.UnionWith(TileBlockManager.instance.activeUniqIdBlockDictionary.Keys);
            (known.Count > before ? loading : steady).Add(time);
        }

        double usual = Sampling.Median(steady);
        return (loading.Sum(time => Math.Max(0, time - usual)) / Tiles, Sampling.Median(loading) - usual);
    }
}
