using System;
using App.Network;
using Fwk.Scene;
using Server;

namespace Tests;

/// <summary>Base of tests that play the real game against the local server.</summary>
public abstract class ServedGameTest : GameTest, IDisposable
{
    /// <summary>No guardian stands in the player's way.</summary>
    /// <param name="isForDevelopers">The player can be given things.</param>
    protected ServedGameTest(bool isForDevelopers = false)
        : this(new LocalServerOptions { IsForDevelopers = isForDevelopers, OwnNumbers = "open a block,,guardian,,,0" })
    {
    }

    protected ServedGameTest(LocalServerOptions options)
    {
        Server = LocalServer.Start(options);
        NetworkConfig.Server = Server.Address;
    }

    protected static string Screen => SequenceManager.instance!.sequenceName;

    protected LocalServer Server { get; }

    void IDisposable.Dispose()
    {
        Dispose();
        Server.Dispose();
    }

    /// <summary>From the logo or any later screen of the start; makes a player when there is none.</summary>
    protected void StepToMap() => StartPlayer.GoToMap(Host, StepUntil);

    /// <summary>To the map as somebody who knows the game: it explains nothing there.</summary>
    protected void StepToFreeMap() => StartPlayer.GoToFreeMap(Host, StepUntil);

    protected override void StepUntil(Func<bool> condition)
    {
        try
        {
            base.StepUntil(condition);
        }
        catch (TimeoutException)
        {
            throw new TimeoutException($"Still at {Screen}. Errors: {string.Join("; ", Errors)}");
        }
    }
}
