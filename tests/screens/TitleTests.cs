using App.UI;
using Engine;
using Fwk.Core;
using Xunit;

namespace Tests;

/// <summary>What the title asks before anybody can start.</summary>
public sealed class TitleTests : ServedGameTest
{
    [Fact]
    public void WithoutThePlayersPlaceThereIsNoStart()
    {
        Host.Devices.HasMishaps = true;
        StartGame();
        StepUntil(() => Screen == "Title" && GameObject.Find("CloseButton") is not null);
        Host.Hit(Key.F6);
        Step(20);
        Assert.Null(GameObject.Find(nameof(GameInstruction)));
        Host.Tap("CloseButton");
        StepUntil(() => GPSManager.instance!.isPermissionDenied && GameObject.Find("CloseButton") is not null);

        // It is explained again, and whoever doesn't want to change it hears it once more.
        for (int i = 0; i < 2; i++)
        {
            Step(40);
            Assert.False(Host.FindShown("ButtonStart").GetComponent<Selectable>()!.IsInteractable);
            Host.Tap("CloseButton");
            StepUntil(() => GameObject.Find("NoButton") is not null);
            Step(20);
            Host.Tap(i == 0 ? "NoButton" : "YesButton");
            Step(40);
        }

        StepUntil(() => GPSManager.instance!.isPermissionGranted);
        Step(60);
        Assert.Null(GameObject.Find("CloseButton"));

        // The back key asks first, and asks again the next time.
        for (int i = 0; i < 2; i++)
        {
            Host.Hit(Key.Escape);
            StepUntil(() => GameObject.Find("NoButton") is not null);
            Step(20);
            Host.Tap("NoButton");
            Step(40);
        }

        StepUntil(() => Host.FindShown("ButtonStart").GetComponent<Selectable>()!.IsInteractable);

        // Touched while the question is on its way, nothing begins behind it.
        Host.Press("ButtonStart");
        Host.Hit(Key.Escape);
        Host.Release();
        Step(60);
        Assert.Null(GameObject.Find("ToggleTermsOfService"));
        Host.Tap("NoButton");
        Step(40);
        Host.Tap("ButtonStart");
        Step(60);
        Assert.NotNull(GameObject.Find("ToggleTermsOfService"));
        Assert.Empty(Errors);
    }
}
