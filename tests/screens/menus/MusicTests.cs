/*
 * Walks from the map through the player's screen to the music, picks a different track on each of
 * three tabs, and checks after a restart that the three settings were kept apart and saved.
 */
using App.Work;
using Xunit;

namespace Tests;

/// <summary>Music is chosen for each place by itself, and stays.</summary>
public sealed class MusicTests : MenuScreenTest
{
    private static UserData Settings => UserData.instance;

    [Fact]
    public void EachTabChoosesForItsPlace()
    {
        // From the map to the player, and on to his music.
        Enter("PlayerStatus", "MenuClosed", "Player/Ground", "PlayerStatus");
        Enter("BGMSelection", "BgmButton/Button");
        LeaveByButtonAndKey("PlayerStatus", "BgmButton/Button");
        // The check before ends on the player's screen, so the music has to be entered again.
        Enter("BGMSelection", "BgmButton/Button");
        Choose("Field", 2);
        Choose("Battle", 1);
        Choose("Boss", 1);
        Touch("BackButton");
        StepUntil(() => Waiting.IsOpen("PlayerStatus"));
        Touch("Back/BackButton");
        StepUntil(() => Waiting.IsOpen("Home"));
        Restart();
        StartGame();
        StepToMap();
        // Rows count from zero and the tracks from one: row 2 of the field tab is BGM_FIELD_03,
        // row 1 of the battle tab BGM_BATTLE_02.
        Assert.Equal(("BGM_FIELD_03", "BGM_BATTLE_02", "BGM_BOSS_02"), (Settings.fieldBGMSoundId, Settings.battleBGMSoundId, Settings.bossBGMSoundId));
        Assert.Empty(Errors);
    }

    private void Choose(string tab, int row)
    {
        Host.Tap("Tabs/" + tab);
        Step(3);
        Host.Tap($"0{row}/SetButton");
        Step(3);
        Assert.NotNull(Host.FindShown($"0{row}/Playing"));
    }
}
