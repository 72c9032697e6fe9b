/*
 * Builds the developers' menu once at start, then destroys the object it sits on. OnStart calls
 * CreateDebugMenu, which instantiates the tools under the system root of the interface and ties
 * each to a switch or button; they hang under that root and so outlive this component. Pages that
 * belong to single screens are exchanged by a handler registered with SequenceManager. UIRoot and
 * SequenceManager must both exist before OnStart, since their instances are used there without a
 * null check.
 */
using System;
using System.Globalization;
using App.Network;
using App.Sequence.Development;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.DebugSystem;
using Fwk.DebugSystem.DebugMenu;
using FPSGraph = Fwk.DebugSystem.FPSGraph;
using UIConsole = Fwk.DebugSystem.UIConsole;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.General;

/// <summary>Brings the developers' tools up, with the menu that leads to each of them.</summary>
public sealed class DebugSystemInitializer : Component
{
    private const string GeneralPage = "全体";
    private const string Canvas = "Canvas";

    /// <summary>
    /// Each name is both the label of its button and the scene that is asked for, so changing one
    /// here changes where the button leads.
    /// </summary>
    private static readonly string[] s_SceneNames =
    [
        "Logo", "BattleTest", "ApiTest", "GpsTest", "SoundTest", "PackedFileTest", "TestTimeline", "ActionViewer", "EffectViewer", "ItemViewer",
        "MonsterViewer", "PlaceViewer", "PropsViewer", "Viewer2D", "Home",
    ];

    [Authored] private GameObject m_DebugMenuPrefab = null!;
    [Authored] private GameObject m_ConsolePrefab = null!;
    [Authored] private GameObject m_GraphPrefab = null!;
    [Authored] private GameObject m_HoldingsPrefab = null!;
    [Authored] private GameObject m_CanvasCheckerPrefab = null!;
    [Authored] private GameObject m_BattleViewPrefab = null!;
    [Authored] private GameObject m_MapReadOutPrefab = null!;

    /// <summary>The menu stays for the rest of the run.</summary>
    public void CreateDebugMenu()
    {
        Transform root = UIRoot.instance!.FindRoot(UIRoot.System)!.Transform;
        Manager menu = Utilities.Instantiate(m_DebugMenuPrefab, root)!.GetComponentInChildren<Manager>()!;
        UIConsole.Manager console = Utilities.Instantiate<UIConsole.Manager>(m_ConsolePrefab, root)!;
        // The starting value and the initial call go together: the callback gets false at once, so
        // the tool is hidden however its prefab was saved.
        menu.AddToggle(GeneralPage, "Console", console.SetDisplay, false, initialCall: true);
        FPSGraph.Manager graph = Utilities.Instantiate<FPSGraph.Manager>(m_GraphPrefab, root)!;
        menu.AddToggle(GeneralPage, "FPS Counter", graph.SetDisplayFPSCounter, false, initialCall: true);
        menu.AddToggle(GeneralPage, "FPS Graph", graph.SetDisplayFPSGraph, false, initialCall: true);
        // The memory display sits somewhere below the graph's object. Inactive children are
        // searched too, so it is found even while its object is switched off.
        menu.AddToggle(GeneralPage, "Memory", graph.GameObject.GetComponentInChildren<FPSGraph.Memory>(includeInactive: true)!.SetDisplay, false, initialCall: true);
        Holdings holdings = Utilities.Instantiate<Holdings>(m_HoldingsPrefab, root)!;
        menu.AddToggle(GeneralPage, "Back Key", holdings.SetDisplayBackKey, false, initialCall: true);
        menu.AddToggle(GeneralPage, "Asset Bundles", holdings.SetDisplayAssetBundles, false, initialCall: true);
        RootListGroup scenes = menu.AddListGroup(GeneralPage, "Scene List", 512, 320, 64);
        foreach (string name in s_SceneNames)
        {
            scenes.AddButton(name, chosen =>
            {
                // "Home" is not passed on as it stands: WayBack.screen is read at the click and
                // decides the screen. Other names go through unchanged.
                SequenceManager.instance?.RequestChange(chosen == "Home" ? WayBack.screen : chosen, false);
                menu.OnClickClose();
            });
        }

        menu.AddSpace(GeneralPage, 32);
        menu.AddButton(GeneralPage, "塗りWeb", () => NoticeWindow.Show("SYSTEM_DIALOG_INFORMATION", NetworkConfig.GetPaintWebEndpoint(), null, null));
        menu.AddButton(GeneralPage, "塗りWeb(外部)", () => EngineHost.Current.Devices.Browser.Open(NetworkConfig.GetPaintWebEndpoint()));
        menu.AddSpace(GeneralPage, 32);
        menu.AddButton(GeneralPage, "コピーPlayerID", () => Clipboard.SetText(UserData.instance.playerId));
        menu.AddButton(GeneralPage, "設定をログへ", static () => Log.Info(UserData.instance.ToString()));
        // No initial call here: SetCanvasChecker instantiates the prefab when it finds none, so a
        // call now would create the checker before anybody asked for it.
        menu.AddToggle(Canvas, "CanvasChecker", SetCanvasChecker, false, initialCall: false);
        CaptureScreenshot screenshot = CreateCaptureScreenshot();
        // The clock is read at each click, not while the menu is built; a picture taken at
        // 14:07:09 gets a name that ends in 140709.
        menu.AddButton(Canvas, "Screenshot", () => screenshot.Take(DateTime.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)));
        PurchasePage.AddPurchaseDebugMenu(menu);
        // The pages are made once and held by the handler, so what a page keeps in its fields
        // lasts from one visit of its screen to the next.
        AddFeaturePages(menu, new BattlePage(m_BattleViewPrefab), new HomePage(m_MapReadOutPrefab), new BagPage(), new DictionaryPage());
    }

    /// <summary>Each comes and goes with its screen.</summary>
    private static void AddFeaturePages(Manager menu, params IFeaturePage[] pages)
    {
        // Captured by the handler below, so it outlasts this method and remembers which page is in
        // the menu.
        IFeaturePage? current = null;
        SequenceManager.instance!.AddPreCreateEvent(name =>
        {
            // The old page must go first. When the same screen is entered again, both are the same
            // object, and the other order would remove what had just been added. A screen without
            // a page leaves null here.
            current?.RemoveDebugMenu(menu);
            current = Array.Find(pages, page => page.screen == name);
            current?.AddDebugMenu(menu);
        });
    }

    /// <summary>Writes pictures of the screen, from any scene.</summary>
    private static CaptureScreenshot CreateCaptureScreenshot()
    {
        GameObject camera = new("CaptureScreenshot");
        camera.AddComponent<StaticObject>();
        return camera.AddComponent<CaptureScreenshot>();
    }

    /// <summary>Makes it the first time.</summary>
    private void SetCanvasChecker(bool value)
    {
        // Runs after this component is destroyed, because the menu holds the delegate. It
        // therefore looks the checker up under the root and needs nothing of its own but the
        // prefab.
        Transform root = UIRoot.instance!.FindRoot(UIRoot.System)!.Transform;
        CanvasChecker checker = root.GameObject.GetComponentInChildren<CanvasChecker>(includeInactive: true) ?? Utilities.Instantiate<CanvasChecker>(m_CanvasCheckerPrefab, root)!;
        checker.GameObject.SetActive(value);
    }

    protected override void OnStart()
    {
        CreateDebugMenu();
        GameObject.Destroy();
    }
}
