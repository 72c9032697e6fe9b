/*
 * Checks that settings survive saving, restarts, damaged files and resets. The tests change the
 * UserData singleton, save it to preferences.json in the data folder, call Restart and load again,
 * so that the values compared come from the file. Load returns whether the stored version is the
 * current one and still fills in what it can read.
 */
using System;
using System.Globalization;
using System.IO;
using System.Linq;
using App.Work;
using Xunit;

namespace Tests;

public sealed class SettingsTests : EngineTest
{
    private readonly UserData m_Data = UserData.instance;

    public SettingsTests()
    {
        // The singleton outlives a single test, so values of the previous one must go first.
        m_Data.Clear();
    }

    private string SettingsFile => Path.Combine(DataFolder, "preferences.json");

    [Fact]
    public void ANewPlayerStartsWithTheDefaultsAndSavesEveryKey()
    {
        Assert.True(m_Data.Load());
        Assert.Equal((1, false, 1, 0.7f), (m_Data.version, m_Data.singleSwipeRotate2D, m_Data.sellShopTabMode, m_Data.bgmVolume));
        Assert.Equal((DateTime.MinValue, "BGM_FIELD_01"), (m_Data.lastLoginDateTime, m_Data.fieldBGMSoundId));

        string[] lines = m_Data.ToString().Split('\n');
        // One heading and 32 settings make 33 lines. Save is then expected to write the same 32
        // keys, one to a line.
        Assert.Equal((33, "USER_DATA", "VERSION[1]", "BGM_VOLUME[0.7]"), (lines.Length, lines[0], lines[1], lines[18]));

        m_Data.Save();
        Assert.Equal(32, File.ReadAllLines(SettingsFile).Count(line => line.StartsWith("  \"", StringComparison.Ordinal)));
    }

    [Fact]
    public void SettingsSurviveARestartInAnyCountry()
    {
        DateTime login = new(2024, 5, 6, 7, 8, 9);
        m_Data.Load();
        m_Data.autoSleep = false;
        m_Data.tutorialPhase = TutorialPhase.Finish;
        m_Data.seVolume = 0.25f;
        m_Data.battleBGMSoundId = "曲 \"2\"";
        m_Data.lastLoginDateTime = login;
        m_Data.playerId = "secret";
        // This culture uses another calendar, so a date or fraction written by the current culture
        // would not read back under ja-JP. The quotes and the Japanese sign in the sound id test
        // the escaping.
        In("ar-SA", m_Data.Save);
        Assert.DoesNotContain("secret", File.ReadAllText(SettingsFile), StringComparison.Ordinal);

        m_Data.Clear();
        // Clear restores defaults in memory, so the values below can only come from the file. The
        // player id is never expected there.
        Assert.Equal((true, string.Empty), (m_Data.autoSleep, m_Data.playerId));
        Restart();
        In("ja-JP", () => Assert.True(m_Data.Load()));

        Assert.Equal((false, TutorialPhase.Finish, 0.25f), (m_Data.autoSleep, m_Data.tutorialPhase, m_Data.seVolume));
        Assert.Equal(("曲 \"2\"", login), (m_Data.battleBGMSoundId, m_Data.lastLoginDateTime));
        Assert.InRange(DateTime.Parse(m_Data.dateTime, CultureInfo.InvariantCulture), DateTime.Now.AddMinutes(-1), DateTime.Now);
    }

    [Fact]
    public void AKillDuringTheWriteLeavesTheLastSettings()
    {
        m_Data.Load();
        m_Data.toolShopTabMode = 3;
        m_Data.Save();

        // A killed write leaves a part of its own file beside the settings.
        byte[] half = File.ReadAllBytes(SettingsFile)[..100];
        File.WriteAllBytes(SettingsFile + ".new", half);
        Restart();

        Assert.True(m_Data.Load());
        Assert.Equal(3, m_Data.toolShopTabMode);
        m_Data.toolShopTabMode = 4;
        m_Data.Save();
        Restart();
        m_Data.Load();
        Assert.Equal(4, m_Data.toolShopTabMode);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Broken JSON and a non-object count as no settings. A value of the wrong type falls back to
    /// its own default without spoiling the others. The default of singleSwipeRotate2D differs:
    /// false without a readable version, true when a version is stored but the key is missing.
    /// Version 2 makes Load return false, yet its volume, here nested as text, is still read.
    /// </summary>
    [Theory]
    [InlineData("", true, false, 1f)]
    [InlineData("{\"VERSION\": 1, \"AUTO_SL", true, false, 1f)]
    [InlineData("[]", true, false, 1f)]
    [InlineData("{\"VERSION\": 1}", true, true, 1f)]
    [InlineData("{\"VERSION\": 1, \"AUTO_SLEEP\": 5, \"SE_VOLUME\": \"loud\", \"LAST_LOGIN_DATE_TIME\": \"yesterday\", \"BGM_VOLUME\": null, \"TUTORIAL_PHASE\": 1e99}", true, true, 1f)]
    [InlineData("{\"VERSION\": 2, \"SE_VOLUME\": { \"Float\": \"0.5\" }}", false, true, 0.5f)]
    public void ADamagedOrForeignFileGivesWhatCanBeRead(string content, bool isCurrent, bool swipe, float volume)
    {
        Directory.CreateDirectory(DataFolder);
        File.WriteAllText(SettingsFile, content);
        Restart();

        Assert.Equal(isCurrent, m_Data.Load());
        Assert.Equal((true, swipe, volume), (m_Data.autoSleep, m_Data.singleSwipeRotate2D, m_Data.seVolume));
        Assert.Equal((DateTime.MinValue, 0.7f, TutorialPhase.Phase1), (m_Data.lastLoginDateTime, m_Data.bgmVolume, m_Data.tutorialPhase));
        // Saving over the damaged content must work without an error as well.
        m_Data.Save();
        Assert.Empty(Errors);
    }

    [Fact]
    public void AScreenThatSavesAfterTheGameWasResetKeepsAllOtherSettings()
    {
        m_Data.Load();
        m_Data.autoSleep = false;
        m_Data.seVolume = 0.25f;
        m_Data.Save();

        // Memory now holds defaults and no Load follows. Save may therefore write only what was
        // set since, or the default autoSleep of true would overwrite the stored false.
        m_Data.Clear();
        m_Data.tutorialBattleCount = 7;
        m_Data.Save();

        Restart();
        Assert.True(m_Data.Load());
        Assert.Equal((false, 0.25f, 7), (m_Data.autoSleep, m_Data.seVolume, m_Data.tutorialBattleCount));
    }

    [Fact]
    public void AResetLeavesNothingBehind()
    {
        m_Data.Load();
        m_Data.nightMode = false;
        m_Data.Save();
        m_Data.Reset();

        Assert.True(m_Data.nightMode);
        // The restart comes before the checks, so that a value which returned from the file would
        // be noticed.
        Restart();
        Assert.False(Host.Preferences.HasKey("NIGHT_MODE"));
        Assert.Equal("{}", File.ReadAllText(SettingsFile));
    }

    /// <summary>
    /// Runs the action under another culture and restores the old one even if an assertion throws,
    /// since the culture would otherwise leak into later code on this thread.
    /// </summary>
    private static void In(string country, Action action)
    {
        CultureInfo old = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(country);
        try
        {
            action();
        }
        finally
        {
            CultureInfo.CurrentCulture = old;
        }
    }
}
