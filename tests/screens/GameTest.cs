using App.General;
using Engine;
using Fwk.Scene;

namespace Tests;

/// <summary>Base of tests that play the real game from its first screen on.</summary>
public abstract class GameTest : EngineTest
{
    protected void StartGame(string? language = null) => GameStart.Run(Host, language);

    /// <summary>Starts the game and goes on to a screen at once.</summary>
    protected void StartGameAt(string screen)
    {
        StartGame();
        Step(2);
        SequenceManager.instance!.RequestChange(screen, false);
        Step(60);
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
