/*
 * Creates the map read-out when the page is added and destroys it when the page is removed, with
 * menu switches tied to it in between. Most switches set properties of the read-out and start off
 * at each visit; two write static settings of Field.DebugSetting, which outlive it and are set to
 * true on removal. The choice of direct free running is kept in this page, because the read-out
 * that uses it doesn't last.
 */
using App.Field.Maps;
using App.Field.Objects;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.DebugSystem.DebugMenu;
using Fwk.Graphics;

namespace App.General;

/// <summary>The menu's pages on the map: what is told of it, and walks without positioning.</summary>
internal sealed class HomePage(GameObject readOutPrefab) : IFeaturePage
{
    private const string Map = "マップ";
    private const string Home = "ホーム";
    private const string FreeRun = "フリーラン";
    private const float HighestSpeed = 1000;

    private MapReadOut? m_ReadOut;

    /// <summary>Stays for the run.</summary>
    private bool m_FreeRunDirect;

    public string screen => "Home";

    public void AddDebugMenu(Manager menu)
    {
        // The callbacks capture the local, not the field, so they stay tied to this read-out and
        // need no null check.
        MapReadOut readOut = m_ReadOut = Utilities.Instantiate<MapReadOut>(readOutPrefab, UIRoot.instance!.FindRoot(UIRoot.System)!.Transform)!;
        menu.AddToggle(Map, "街区ID表示", value => readOut.displayBlockId = value, false, initialCall: false);
        menu.AddToggle(Map, "街区の状態表示", value => readOut.displayBlockState = value, false, initialCall: false);
        menu.AddToggle(Map, "速度制限表示", static value => Field.DebugSetting.displaySpeedAlert = value, Field.DebugSetting.displaySpeedAlert, initialCall: false);
        menu.AddToggle(Map, "時速表示", value => readOut.displaySpeedKPH = value, false, initialCall: false);
        menu.AddToggle(Map, "ズームレベル表示", value => readOut.displayZoomLevel = value, false, initialCall: false);
        menu.AddToggle(Map, "カメラ回転の上下方向を逆に", static value => Field.DebugSetting.pitchingDirection = value, Field.DebugSetting.pitchingDirection, initialCall: false);
        menu.AddToggle(Map, "カメラ操作デバグ", value => readOut.cameraManipulateDebug = value, false, initialCall: false);
        menu.AddButton(Map, "街区に時刻の印", readOut.MarkBlock);
        menu.AddButton(Map, "街区IDをログへ", static () => CityBlockManager.instance?.GetIdsStrings().ForEach(Log.Info));
        // Asked only while the page is being added; a change afterwards shows in the menu at the
        // next visit.
        if (GPSManager.DebugSettings.invalid)
        {
            // A new read-out knows nothing of the last visit, so the initial call hands it the
            // choice kept in the field.
            menu.AddToggle(FreeRun, "直接指定", value => readOut.freeRunDirect = m_FreeRunDirect = value, m_FreeRunDirect, initialCall: true);
            // The player is looked up again at each move of the slider. If there is none, the
            // value is dropped; if there is none yet while the menu is built, the slider starts at
            // 1.
            menu.AddSlider(FreeRun, "歩く速さ", static value => Player?.moveSpeed = value, Player?.moveSpeed ?? 1, 1, HighestSpeed, true, initialCall: false);
        }

        menu.AddToggle(Home, "デバッグビュー", readOut.SetDebugWindow, true, initialCall: false);
    }

    public void RemoveDebugMenu(Manager menu)
    {
        menu.Remove(Map);
        // Called whether or not the group was added, so Remove has to accept a name it doesn't
        // know.
        menu.Remove(FreeRun);
        menu.Remove(Home);
        m_ReadOut?.GameObject.Destroy();
        m_ReadOut = null;
        Field.DebugSetting.pitchingDirection = Field.DebugSetting.displaySpeedAlert = true;
    }

    /// <summary>
    /// Null as long as the game's work, its player or the object manager is missing, so callers
    /// have to allow for it.
    /// </summary>
    private static CharacterObjectController? Player => GameWork.instance?.playerWork is { } player ? CharacterObjectManager.instance?.Get(player.uniqId) : null;
}
