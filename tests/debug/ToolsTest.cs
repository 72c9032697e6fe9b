using App.Development;
using App.General;
using Fwk.DebugSystem.DebugMenu;
using Fwk.Scene;

namespace Tests;

/// <summary>Base of tests that play the game as developers have it: with the tools, and from the settings on.</summary>
public abstract class ToolsTest() : ServedGameTest(isForDevelopers: true)
{
    protected static Manager Menu => Manager.instance!;

    protected override string? MoreContentFolder => Program.ContentFolder;

    protected void StartTools()
    {
        GameStart.Run(Host, "Japanese", "DebugSetting");
        Host.Scenes.LoadResident("Tools");
        StepUntil(() => Screen == "DebugSetting" && Menu is not null);
        Step(30);
    }

    /// <summary>Slides the menu in.</summary>
    protected void OpenMenu()
    {
        Host.Tap("OpenButton");
        StepUntil(() => Menu.phase == Manager.Phase.StandbyOpen);
    }

    protected static T Get<T>()
        where T : class => SequenceManager.instance!.GameObject.GetComponentInChildren<T>()!;

    /// <summary>To the map, as a new player.</summary>
    protected void StartGame()
    {
        StartTools();
        Host.Tap("DecideButton");
        StepUntil(() => Screen == "Logo");
        StartPlayer.GoToFreeMap(Host, StepUntil);
    }

    /// <summary>Until the map lies open before the player.</summary>
    protected void WaitForMap()
    {
        StepUntil(() => Waiting.IsOpen("Home"));
        Host.Rest();
    }

    /// <summary>Back to the map by the screen's own button.</summary>
    protected void Leave()
    {
        Host.Tap("TitleBar/BackButton");
        StepUntil(static () => Screen == "Home");
    }

    protected void Open(string screen)
    {
        SequenceManager.instance!.RequestChange(screen, false);
        StepUntil(() => Waiting.IsOpen(screen));
        Step(20);
    }
}
