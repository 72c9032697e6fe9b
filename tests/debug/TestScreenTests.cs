/*
 * Plays the developers' test screens from a started game: server requests, position, sounds, sound
 * archives and a generated production. Each test goes to the map with StartGame, opens its screen
 * and then taps buttons, reading the result from the screen's model or its texts. Server.Trouble
 * makes a chosen archive fail or hang, which is how errors and a reset in the middle of a download
 * are reached. Most checks end by looking at Errors, since a screen can look right and still have
 * logged a failure.
 */
using System.Linq;
using App.General;
using App.Sound;
using Engine;
using Server;
using Xunit;
using Api = App.Sequence.Development.ApiTest;
using Packed = App.Sequence.Development.PackedFileTest;
using Sounds = App.Sequence.Development.SoundTest;

namespace Tests;

public sealed class TestScreenTests : ToolsTest
{
    [Fact]
    public void EveryRequestIsAnswered()
    {
        StartGame();
        Open("ApiTest");
        Api.Controller controller = Get<Api.Controller>();
        // No test has been begun here, so this waits for the run the screen starts by itself; only
        // then are the requests repeated one by one.
        StepUntil(() => controller.tests[^1].finished == 1);
        foreach (Api.Test test in controller.tests)
        {
            controller.Begin(test);
            StepUntil(() => test.running == 0);
        }

        // A test that never began also has nothing running, so the wait above proves little
        // without this count.
        Assert.All(controller.tests, static test => Assert.True(test.finished > 0));
        Step(2);
        Assert.Equal("OK 1", Host.FindShown("00/TextState").GetComponent<Text>()!.Content);
        Assert.Equal(("ApiTest", 0), (Screen, Errors.Count));
    }

    [Fact]
    public void PositionsAreLoggedWhileTheMapLooksForThem()
    {
        StartGame();
        Open("GpsTest");
        Step(3);
        Assert.Contains("35.55865,139.77283", Host.FindShown("Root Main/Text").GetComponent<Text>()!.Content);
    }

    [Fact]
    public void AfterAResetTheWayBackIsTheLogo()
    {
        StartGame();
        AppManager.instance!.HotReset();
        StepUntil(static () => Screen == "Logo");
        // Opened straight from the logo, without a map to go back to, so the back button must lead
        // to the logo again.
        Open("GpsTest");
        Host.Tap("TitleBar/BackButton");
        StepUntil(static () => Screen == "Logo");
        StartPlayer.GoToFreeMap(Host, StepUntil);
        Assert.Empty(Errors);
    }

    [Fact]
    public void SoundsPlayManyAtOnceOrOneToItsEnd()
    {
        StartGame();
        Open("SoundTest");
        Sounds.Model model = Get<Sounds.Model>();
        Host.Tap("List/00");
        Assert.Equal((Sounds.Model.State.PLAY, model.soundList[0]), (model.state, model.currentSound));
        Assert.Equal(model.soundList[0], Assert.Single(model.playingAudioList).sound);
        Assert.Equal(model.soundList[0].cueName, Host.FindShown("PlayingText").GetComponent<Text>()!.Content);
        Host.Tap("PrevButton");
        // Going back from the first sound wraps round to the last.
        Assert.Equal(model.soundList[^1], model.currentSound);
        Host.Tap("SwitchSolo");
        Assert.Equal((Sounds.Model.State.STOP, true), (model.state, model.isSolo));
        model.SetCurrentSound(model.soundList.First(static sound => sound.id == "SE_DECIDE"));
        // Nobody taps stop: in solo mode the sound has to end by itself and leave no audio behind.
        StepUntil(() => model.state == Sounds.Model.State.STOP);
        Assert.Empty(model.playingAudioList);
        // The lookup is the check: the play button must be shown again.
        Host.FindShown("Solo/PlayButton");

        Host.Tap("ToggleNone");
        Step(2);
        // A row may be missing or merely switched off; both count as an empty list.
        Assert.Null(GameObject.Find("List")!.Transform.Find("Content/00/TextName") is { } row && row.GameObject.IsActive ? row : null);
        Host.Tap("ToggleSE");
        Host.Tap("ToggleBGM");
        // With both kinds on, the switch for all must have turned itself on.
        Assert.True(Host.FindShown("ToggleAll").GetComponent<Toggle>()!.IsOn);

        // Collected before leaving, so that the same sources can be checked once the screen is
        // gone. Leaving must undo both the halved volume and the pause.
        SoundSource[] sources = [.. Fwk.Audio.KitAudioManager.instance!.GameObject.GetComponentsInChildren<SoundSource>()];
        float volume = SoundManager.instance.GetVolume(Category.BGM);
        Host.FindShown("BGMVolume").GetComponentInChildren<Slider>()!.Value = volume / 2;
        Assert.Equal(volume / 2, SoundManager.instance.GetVolume(Category.BGM));
        Host.Tap("PauseBGM");
        Assert.Contains(sources, static source => source.IsPaused);
        Leave();
        Assert.Equal(volume, SoundManager.instance.GetVolume(Category.BGM));
        Assert.DoesNotContain(sources, static source => source.IsPaused);
    }

