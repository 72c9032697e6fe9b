using App.Network;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.DebugSystem.DebugMenu;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.General;

/// <summary>Brings the developers' tools up, with the menu that leads to each of them.</summary>
public sealed class DebugSystemInitializer : Component
{
    private const string kGeneral = "全体";

    private static readonly string[] s_SceneNames =
    [
        "Logo", "BattleTest", "ApiTest", "GpsTest", "SoundTest", "PackedFileTest", "TestTimeline", "ActionViewer", "EffectViewer", "ItemViewer",
        "MonsterViewer", "PlaceViewer", "PropsViewer", "Viewer2D", "Home",
    ];

    [Authored] private GameObject m_DebugMenuPrefab = null!;

    /// <summary>The menu stays for the rest of the run.</summary>
    public void CreateDebugMenu()
    {
        Manager menu = Utilities.Instantiate(m_DebugMenuPrefab, UIRoot.instance!.FindRoot(UIRoot.System)!.Transform)!.GetComponentInChildren<Manager>()!;
        RootListGroup scenes = menu.AddListGroup(kGeneral, "Scene List", 512, 320, 64);
        foreach (string name in s_SceneNames)
        {
            scenes.AddButton(name, chosen =>
            {
                SequenceManager.instance?.RequestChange(chosen, false);
                menu.OnClickClose();
            });
        }

        menu.AddSpace(kGeneral, 32);
        menu.AddButton(kGeneral, "塗りWeb", () => NoticeWindow.Show("SYSTEM_DIALOG_INFORMATION", NetworkConfig.GetPaintWebEndpoint(), null, null));
        menu.AddButton(kGeneral, "塗りWeb(外部)", () => EngineHost.Current.Devices.Browser.Open(NetworkConfig.GetPaintWebEndpoint()));
        menu.AddSpace(kGeneral, 32);
        menu.AddButton(kGeneral, "コピーPlayerID", () => Clipboard.SetText(UserData.instance.playerId));
    }

    protected override void OnStart()
    {
        CreateDebugMenu();
        GameObject.Destroy();
    }
}
