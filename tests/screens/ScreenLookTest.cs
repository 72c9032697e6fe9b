using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Network;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Server;
using Xunit;
using Environment = App.Field.Environments.Environment;

namespace Tests;

/// <summary>Base of tests that open a screen in the real game, and leave its pictures under artifacts/ for people to look at.</summary>
public abstract class ScreenLookTest : WindowTest
{
    private readonly List<string> m_Faults = [];
    private string m_Language = "";

    /// <summary>Plays to the map as somebody to whom everything is open, and from there into the screen.</summary>
    /// <param name="screen">Its name.</param>
    /// <param name="language">Japanese or English.</param>
    /// <param name="isNight">For screens that leave the map in sight.</param>
    /// <param name="look">Plays on in the screen, and shows what there is to see.</param>
    /// <param name="prepare">Runs on the map before, to give the player what the screen is about; items by <see cref="Give"/>.</param>
    /// <param name="options">Of the server, where the usual ones don't do.</param>
    protected void Open(string screen, string language, bool isNight, Action look, Action? prepare = null, LocalServerOptions? options = null)
    {
        m_Language = language;
        using LocalServer server = LocalServer.Start(options ?? new LocalServerOptions { IsForDevelopers = true });
        NetworkConfig.Server = server.Address;
        try
        {
            PlayUnseen(() =>
            {
                GameStart.Run(Host, language);
                StartPlayer.GoToFreeMap(Host, StepUntil);
                UserData.instance.nightMode = isNight;
                Environment.instance!.SetNighttimeEnabledByUserData();
                GameFunction.instance!.InitializePlayerLevel(9);
                GameFunction.instance.InitializePlayerRank(9);
                prepare?.Invoke();
                SequenceManager screens = SequenceManager.instance!;
                StepUntil(() => screens.GameObject.GetComponentInChildren<SequenceBase>() is not null);
                SequenceBase map = screens.GameObject.GetComponentInChildren<SequenceBase>()!;
                screens.RequestChange(screen, screen != "Home");
                StepUntil(() => map.IsNull() && Waiting.IsOpen(screen));
            });
            look();
        }
        finally
        {
            NetworkConfig.Server = "";
        }

        Assert.True(m_Faults.Count == 0, string.Join("\n", m_Faults));
        Assert.Empty(Errors);
    }

    protected void Give(int itemId, int count) => Gift.Give(itemId, count, StepUntil);

    /// <summary>Draws the screen once it has come to rest. The texts on top must be readable.</summary>
    /// <param name="name">The picture's.</param>
    /// <param name="part">What lies over the rest of the screen, if it isn't a dialog.</param>
    protected void Show(string name, string? part = null)
    {
        PlayUnseen(Host.Rest);
        DrawPlayerPictures();
        Draw($"{name}-{m_Language}");
        GameObject top = part is null ? DialogTest.OpenDialogs.LastOrDefault() ?? UIRoot.instance!.FindRoot(UIRoot.Main)! : Host.FindShown(part);
        m_Faults.AddRange(Legibility.FindFaults(Host, [top]).Select(fault => $"{m_Language} {name}: {fault}"));
    }

    protected override void StepUntil(Func<bool> condition)
    {
        try
        {
            base.StepUntil(condition);
        }
        catch (TimeoutException)
        {
            throw new TimeoutException($"Still at {SequenceManager.instance?.sequenceName}. Errors: {string.Join("; ", Errors)}");
        }
    }

    /// <summary>They are drawn once, when they come in sight: for these tests that was while nothing was drawn.</summary>
    private void DrawPlayerPictures()
    {
        foreach (PlayerPicture picture in UIRoot.instance!.GameObject.GetComponentsInChildren<PlayerPicture>())
        {
            picture.Enabled = false;
            picture.Enabled = true;
            StepUntil(() => picture.GetComponent<RawImage>()!.Enabled);
        }
    }
}