    [Fact]
    public void SoundArchivesAreInstalledAndDeletedOneAfterTheOther()
    {
        StartGame();
        Open("PackedFileTest");
        Packed.Model model = Get<Packed.Model>();
        Host.Tap("DownloadButton");
        Host.Tap("Window/YesButton");
        Assert.Equal(Packed.Status.INSTALLING, model.status);
        // Asked for in the middle of an installation, this must not disturb it: the status still
        // has to reach COMPLETE.
        model.Uninstall();
        StepUntil(() => model.status == Packed.Status.COMPLETE);
        Step(2);
        Host.Tap("DeleteButton");
        StepUntil(() => model.status == Packed.Status.REMOVED);
        Step(2);
        Assert.False(Host.FindShown("DeleteButton").GetComponent<Button>()!.Interactable);

        Server.Trouble.Break("pack2.cpk", Breakdown.NoAnswer);
        Host.Tap("DownloadButton");
        Host.Tap("Window/YesButton");
        StepUntil(() => model.status == Packed.Status.ERROR);
        Step(2);
        Assert.Equal("pack2.cpk", Host.FindShown("DownloadFile").GetComponent<Text>()!.Content);
        // Nothing is mended in between, so the test counts on the trouble being over by the time
        // of the retry.
        Host.Tap("RetryButton");
        StepUntil(() => model.status == Packed.Status.COMPLETE);
        Step(2);
        Assert.Equal("100%", Host.FindShown("DownloadProgress").GetComponent<Text>()!.Content);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AResetEndsAnInstallationThatIsStuck()
    {
        StartGame();
        Open("PackedFileTest");
        Packed.Model model = Get<Packed.Model>();
        Host.Tap("DeleteButton");
        StepUntil(() => model.status == Packed.Status.REMOVED);
        Server.Trouble.Break("pack2.cpk", Breakdown.Silence);
        Host.Tap("DownloadButton");
        Host.Tap("Window/YesButton");
        // The reset must fall into the download that hangs, so this waits until the second archive
        // is the one being fetched. The context can still be null before that.
        StepUntil(() => model.installHandle.context?.uri.EndsWith("pack2.cpk") == true);
        Step(5);
        AppManager.instance!.HotReset();
        StepUntil(static () => Screen == "Title");
        Assert.Empty(Errors);
    }

    [Fact]
    public void AProductionIsMadePlayedAndTakenAway()
    {
        StartGame();
        Open("TestTimeline");
        // Tapped before anything was generated, which must do no harm; the second tap plays what
        // was made.
        Host.Tap("PlayButton");
        Host.Tap("GenerateButton");
        Host.Tap("PlayButton");
        Step(30);
        Host.FindShown("Drip(Clone)");
        Open("GpsTest");
        // Changing the screen must take the generated object away with it.
        Assert.Null(GameObject.Find("Drip(Clone)"));
        Assert.Empty(Errors);
    }
}
