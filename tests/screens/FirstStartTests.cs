/*
 * Plays the first start of a new player, with GameStart running against a LocalServer and one loop
 * stepping the window frame by frame. The loop notes each change of screen, draws a picture at
 * every sixtieth frame and then touches the screen. The noted order and the absence of errors are
 * checked at the end.
 */
using System;
using System.Collections.Generic;
using System.Threading;
using App.General;
using App.Network;
using Fwk.Scene;
using Server;
using Xunit;

namespace Tests;

/// <summary>The first minutes of a new player in a real window, against the real server; the pictures under artifacts/ are for people to look at.</summary>
public sealed class FirstStartTests : WindowTest, IDisposable
{
    private readonly LocalServer m_Server = LocalServer.Start(new LocalServerOptions());

    void IDisposable.Dispose()
    {
        // The server goes last, so it still answers while window and engine close.
        Window.Dispose();
        Dispose();
        m_Server.Dispose();
    }

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void FromTheLogoToTheMap(string language)
    {
        NetworkConfig.Server = m_Server.Address;
        GameStart.Run(Host, language);
        List<string> screens = [];
        Patience patience = new();
        int picture = 0;
        int frames = 0;
        // Home must stand for 61 frames, one more than the 60 after which its picture is drawn.
        while (screens.Count == 0 || screens[^1] != "Home" || frames < 61)
        {
            Assert.True(!patience.IsOver, $"Still at {string.Join(", ", screens)}: {string.Join('\n', Errors)}");
            string screen = SequenceManager.instance?.sequenceName ?? "";
            if (screen.Length > 0 && (screens.Count == 0 || screens[^1] != screen))
            {
                screens.Add(screen);
                frames = 0;
                // Each screen gets its own patience, so a long way through many screens doesn't
                // use it up.
                patience = new Patience();
            }

            // Whatever shows does so for longer than ten frames.
            Host.Drawing.Painter = frames % 10 == 9 ? Window.Painter : null;
            Step();
            Thread.Sleep(1);
            if (++frames % 60 == 0)
            {
                Host.Sprites.Finish();
                Draw($"start-{language}-{++picture:D2}-{screen}");
                StartPlayer.Touch(Host);
            }
        }

        Assert.Equal(["Logo", "Loading", "Title", "PlayerCreation", "Prologue", "Home"], screens);
        Assert.Empty(Errors);
    }
}
