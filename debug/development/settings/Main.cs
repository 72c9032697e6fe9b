using App.Data;
using App.Field;
using App.Work;
using App.ZanuAccount;
using Fwk.Core;

namespace App.Sequence.Development.DebugSetting;

/// <summary>Asks, before the game begins, where the coming run has its place, its tables and its account from.</summary>
public sealed class Main : ScreenMain<View>
{
    /// <summary>Hands the choices over, and lets the game begin.</summary>
    public void GotoLogo()
    {
        if (decided || view is not { } chosen)
        {
            return;
        }

        GPSManager.DebugSettings.invalid = !chosen.useGPS;
        GPSManager.DebugSettings.location = chosen.location;
        Database.DebugSetting.useLocalMasterData = chosen.useLocalDB;
        MapManager.DebugSettings.useWorldMap = chosen.useWorldMap;
        if (chosen.clearSaveData)
        {
            ZanuAccountManager.ClearAccountAndSession();
            UserData.instance.Reset();
        }

        GoTo("Logo", false);
    }

    protected override void Setup(View view)
    {
        view.Setup(GetComponent<Model>()!);
        view.onClickDecide = GotoLogo;
    }
}
