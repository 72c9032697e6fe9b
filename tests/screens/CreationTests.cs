using App.General;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The making of a player, step by step and back.</summary>
public sealed class CreationTests : ServedGameTest
{
    public CreationTests()
    {
        StartGame();
        StepUntil(() =>
        {
            if (Screen is "Title")
            {
                StartPlayer.Touch(Host);
            }

            return Screen == "PlayerCreation" && Fwk.Graphics.Fade.instance is { isPlaying: false } && GameObject.Find("DecideButton") is not null;
        });
        Step(60);
        Host.Tap("DecideButton");
        Step(20);
        Host.Tap("DecideButton");
        Step(20);
        Assert.True(Name.IsFocused);
    }

    private InputField Name => Host.FindShown("InputFieldName").GetComponent<InputField>()!;

    [Fact]
    public void WhileTheNameIsTypedBackGoesBack()
    {
        Host.Tap("Bar/BackButton");
        Step(30);
        Assert.NotNull(GameObject.Find("ScrollListColor"));
        Assert.Null(GameObject.Find("YesButton"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheGameCanBeginAnewWhileTheNameIsTyped()
    {
        AppManager.instance!.HotReset();
        StepUntil(() => Screen == "Title");
        Assert.Empty(Errors);
    }
}
