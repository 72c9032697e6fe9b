using System;
using App.Network;
using App.Work;
using Fwk.Graphics;
using Fwk.Scene;
using Server;

namespace Tests;

/// <summary>Base of tests that play the real game against the local server.</summary>
public abstract class ServedGameTest : GameTest, IDisposable
{
    /// <param name="isForDevelopers">The player can be given things.</param>
    protected ServedGameTest(bool isForDevelopers = false)
    {
        Server = LocalServer.Start(new LocalServerOptions { IsForDevelopers = isForDevelopers });
        NetworkConfig.Server = Server.Address;
    }

    protected static string Screen => SequenceManager.instance!.sequenceName;

    protected LocalServer Server { get; }

    void IDisposable.Dispose()
    {
        Dispose();
        Server.Dispose();
        NetworkConfig.Server = "";
    }

    /// <summary>From the logo or any later screen of the start; makes a player when there is none.</summary>
    protected void StepToMap() => StepUntil(() =>
    {
        if (Screen is not ("" or "Logo" or "Loading" or "Home"))
        {
            StartPlayer.Touch(Host);
        }

        return Screen == "Home" && Fade.instance is { isPlaying: false };
    });

    /// <summary>To the map, and through what the game tells a new player there.</summary>
    protected void StepToFreeMap()
    {
        StepToMap();
        StepUntil(() =>
        {
            StartPlayer.Touch(Host);
            return UserData.instance.tutorialPhase != TutorialPhase.Phase1;
        });
        Step(60);
    }

    /// <summary>Steps frames until something has happened, however busy the machine is.</summary>
    protected void StepUntil(Func<bool> condition)
    {
        try
        {
            MasterTables.StepUntil(Host, condition);
        }
        catch (TimeoutException)
        {
            throw new TimeoutException($"Still at {Screen}. Errors: {string.Join("; ", Errors)}");
        }
    }
}
