using System;
using App.Field;
using App.General;
using App.Network.Entity.Player;
using App.Work;
using Engine;
using Fwk.Scene;

namespace Tests;

/// <summary>Opens the game on the map, as for a player of whom nothing is left to fetch.</summary>
internal static class HomeScreen
{
    public static void Open(EngineHost host)
    {
        GameStart.Run(host);
        host.Step();
        host.Step();
        AppManager.instance!.InitializeGame();
        UserData.instance.playerId = "1";
        MasterTables.Load(host);
        GameWork.instance!.ReflectPlayer(new Player { id = "1", name = "はる", skinId = 109010101, hp = 60, mp = 20, rankExp = "30", pendingRankExp = "0" });
        GameWork.UpdateRequest marks = GameWork.instance.GetUpdateRequest();
        Array.ForEach(marks.GetType().GetFields(), mark => mark.SetValue(marks, false));
        SequenceManager.instance!.RequestChange("Home", false);
        host.StepUntil(() => MapManager.instance is { zoomLevel: > 0 });
        for (int i = 0; i < 20; i++)
        {
            host.Step();
        }
    }

    /// <summary>From now on only the test walks over the map: the screen does nothing of its own.</summary>
    public static void Hold() => SequenceManager.instance!.GameObject.GetComponentInChildren<App.Sequence.Home.Controller>()!.Enabled = false;
}
