/*
 * Switches on the frame counter, graph, memory, console and back key read-outs together, draws
 * them for somebody to look at, and then tests the screenshot writer. The writer is first given a
 * folder that does not exist, which must log one error, and then the same folder after it was
 * created.
 */
using System.IO;
using App.Development;
using App.General;
using Engine;
using Fwk.DebugSystem;
using Fwk.Graphics;
using SkiaSharp;
using Xunit;
using FPSGraph = Fwk.DebugSystem.FPSGraph;
using UIConsole = Fwk.DebugSystem.UIConsole;

namespace Tests;

public sealed class ReadOutLookTests : WindowTest
{
    protected override string? MoreContentFolder => Program.ContentFolder;

    [Fact]
    public void GraphAndConsoleShowWhatHappensAndTheScreenIsWritten()
    {
        GameStart.Run(Host, "Japanese", "DebugSetting");
        Host.Scenes.LoadResident("Tools");
        Step(60);
        Transform root = UIRoot.instance!.FindRoot(UIRoot.System)!.Transform;
        FPSGraph.Manager graph = root.GameObject.GetComponentInChildren<FPSGraph.Manager>()!;
        graph.SetDisplayFPSCounter(true);
        graph.SetDisplayFPSGraph(true);
        graph.GameObject.GetComponentInChildren<FPSGraph.Memory>(includeInactive: true)!.SetDisplay(true);
        UIConsole.Manager.instance!.SetDisplay(true);
        root.GameObject.GetComponentInChildren<Holdings>()!.SetDisplayBackKey(true);
        Log.Info("A plain word");
        Log.Warning("A warning");
        for (int frame = 0; frame < 120; frame++)
        {
            Step();
            Window.Present();
        }

        Draw("tools-read-outs");
        string folder = Path.Combine(DataFolder, "shots");
        CaptureScreenshot capture = GameObject.Find("CaptureScreenshot")!.GetComponent<CaptureScreenshot>()!;
        // The field is private and found by its name, so renaming it breaks this test when it
        // runs, not when it is built.
        typeof(CaptureScreenshot).GetField("m_Directory", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(capture, folder);
        capture.Take("missing");
        Step(2);
        Assert.Single(Errors);
        Directory.CreateDirectory(folder);
        // The picture is looked for as shot1.png inside the folder, so the "../" in a name must
        // not lead out of it.
        capture.Take("../shot1");
        Step(2);
        using SKBitmap picture = SKBitmap.Decode(Path.Combine(folder, "shot1.png"));
        Assert.Equal((540, 960), (picture.Width, picture.Height));
        // Two points far apart must differ, which a picture of one plain colour would not pass.
        Assert.NotEqual(picture.GetPixel(20, 20), picture.GetPixel(270, 900));
        // Still the one error from the missing folder: the second take added none.
        Assert.Single(Errors);
    }
}
