/*
 * Starts the desktop game's own server on a broken player file and checks that the error is shown,
 * and that OK tries again once the file is gone.
 */
using System.IO;
using App.General;
using App.Network;
using Desktop;
using Engine;
using Xunit;

namespace Tests;

public sealed class OwnServerTests : EngineTest
{
    [Fact]
    public void WhatKeepsItFromStartingIsToldUntilItIsMended()
    {
        Directory.CreateDirectory(DataFolder);
        string players = Path.Combine(DataFolder, "players.db");
        File.WriteAllText(players, "no players, but enough letters to be taken for a file of them");
        GameStart.Run(Host, "English");
        using OwnServer server = new(Host, isForDevelopers: false);
        StepUntil(() => GameObject.Find("ButtonOK") is not null);
        Assert.Contains(Errors, static error => error.Contains("not a database"));

        File.Delete(players);
        Host.Tap("ButtonOK");
        // The address is filled in only when the server runs, so it marks the successful second
        // try.
        StepUntil(() => NetworkConfig.Server.Length > 0);
        Assert.Null(GameObject.Find("ButtonOK"));
    }
}
