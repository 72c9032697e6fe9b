using System;
using System.Collections.Generic;
using System.Linq;
using System.IO;
using App.Network;
using Engine;
using Fwk.Scene;
using Server;
using Tests.Servers;

namespace Tests;

/// <summary>Base of tests that play the real game against the local server.</summary>
public abstract class ServedGameTest : GameTest, IDisposable
{
    private readonly LocalServerOptions m_Options;

    /// <summary>No guardian stands in the player's way.</summary>
    /// <param name="isForDevelopers">The player can be given things.</param>
    protected ServedGameTest(bool isForDevelopers = false)
        : this(new LocalServerOptions { IsForDevelopers = isForDevelopers, OwnNumbers = "open a block,,guardian,,,0" })
    {
    }

    /// <param name="options">A players' folder without a path lies beside the game's own data.</param>
    protected ServedGameTest(LocalServerOptions options)
    {
        options.DataFolder = options.DataFolder is { } folder ? Path.Combine(DataFolder, folder) : null;
        m_Options = options;
        Server = StartServers();
    }

    protected static string Screen => SequenceManager.instance!.sequenceName;

    protected LocalServer Server { get; private set; }

    /// <summary>The servers', for tests that have given them one.</summary>
    protected SetClock ServerClock => (SetClock)m_Options.Clock;

    void IDisposable.Dispose()
    {
        Dispose();
        Server.Dispose();
    }

    /// <summary>Whoever plays on needs a restart of the game, too. Only players in a file are still there.</summary>
    protected void RestartServers()
    {
        Server.Dispose();
        Server = StartServers();
    }

    /// <summary>From the logo or any later screen of the start; makes a player when there is none.</summary>
    protected void StepToMap() => StartPlayer.GoToMap(Host, StepUntil);

    /// <summary>To the map as somebody who knows the game: it explains nothing there.</summary>
    protected void StepToFreeMap() => StartPlayer.GoToFreeMap(Host, StepUntil);

    /// <summary>Nobody means to play through a lost connection's dialog.</summary>
    protected override void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Host.StepInTime();
        }
    }

    protected override void StepUntil(Func<bool> condition)
    {
        try
        {
            base.StepUntil(condition);
        }
        catch (TimeoutException)
        {
            IEnumerable<string> texts = DialogTest.OpenDialogs.SelectMany(dialog => dialog.GetComponentsInChildren<Text>()).Select(text => text.Content);
            throw new TimeoutException($"Still at {Screen}. Told: {string.Join(" ", texts)}. Errors: {string.Join("; ", Errors)}");
        }
    }

    private LocalServer StartServers()
    {
        LocalServer server = LocalServer.Start(m_Options);
        NetworkConfig.Server = server.Address;
        return server;
    }
}
