using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Objects;
using App.Field.Maps;
using App.Field.Models;
using App.General;
using App.Network;
using Engine;
using Engine.Native;
using Server;
using Tests;

namespace Bench;

/// <summary>The game on the map, seen by one camera: a steady walk against the same things drawn bare, and what each new image of the ground costs.</summary>
internal static class MapWalk
{
    private const int Images = 12;
    private const int Tiles = 24;

    public static IEnumerable<Figure> Measure()
    {
        VirtualScreen.Start();
        string folder = Directory.CreateTempSubdirectory().FullName;
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        using EngineHost host = new(new EngineOptions
        {
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            DataFolder = folder,
            CacheFolder = folder,
            Game = typeof(GameStart).Assembly,
        });
        using Window window = new("Bench", Color.Clear, height: 960, isSmooth: false);
        window.Show(host);
        NetworkConfig.Server = server.Address;
        HomeScreen.Open(host);
        MainCamera.instance!.SetMode(MainCamera.Mode.Flight, true);
        Tests.MasterTables.StepUntil(host, () => TileBlockManager.instance!.activeUniqIdBlockDictionary.Count == Images);

        // Slow enough to stay on these images for all of the measurement.
        CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single().Move(new Vector3(30, 0, 0), 1000);
        for (int i = 0; i < 300; i++)
        {
            Frame();
        }

        BareFrame bare = new(window, MainCamera.instance.cacheCamera, GameObject.Find("Camera")!.GetComponent<Camera>()!);
        yield return new Figure("Map: a walking frame against its images drawn bare", Sampling.Ratio(201, Frame, bare.Draw), 1.5);
        yield return new Figure("Map: bytes allocated while walking", Sampling.Allocated(Frame), 0);

        // The street is composed of the field, its props, a mask around the player and what is see-through.
        yield return new Figure("Map: the composed picture against that of one camera", TimeOf(isComposed: true) / TimeOf(isComposed: false), 2);
        MainCamera.instance.SetMode(MainCamera.Mode.Flight, false);
        yield return new Figure("Map: bytes allocated composing it", Sampling.Allocated(Frame), 0);
        MainCamera.instance.SetMode(MainCamera.Mode.Flight, true);

        (double whole, double lump) = MeasureImages(host, Frame);
        yield return new Figure("Map: a new image on the main thread, ms", whole, 66);
        yield return new Figure("Map: the most of that in one frame, ms", lump, 4);
        Populate(CameraController.instance!.root.Position);
        for (int i = 0; i < 300; i++)
        {
            Frame();
        }

        BareFrame crowd = new(window, MainCamera.instance.cacheCamera, GameObject.Find("Camera")!.GetComponent<Camera>()!);
        yield return new Figure("Map: 30 monsters, 20 boxes and shops against the same drawn bare", Sampling.Ratio(201, Frame, crowd.Draw), 1.5);
        yield return new Figure("Map: bytes allocated among them", Sampling.Allocated(Frame), 0);
        Directory.Delete(folder, recursive: true);

        void Frame()
        {
            host.Step();
            window.Graphics.Api.Finish();
        }

        double TimeOf(bool isComposed)
        {
            MainCamera.instance!.SetMode(MainCamera.Mode.Flight, !isComposed);
            return Sampling.Median([.. Enumerable.Range(0, 101).Select(_ =>
            {
                long start = Stopwatch.GetTimestamp();
                Frame();
                return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            })]);
        }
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
            BaseModelView body = i < 30 ? MonsterModelManager.instance!.Create(id, "", monsters[i % 13], "")!
                : i < 40 ? TreasureBoxModelManager.instance!.Create(id, "", 600001001 + (i % 8 * 1000))!
                : PlaceModelManager.instance!.Create(id, "", places[i % places.Length], true)!;
            body.Transform.Position = center + new Vector3(((i % 7) - 3) * 9, 0, i / 7 * 14);
            Tests.MasterTables.StepUntil(EngineHost.Current, () => body.isInitialized);
            body.SetFloatForSpeed(i % 2);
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
