using App.General;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Base of tests that play the real game from its first screen on.</summary>
public abstract class GameTest : EngineTest
{
    protected const string NoScreen = "Nowhere";

    protected void StartGame(string? language = null) => GameStart.Run(Host, language);

    /// <summary>Starts the game and leaves its first screen for one that isn't there: over the map nothing shows but what the test opens, and the game plays on.</summary>
    protected void StartGameWithoutScreen()
    {
        StartGame();
        Step(2);
        SequenceManager.instance!.RequestChange(NoScreen, false);
        Step(60);
        Assert.Contains($"There is no screen Prefabs/Sequence/{NoScreen}/Main", Assert.Single(Errors));
        Errors.Clear();
        Host.Scenes.Load("Map");
        Step(2);
    }

    /// <summary>Steps until an object of that name shows; fails the test when it never does.</summary>
    protected GameObject WaitFor(string name, int frames = 300)
    {
        for (int i = 0; i < frames && GameObject.Find(name) is null; i++)
        {
            Step();
        }

        return Host.FindShown(name);
    }
}
