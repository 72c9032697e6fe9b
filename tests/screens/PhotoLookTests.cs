using System.Collections.Generic;
using System.Linq;
using App.Field.Objects;
using App.General;
using App.Network;
using App.Work;
using Engine;
using Fwk.Scene;
using Server;
using Xunit;

namespace Tests;

/// <summary>Draws the photo mode; the pictures under artifacts/ are for people to look at.</summary>
public sealed class PhotoLookTests : WindowTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheFigureStandsInTheStreet(string language)
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        NetworkConfig.Server = server.Address;
        GameStart.Run(Host, language);
        MasterTables.StepUntil(Host, () => GameObject.Find("ButtonInquiry") is not null && Downloader.instance!.IsLoadLocalEnd() && Fwk.Graphics.Fade.instance is { isPlaying: false });
        Host.Tap("Page");
        MasterTables.StepUntil(Host, () => SequenceManager.instance!.sequenceName == "Home" && Fwk.Graphics.Fade.instance is { isPlaying: false });
        SequenceManager.instance!.RequestChange("AugmentedRealityMode", true);
        MasterTables.StepUntil(Host, () => GameObject.Find("Shutter") is not null && Fwk.Graphics.Fade.instance is { isPlaying: false });
        Step(60);
        foreach (GameObject dialog in DialogTest.OpenDialogs.ToArray())
        {
            dialog.Destroy();
        }

        Step(2);
        List<string> faults = [];
        for (int i = 0; i < 200 && CharacterObjectManager.instance!.Get(GameWork.instance!.playerWork!.uniqId)?.IsVisible() != true; i++)
        {
            Step();
        }

        Show("live");
        Host.Tap("Shutter");
        MasterTables.StepUntil(Host, () => GameObject.Find("SaveButton")?.GetComponent<Selectable>() is { IsInteractable: true });
        Step(30);
        Show("panel");
        Assert.True(faults.Count == 0, string.Join("\n", faults));
        NetworkConfig.Server = "";

        void Show(string name)
        {
            Host.Sprites.Finish();
            Step(2);
            Draw($"photo-{name}-{language}");
            faults.AddRange(Legibility.FindFaults(Host, [GameObject.Find("View")!]));
        }
    }
}
