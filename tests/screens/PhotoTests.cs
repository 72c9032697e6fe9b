using App.General;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Photographs the player's character in the street.</summary>
public sealed class PhotoTests : ServedGameTest
{
    public PhotoTests()
    {
        StartGame();
        WaitFor("ButtonInquiry");
        StepUntil(() => Downloader.instance!.IsLoadLocalEnd() && Fwk.Graphics.Fade.instance is { isPlaying: false });
        Host.Tap("Page");
        StepToFreeMap();
        SequenceManager.instance!.RequestChange("AugmentedRealityMode", true);
        StepUntil(() => GameObject.Find("Shutter") is not null && Fwk.Graphics.Fade.instance is { isPlaying: false });
        Step(30);
    }

    [Fact(Skip = "A message that Home shows first lies over the camera.")]
    public void APictureIsTakenAndSaved()
    {
        TakePicture();
        Host.Tap("SaveButton");
        Answer();
        Answer();
        StepUntil(() => GameObject.Find("PhotoPanel") is null);
        Assert.Empty(Errors);
    }

    private void TakePicture()
    {
        Host.Tap("Shutter");
        StepUntil(() => GameObject.Find("SaveButton")?.GetComponent<Selectable>() is { IsInteractable: true });
        Step(20);
    }

    private void Answer()
    {
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        Host.Tap("CloseButton");
        Step(20);
    }
}
