/*
 * Sets the clock of the game's Environment to a fixed time and checks the haze, background, music
 * and sky that follow from it. A new time shows only after a step, so the tests step before they
 * look. The alias DayAndNight keeps the class apart from System.Environment.
 */
using System;
using App.General;
using Engine;
using Tests.Servers;
using Xunit;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

public sealed class EnvironmentTests : LifeTest
{
    /// <summary>
    /// The haze by day. It is compared exactly, so it has to be the same value that the environment
    /// sets.
    /// </summary>
    private static readonly Color s_Day = new(0xD3 / 255f, 0xE9 / 255f, 0xF3 / 255f, 0xEB / 255f);

    [Theory]
    [InlineData("06:59", true, false)]
    [InlineData("07:00", true, true)]
    [InlineData("18:59", true, true)]
    [InlineData("19:00", true, false)]
    [InlineData("23:00", false, true)]
    public void TheClockMakesDayAndNight(string time, bool nightMode, bool isDay)
    {
        // Day runs from 07:00, included, to 19:00, excluded. With night mode off, 23:00 is day as
        // well.
        SetTime(time);
        DayAndNight.instance!.SetNighttimeEnabled(nightMode);
        Step(2);
        Assert.Equal(isDay, Host.Surroundings.Haze == s_Day);
        Assert.Equal(isDay, MainCamera.instance!.cacheCamera.Background.R > 0.5f);
        Assert.Equal(isDay ? "BGM_FIELD_01" : "BGM_NIGHT", DayAndNight.instance.GetFieldBgmSoundId("BGM_FIELD_01"));
        // Only the field's music has a night version; a boss keeps its own at any hour.
        Assert.Equal("BGM_BOSS_01", DayAndNight.instance.GetFieldBgmSoundId("BGM_BOSS_01"));
        Assert.NotNull(GameObject.Find(isDay ? "Daytime(Clone)" : "Nighttime(Clone)"));
        Assert.Null(GameObject.Find(isDay ? "Nighttime(Clone)" : "Daytime(Clone)"));
    }

    [Fact]
    public void TheSkyStaysAroundTheCameraAndGoesWithTheScene()
    {
        SetTime("12:00");
        Step(2);
        GameObject sky = GameObject.Find("Daytime(Clone)")!;
        MainCamera.instance!.cacheTransform.Position = new System.Numerics.Vector3(400, 90, -70);
        Step();
        // The sky follows the camera in X and Z but stays at height 0, whatever the camera's 90.
        Assert.Equal(new System.Numerics.Vector3(400, 0, -70), sky.Transform.Position);

        // Seen from above there is none; back near the street it is the night that has fallen meanwhile.
        DayAndNight.instance!.Enabled = false;
        SetTime("20:00");
        Step();
        // Being disabled hides the sky, and the new time is taken up only when it is enabled
        // again.
        Assert.False(sky.IsActive);
        DayAndNight.instance.Enabled = true;
        Step();
        Assert.NotNull(GameObject.Find("Nighttime(Clone)"));
        Host.Scenes.Load("Default");
        Step(3);
        Assert.Null(GameObject.Find("Nighttime(Clone)"));
        Assert.Null(GameObject.Find("NighttimeDefaultLights(Clone)"));
        Assert.Empty(Errors);
    }

    /// <summary>A screen with a light of its own asks for it in each frame.</summary>
    [Fact]
    public void AScreenMayHaveDaylightByNight()
    {
        SetTime("23:00");
        Step(2);
        GameObject sky = GameObject.Find("Nighttime(Clone)")!;
        for (int i = 0; i < 3; i++)
        {
            // Asked for before each step, as a screen would do; the setting has to hold through
            // every one of them.
            DayAndNight.instance!.ChangeSceneSetting(App.Field.EnvironmentType.Daytime);
            Step();
            Assert.Equal(s_Day, Host.Surroundings.Haze);
            // Only the light changes: the sky object stays that of the night.
            Assert.Same(sky, GameObject.Find("Nighttime(Clone)"));
        }

        DayAndNight.instance!.ResetSceneSetting();
        // The night's haze is back at once, without a step.
        Assert.NotEqual(s_Day, Host.Surroundings.Haze);
    }

    /// <summary>
    /// The time is given as UTC, so the machine's time zone makes no difference.
    /// </summary>
    private static void SetTime(string time) =>
        DayAndNight.instance!.clock = new SetClock { Now = DateTimeOffset.Parse($"2026-04-01T{time}:00Z", System.Globalization.CultureInfo.InvariantCulture) };
}
