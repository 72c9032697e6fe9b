/*
 * Holds the engine's whole frame against BareFrame, which draws the same batches without looking
 * at objects, so that the ratio shows what the engine's own work adds. Measure fills a world of
 * renderers and a canvas, warms up and only then creates the bare counterpart from the batches of
 * the last frame. After the ratio it counts draws and allocated bytes, once with steady texts and
 * once with texts that change each frame. Mover keeps a part of the world turning, so that the
 * frames aren't all alike.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Engine;
using Engine.Native;
using Tests;

namespace Bench;

/// <summary>A full screen, as the map with its interface is, against the same batches drawn bare in ready order.</summary>
internal static class SteadyFrame
{
    private const int Renderers = 2000;
    private const int Meshes = 40;
    /// <summary>
    /// Forty is a multiple of twenty, so a mesh comes with the same material each time: 40 pairs,
    /// not 800. That leaves five of the 45 allowed draws for the interface.
    /// </summary>
    private const int Materials = 20;
    private const int Moving = 200;
    private const int Images = 300;
    private const int Texts = 100;
    private const int Runs = 201;

    public static IEnumerable<Figure> Measure()
    {
        VirtualScreen.Start();
        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions { ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"), DataFolder = folder, CacheFolder = folder });
        using Window window = new("Bench", Color.Clear, height: 960, isSmooth: false);
        window.Show(host);
        Camera world = NewCamera("World", 0);
        Camera front = NewCamera("Front", 1);
        front.Clear = CameraClear.Nothing;
        // No layer at all: this camera is there for its canvas and shows nothing of the world. It
        // doesn't clear either, or the world drawn before it would be gone.
        front.Layers = 0;
        List<Text> texts = FillCanvas(front);
        FillWorld();
        // Added after FillWorld, because it looks for the moving objects once, when it starts.
        Mover mover = new GameObject("Mover").AddComponent<Mover>();
        WarmUp(Frame);

        // Must follow the warm-up, since it copies the batches that the cameras have by then.
        BareFrame bare = new(window, world, front);
        yield return new Figure("Steady frame: against its batches drawn bare", Sampling.Ratio(Runs, Frame, bare.Draw), 1.15);
        // Ratio ends with a bare drawing, so a normal frame has to run before its draws are
        // counted.
        Frame();
        yield return new Figure("Steady frame: draws", window.DrawCount, 45);
        yield return new Figure("Steady frame: bytes allocated", Sampling.Allocated(Frame), 0);

        // Two ready strings, so that changing the texts allocates nothing by itself. The turn is
        // raised first, so the first frame sets "9,041" in place of the "12,480" from FillCanvas,
        // and each later one differs from the one before.
        string[] contents = ["12,480", "9,041"];
        int turn = 0;
        yield return new Figure("Steady frame: bytes allocated, texts changing", Sampling.Allocated(ChangeTexts), 0);
        Directory.Delete(folder, recursive: true);

        void Frame()
        {
            host.Step();
            // Waits for the card, so that a time includes the drawing and no work spills over into
            // the next measurement.
            window.Graphics.Api.Finish();
        }

        void ChangeTexts()
        {
            turn++;
            foreach (Text text in texts)
            {
                text.Content = contents[turn % 2];
            }

            Frame();
        }
    }

    /// <summary>Gives the compiler the time to do its best.</summary>
    private static void WarmUp(Action frame)
    {
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < 3)
        {
            frame();
        }
    }

    private static Camera NewCamera(string name, int order)
    {
        Camera camera = new GameObject(name).AddComponent<Camera>();
        camera.Order = order;
        camera.Transform.Position = new Vector3(0, 0, -100);
        return camera;
    }

    private static void FillWorld()
    {
        Mesh[] meshes = new Mesh[Meshes];
        for (int i = 0; i < Meshes; i++)
        {
            MeshBuilder builder = new();
            Box box = GameObject.CreateTemplate("Box", isRect: false).AddComponent<Box>();
            // Sizes from 0.5 to 0.89, so that the forty meshes really differ.
            box.Size = new Vector3(0.5f + (i * 0.01f));
            box.Build(builder);
            meshes[i] = Mesh.Of(builder);
        }

        Material[] materials = new Material[Materials];
        for (int i = 0; i < Materials; i++)
        {
            materials[i] = new Material(Shader.Solid);
            materials[i].SetColor("_Color", new Color(i / (float)Materials, 0.5f, 0.5f));
        }

        for (int i = 0; i < Renderers; i++)
        {
            // Mover picks its objects by this name, so it must match there.
            MeshRenderer renderer = new GameObject(i < Moving ? "Moving" : "Standing").AddComponent<MeshRenderer>();
            renderer.Mesh = meshes[i % Meshes];
            renderer.Material = materials[i % Materials];
            // Forty to a row: i = 85 gives x = -15, y = -23, z = 1.
            renderer.Transform.Position = new Vector3((i % 40) - 20, (i / 40) - 25, i % 7);
        }
    }

    private static List<Text> FillCanvas(Camera camera)
    {
        Canvas canvas = new GameObject("Canvas", isRect: true).AddComponent<Canvas>();
        canvas.Camera = camera;
        for (int i = 0; i < Images; i++)
        {
            Place(canvas, i, 40).AddComponent<Image>().Color = new Color(0.3f, 0.7f, 0.5f);
        }

        List<Text> texts = [];
        for (int i = 0; i < Texts; i++)
        {
            // Takes the place of every third image, 0 to 297, so that the texts spread over the
            // whole canvas and lie on images.
            Text text = Place(canvas, i * 3, 100).AddComponent<Text>();
            text.Content = "12,480";
            texts.Add(text);
        }

        return texts;
    }

    private static GameObject Place(Canvas canvas, int number, float width)
    {
        GameObject target = new("Graphic", canvas.Transform, isRect: true);
        RectTransform rect = (RectTransform)target.Transform;
        rect.SizeDelta = new Vector2(width, 40);
        // Fifteen to a row: number 31 is in column 1 of row 2, which gives x = -430 and y = -720.
        rect.AnchoredPosition = new Vector2((number % 15 * 70) - 500, (number / 15 * 90) - 900);
        return target;
    }

    /// <summary>Turns what moves a little each frame.</summary>
    private sealed class Mover : Component
    {
        private readonly List<Transform> m_Moving = [];

        private int m_Turn;

        protected override void OnStart()
        {
            // Looks at roots alone, and once: an object that is added later or has a parent won't
            // turn.
            foreach (GameObject root in EngineHost.Current.Scenes.Active.Roots)
            {
                if (root.Name == "Moving")
                {
                    m_Moving.Add(root.Transform);
                }
            }
        }

        protected override void OnUpdate()
        {
            m_Turn++;
            foreach (Transform moving in m_Moving)
            {
                moving.LocalRotation = Rotations.Euler(0, m_Turn * 3, 0);
            }
        }
    }
}
