using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>What it costs to scroll through 10,000 rows of icons, in all the ways there are.</summary>
internal static class RecyclingLists
{
    private const int Runs = 3;
    private const int Frames = 120;
    private const float Frame = 1f / 60;

    /// <summary>A quarter of a frame at 60 a second: the rest is for the screen around the list.</summary>
    private const double MostMilliseconds = 1000.0 / 60 / 4;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("machimekuri-").FullName;
        try
        {
            ListContent.Write(folder);
            return [.. Measure(folder, "Vertical", Vector2.UnitY), .. Measure(folder, "Horizontal", -Vector2.UnitX)];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <param name="folder">With the templates.</param>
    /// <param name="name">Of the list's template.</param>
    /// <param name="forwards">The way that a finger goes to see what comes later.</param>
    private static List<Figure> Measure(string folder, string name, Vector2 forwards)
    {
        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = folder, CacheFolder = folder });
        host.Drawing.Painter = new MeshPainter();
        Canvas canvas = new GameObject("Canvas", isRect: true).AddComponent<Canvas>();
        canvas.Camera = new GameObject("Camera").AddComponent<Camera>();
        ListScreen screen = GameObject.Instantiate(host.Content.Load<GameObject>($"Prefabs/{name}")!, canvas.Transform).GetComponent<ListScreen>()!;
        host.Step(Frame);
        if (host.Content.Faults.Count > 0 || screen.Content.itemList is not { } rows)
        {
            throw new InvalidOperationException(string.Join('\n', host.Content.Faults));
        }

        RectTransform view = screen.List.Viewport!;
        float length = view.Rect.Size[screen.List.Vertical ? 1 : 0];
        List<Figure> figures = [new($"{name} list: rows made of 10,000", rows.Count, MathF.Ceiling(length / screen.Content.itemSize) + 1)];

        // On an icon, not between two.
        Vector2 icon = PlaceOf(view, new Vector2(0.12f));
        RectTransform bar = (RectTransform)screen.Transform.Find("Bar")!;
        Vector2 barWay = screen.List.Vertical ? -Vector2.UnitY : Vector2.UnitX;
        (string Name, Action Begin, Action<int> Continue)[] gestures =
        [
            ("drag", () => Press(host, icon, forwards * 20), i => host.Input.Move(0, icon + (forwards * Swing(i, 350)))),
            ("fling", () => Fling(host, icon, forwards), _ => { }),
            ("fling back", () => Fling(host, icon, -forwards), _ => { }),
            ("wheel", () => { }, i => host.Input.Wheel(icon, i < Frames / 3 ? 1 : -1)),
            ("scroll bar", () => Press(host, PlaceOf(bar, barWay * -0.4f), barWay), i => host.Input.Move(0, PlaceOf(bar, barWay * (Swing(i, 0.8f) - 0.4f)))),
        ];

        foreach ((string gesture, Action begin, Action<int> go) in gestures)
        {
            double[] fastest = [.. Enumerable.Repeat(double.MaxValue, Frames)];
            long bytes = 0;
            int shown = screen.ShownRows;
            for (int run = 0; run < Runs; run++)
            {
                // From the same place each time, far from both ends.
                screen.List.NormalizedPosition = new Vector2(0.5f);
                begin();
                bytes = Scroll(host, screen, go, fastest);
                foreach (Finger finger in host.Input.Fingers)
                {
                    host.Input.Release(finger.Id, finger.Position);
                }

                host.Step(Frame);
            }

            if (screen.ShownRows - shown < Runs * 5)
            {
                throw new InvalidOperationException($"The {name} list didn't scroll by {gesture}.");
            }

            figures.Add(new Figure($"{name} list, {gesture}: bytes besides texts", bytes, 0));
            figures.Add(new Figure($"{name} list, {gesture}: slowest frame in ms", fastest.Max(), MostMilliseconds));
        }

        return figures;
    }

    /// <summary>Notes the time of each frame where it is better than before; gives the bytes that went into anything but new texts.</summary>
    private static long Scroll(EngineHost host, ListScreen screen, Action<int> go, double[] fastest)
    {
        long texts = screen.TextBytes;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            go(i);
            host.Step(Frame);
            fastest[i] = Math.Min(fastest[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return GC.GetAllocatedBytesForCurrentThread() - before - (screen.TextBytes - texts);
    }

    /// <summary>Presses and moves far enough for the drag to begin.</summary>
    private static void Press(EngineHost host, Vector2 place, Vector2 way)
    {
        host.Input.Press(0, place);
        host.Step(Frame);
        host.Input.Move(0, place + way);
        host.Step(Frame);
    }

    private static void Fling(EngineHost host, Vector2 place, Vector2 way)
    {
        Press(host, place, way * 20);
        for (int i = 1; i <= 6; i++)
        {
            host.Input.Move(0, place + (way * (20 + (i * 60))));
            host.Step(Frame);
        }

        host.Input.Release(0, place + (way * 380));
        host.Step(Frame);
    }

    /// <summary>There and back again within the frames of a run.</summary>
    private static float Swing(int frame, float most) => most * MathF.Sin(MathF.PI * frame / Frames);

    /// <summary>A place on the screen, in shares of a rectangle from its icon.</summary>
    private static Vector2 PlaceOf(RectTransform rect, Vector2 share) => CanvasPlane.WorldToScreen(
        rect.TransformPoint(new Vector3(rect.Rect.Center + (rect.Rect.Size * share), 0)), rect.GameObject.GetComponentInParent<Canvas>()!.Camera);
}
