/*
 * Covers the last step of making a player, the name, and the ways out of it: back, on to the map,
 * a restart and a refusal. xUnit builds a new instance for each test, so the constructor brings
 * every one of them to the focused name field first.
 */
using System;
using App.General;
using Engine;
using Server.Rules;
using Tests.Servers;
using Xunit;
using Environment = App.Field.Environments.Environment;

namespace Tests;

/// <summary>The making of a player, step by step and back.</summary>
public sealed class CreationTests : ServedGameTest
{
    public CreationTests()
    {
        StartGame();
        // The condition also acts: it touches the title on each check until the game moves on,
        // then waits for the fade to end and the button to appear.
        StepUntil(() =>
        {
            if (Screen is "Title")
            {
                StartPlayer.Touch(Host);
            }

            return Screen == "PlayerCreation" && Fwk.Graphics.Fade.instance is { isPlaying: false } && GameObject.Find("DecideButton") is not null;
        });
        Step(60);
        // The first tap settles the body, the second the colour; the name comes after them.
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
    public void APlayerIsMadeInDaylightAndWalksByNight()
    {
        // The clock says night before the daylight colour is read, so a bright haze here shows
        // that the making of a player ignores the hour.
        Environment.instance!.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, 23, 0, 0, TimeSpan.Zero) };
        Environment.instance.SetNighttimeEnabled(true);
        Color day = Host.Surroundings.Haze;
        StepToMap();
        StepUntil(() => Environment.instance.Enabled);
        Step();
        Color night = Host.Surroundings.Haze;
        Assert.True(day.R > 0.7f && night.R < 0.3f, $"{day}, {night}");
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheGameCanBeginAnewWhileTheNameIsTyped()
    {
        AppManager.instance!.HotReset();
        StepUntil(() => Screen == "Title");
        Assert.Empty(Errors);
    }

    [Fact]
    public void AfterARefusedNameTheFirstOneIsThereAgain()
    {
        string suggested = Name.Value;
        Server.Trouble.Refuse("/my/players", Code.InvalidName);
        // The emoji is dropped and the rest replaces the suggested name, which is why "Mika" alone
        // is expected.
        Host.Input.Type("\U0001F600Mika");
        Host.Hit(Key.Enter);
        Step(30);
        Assert.Equal("Mika", Name.Value);
        Host.Tap("YesButton");
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        Step(20);
        Host.Tap("CloseButton");
        Step(30);
        // Closing the refusal brings back the suggestion, not the refused name, and the field can
        // be typed in at once.
        Assert.Equal((suggested, true), (Name.Value, Name.IsFocused));

        // Escape leaves the name, the key after it the colour.
        Host.Hit(Key.Escape);
        Step(30);
        Assert.NotNull(GameObject.Find("ScrollListColor"));
        Host.Hit(Key.Escape);
        Step(30);
        Assert.NotNull(GameObject.Find("ScrollListBody"));
        StepToMap();
        Assert.Empty(Errors);
    }
}
