/*
 * Builds a street like the game's map from XML templates written to a temporary folder, then
 * measures time, time on the main thread and allocated bytes. FillBlocks lays out slabs and props,
 * Measure adds the monsters, and FillInterface puts a canvas with its own camera on top. Walker
 * and Neighbour belong to the monster template, so each monster moves and reports others that come
 * near while frames run. Frame steps the host and waits for the drawing, so its time covers both.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Native;
using Tests;

namespace Bench;

/// <summary>The map as it is walked through: blocks with props, monsters that walk, and an interface over it, drawn by the processor where there is no graphics card.</summary>
internal static class Street
{
    private const int Columns = 30;
    private const int Rows = 20;
    /// <summary>
    /// Spread over 600 blocks, which is two or three for each.
    /// </summary>
    private const int Props = 1500;
    private const int Monsters = 30;
    private const float BlockSize = 32;

    /// <summary>
    /// The keys become file names under Prefabs, by which the templates are loaded again below.
    /// House and Grove are loaded as meshes, Monster as an object with its components and
    /// colliders.
    /// </summary>
    private static readonly Dictionary<string, string> s_Templates = new()
    {
        ["House"] = """
            <object>
              <object pos="0 1.5 0"><Box size="4.6 3 4.2" color="#FFFDF6"/></object>
              <object pos="0 2.9 0"><Plate size="5.4 2.3 4.8" outline="-0.5 0, 0 1, 0.5 0" color="#EB6B56"/></object>
              <object pos="0.9 0.9 -2.1"><Box size="1 1.8 0.14" color="#24324A"/></object>
              <object pos="-0.95 1.6 0"><Box size="1.2 0.95 4.34" color="#5AB2E0"/></object>
              <object pos="0 1.55 0.1"><Box size="4.74 0.95 1.3" color="#5AB2E0"/></object>
              <object pos="4 0.9 2"><Box size="0.6 1.8 0.6" color="#A9714A"/></object>
              <object pos="4 3.4 2"><Lathe size="3.5 3.3 3.5" sides="12" outline="0 -0.6, 0.36 -0.39, 0.5 0, 0.36 0.39, 0 0.6" color="#4FB58A"/></object>
            </object>
            """,
        ["Grove"] = """
            <object>
              <object pos="-2 3.4 0"><Lathe size="3.5 3.3 3.5" outline="0 -0.6, 0.36 -0.39, 0.5 0, 0.36 0.39, 0 0.6" color="#4FB58A"/></object>
              <object pos="2 3.4 1"><Lathe size="3 3 3" outline="0 -0.6, 0.36 -0.39, 0.5 0, 0.36 0.39, 0 0.6" color="#4FB58A"/></object>
              <object pos="0 3 3"><Cone size="3 5 3" color="#35916B"/></object>
              <object pos="-2 0.9 0"><Box size="0.6 1.8 0.6" color="#A9714A"/></object>
              <object pos="2 0.9 1"><Box size="0.6 1.8 0.6" color="#A9714A"/></object>
            </object>
            """,
        ["Monster"] = """
            <object layer="MonsterLight">
              <Model/><Body/><Walker/>
              <object pos="0 6 0"><Lathe outline="0 -4, 2 -4, 3 -2, 3.4 0, 3 2, 2 3.4, 0 4" color="#EB6B56"/></object>
              <object pos="0 2.4 0"><Cone size="2.1 0.8 2.1" top="1" color="#24324A"/></object>
              <object pos="0 4 0"><Cone size="2.1 0.8 2.1" top="1" color="#24324A"/></object>
              <object pos="-1.2 1 0"><Ball size="2" color="#24324A"/></object>
              <object pos="1.2 1 0"><Ball size="2" color="#24324A"/></object>
              <object pos="-1.2 7 -3"><Plate size="1.6 2 0.1" outline="0.5 0, 0.35 0.35, 0 0.5, -0.35 0.35, -0.5 0, -0.35 -0.35, 0 -0.5, 0.35 -0.35" color="#FFFFFF"/></object>
              <object pos="1.2 7 -3"><Plate size="1.6 2 0.1" outline="0.5 0, 0.35 0.35, 0 0.5, -0.35 0.35, -0.5 0, -0.35 -0.35, 0 -0.5, 0.35 -0.35" color="#FFFFFF"/></object>
              <object layer="Monster"><CapsuleCollider center="0 6 0" radius="3" height="12"/></object>
              <object layer="MonsterVisible"><SphereCollider center="0 6 0" radius="5"/><Neighbour/></object>
            </object>
            """,
    };

    public static IEnumerable<Figure> Measure()
    {
        VirtualScreen.Start();
        string folder = Directory.CreateTempSubdirectory().FullName;
        // Has to exist before the files are written, as WriteAllText creates no folders.
        Directory.CreateDirectory(Path.Combine(folder, "Prefabs"));
        foreach ((string name, string text) in s_Templates)
        {
            File.WriteAllText(Path.Combine(folder, "Prefabs", name + ".xml"), text);
        }

        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = folder, CacheFolder = folder });
        using Window window = new("Bench", Color.Clear, height: 960, isSmooth: false);
        window.Show(host);
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.FieldOfView = 52;
        camera.Far = 2000;
        camera.Transform.Position = new Vector3(0, 79, -124);
        camera.Transform.LocalEulerAngles = new Vector3(28, 0, 0);
        // Everything but the interface, which the second camera gets with the opposite mask.
        camera.Layers = ~Layers.MaskOf("UI");
        camera.Background = host.Surroundings.Haze = new Color(0.83f, 0.91f, 0.95f, 0.92f);
        camera.GameObject.AddComponent<RayCaster>();
        FillBlocks(host);
        for (int i = 0; i < Monsters; i++)
        {
            // Six to a row, 22 apart and 30 between rows: i = 8 stands at x = -22, z = 0. Walker
            // circles around this spot, so the place must be set before the monster starts.
            GameObject.Instantiate(host.Content.Load<GameObject>("Prefabs/Monster")!).Transform.Position = new Vector3(((i % 6) - 3) * 22, 0, (i / 6 * 30) - 30);
        }

        FillInterface();
        // Checked after the last template has been loaded, so that a fault in any of them stops
        // the measurement and doesn't leave a cheaper street.
        if (host.Content.Faults.Count > 0)
        {
            throw new InvalidOperationException(host.Content.Faults[0].ToString());
        }

        // A finger rests on the map, so each frame looks for what is under it.
        host.Input.Press(0, new Vector2(270, 480));
        // Untimed, so that the first loading and compiling isn't part of the figures.
        for (int i = 0; i < 200; i++)
        {
            Frame();
        }

        yield return new Figure("Street: milliseconds a frame", Sampling.Median(Enumerable.Range(0, 300).Select(_ => Frame()).ToArray()), 16);
        // The thread's own clock leaves out the time it waits for other threads. The result is a
        // mean over 100 frames, unlike the median above, so a single slow frame shows in it.
        double worked = ThreadTime.Milliseconds;
        for (int i = 0; i < 100; i++)
        {
            Frame();
        }

        yield return new Figure("Street: milliseconds of that on the main thread", (ThreadTime.Milliseconds - worked) / 100, 8);
        yield return new Figure("Street: bytes allocated", Sampling.Allocated(() => Frame()), 0);
        Directory.Delete(folder, recursive: true);

        double Frame()
        {
            long start = Stopwatch.GetTimestamp();
            host.Step();
            // Without this, the time would stop while drawing may still be under way.
            window.Graphics.Api.Finish();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    private static void FillBlocks(EngineHost host)
    {
        // A fixed seed, so that the street is the same in each run and figures can be compared.
        // Another call to random in between shifts everything after it.
        Random random = new(5);
        Material paper = new(Shader.Solid);
        Material shadow = new(Shader.Shadow);
        shadow.SetFloat("_Ground", 1.34f);
        MeshRenderer street = Show("Street", MakeSlab(1800, 0), paper, Vector3.Zero);
        street.SetColor("_Color", new Color(0.95f, 0.92f, 0.86f));
        // One mesh for each template, shared by all blocks that show it.
        Mesh[] props = [host.Content.Load<Mesh>("Prefabs/House")!, host.Content.Load<Mesh>("Prefabs/Grove")!];
        for (int i = 0; i < Columns * Rows; i++)
        {
            // Column and row around the middle: i = 65 is column 5 of row 2, so x = (5 - 15) * 32
            // = -320 and z = (2 - 4) * 32 = -64.
            Vector3 place = new(((i % Columns) - (Columns / 2)) * BlockSize, 0, ((i / Columns) - 4) * BlockSize);
            // The slab is 7 smaller than its block, which leaves the street visible in between.
            MeshRenderer block = Show("Block", MakeSlab(BlockSize - 7, 1.3f), paper, place);
            block.SetColor("_Color", new Color(0.5f + (random.NextSingle() / 2), 0.8f, 0.5f + (random.NextSingle() / 2)));
            block.GameObject.AddComponent<MeshCollider>().Mesh = block.Mesh;

            // The difference of two rounded-down shares, so that the counts add up to exactly
            // 1,500. With 2.5 props a block, i = 0 gets 2 - 0 = 2 and i = 1 gets 5 - 2 = 3.
            // Dividing for each block alone would give 2 everywhere and lose 300.
            Matrix4x4[] places = new Matrix4x4[((i + 1) * Props / (Columns * Rows)) - (i * Props / (Columns * Rows))];
            for (int k = 0; k < places.Length; k++)
            {
                // Up to 8 from the middle of the block, and at 1.3, the height of the slab's top.
                Vector3 corner = new((random.NextSingle() - 0.5f) * 16, 1.3f, (random.NextSingle() - 0.5f) * 16);
                // Turned first and moved after, so that a prop turns on its own spot. The other
                // way round it would swing about the block's centre.
                places[k] = Matrix4x4.CreateRotationY(random.NextSingle() * 6) * Matrix4x4.CreateTranslation(corner);
            }

            // Houses on even blocks, groves on odd ones. As a row has 30 blocks, whole columns are
            // alike: 600 houses and 900 groves.
            MeshRenderer group = Show("Props", props[i % 2], paper, place);
            // One renderer for all props of a block, which gets their places relative to its own.
            group.SetPlaces(places);
            group.Reach = 400;
            Underlay below = group.GameObject.AddComponent<Underlay>();
            below.Material = shadow;
            below.Reach = 250;
        }
    }

    /// <summary>A square with round corners and a rim down to the street.</summary>
    private static Mesh MakeSlab(float size, float height)
    {
        const int Corners = 28;
        List<Vector3> corners = [];
        List<int> triangles = [];
        for (int i = 0; i < Corners; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Corners);
            // The circle is blown up by 1.3 and cut back to the square. Where the cosine or sine
            // exceeds 1 / 1.3, about 0.77, the point lies on a straight side; between those it
            // follows the round corner.
            Vector3 corner = new Vector3(float.Clamp(cos * 1.3f, -1, 1), 0, float.Clamp(sin * 1.3f, -1, 1)) * (size / 2);
            corners.Add(corner + new Vector3(0, height, 0));
            // Two vertices for each corner: the top one at 2i, and this one at 2i + 1, on the
            // ground and 5 % further out. The indices below rely on that order.
            corners.Add(corner * 1.05f);
            // The top vertex of the next corner. After the last one, i = 27, it wraps to 0 and
            // closes the rim.
            int next = (i + 1) % Corners * 2;
            triangles.AddRange([i * 2, next, (i * 2) + 1, next, next + 1, (i * 2) + 1]);
            if (i > 1)
            {
                // The top is a fan from vertex 0. It needs two more corners, so it starts with i =
                // 2 and the triangle 0, 4, 2. This works because the outline is convex.
                triangles.AddRange([0, i * 2, (i * 2) - 2]);
            }
        }

        Mesh mesh = new();
        mesh.SetVertices([.. corners]);
        mesh.SetTriangles([.. triangles]);
        return mesh;
    }

    private static MeshRenderer Show(string name, Mesh mesh, Material material, Vector3 place)
    {
        MeshRenderer renderer = new GameObject(name).AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = material;
        renderer.Transform.Position = place;
        return renderer;
    }

    /// <summary>
    /// Lays 300 graphics over the map, drawn after it by a camera of higher order that doesn't
    /// clear what is there.
    /// </summary>
    private static void FillInterface()
    {
        Camera front = new GameObject("Front").AddComponent<Camera>();
        front.Order = 1;
        front.Clear = CameraClear.Nothing;
        front.Layers = Layers.MaskOf("UI");
        Canvas canvas = new GameObject("Canvas", isRect: true).AddComponent<Canvas>();
        canvas.Camera = front;
        for (int i = 0; i < 300; i++)
        {
            GameObject target = new("Graphic", canvas.Transform, isRect: true);
            RectTransform rect = (RectTransform)target.Transform;
            rect.SizeDelta = new Vector2(60, 40);
            // Two blocks of ten rows with the middle left free: the first 150 go down from 900 to
            // 450, the rest go up from -900 to -450. For i = 150, the row is 10 and y is 500 -
            // 1400 = -900.
            rect.AnchoredPosition = new Vector2((i % 15 * 70) - 500, i < 150 ? 900 - (i / 15 * 50) : (i / 15 * 50) - 1400);
            // A hundred texts and two hundred images.
            if (i % 3 == 0)
            {
                target.AddComponent<Text>().Content = "480";
            }
            else
            {
                target.AddComponent<Image>().Color = new Color(0.3f, 0.7f, 0.5f);
            }
        }
    }
}

/// <summary>Goes round in a small circle.</summary>
internal sealed class Walker : Component
{
    /// <summary>
    /// The centre of the circle, taken once at the start. The monster itself walks 9 away from it.
    /// </summary>
    private Vector3 m_Start;
    private float m_Angle;

    protected override void OnStart() => m_Start = Transform.Position;

    protected override void OnFixedUpdate()
    {
        // By fixed steps, not by frames, so the pace doesn't depend on how fast frames are drawn.
        // A full round takes about 314 of them, as 2π / 0.02.
        m_Angle += 0.02f;
        // Needs a Body on the same object, which the monster template puts there; without one,
        // this throws.
        GetComponent<Body>()!.MoveTo(m_Start + new Vector3(MathF.Sin(m_Angle) * 9, 0, MathF.Cos(m_Angle) * 9));
    }
}

/// <summary>Hears which other monsters come near.</summary>
internal sealed class Neighbour : TriggerReceiver
{
    /// <summary>
    /// Does nothing here or in the two below, so what gets measured is the engine's finding and
    /// reporting of neighbours and not a reaction to them. Colliders uses this class for the same
    /// purpose.
    /// </summary>
    protected override void OnTriggerEnter(Collider other)
    {
    }

    protected override void OnTriggerStay(Collider other)
    {
    }

    protected override void OnTriggerExit(Collider other)
    {
    }
}
