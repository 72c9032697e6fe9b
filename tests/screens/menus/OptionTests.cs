/*
 * Works through the option screen by touch. One test flips the switches and sliders and compares
 * the settings as one line of text, before and after, then again after a return to the title and
 * after a restart. The other follows the buttons to pages, credits, back-up and download, with the
 * test itself standing in as the browser and the server's letters shown inside the game. Both
 * start on the map that the base class has reached.
 */
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using App.General;
using App.Sequence.OptionSetting;
using App.UI;
using App.Work;
using Desktop;
using Engine;
using Server;
using Xunit;

namespace Tests;

/// <summary>The settings do at once what they say, and are there again whatever happens to the game.</summary>
public sealed class OptionTests : MenuScreenTest, IBrowser
{
    private static readonly string[] s_Way = ["MenuClosed", "Toggle", "Option"];

    /// <summary>
    /// In the order in which ReadSettings lists the values, so that the two lines of text in the
    /// test can be compared switch by switch.
    /// </summary>
    private static readonly string[] s_Switches =
    [
        "SwitchVisibleArButton", "SwitchNightMode", "SwichAutoSleep", "SwitchTreasureBoxTabMode", "SwichLowResolution", "SwichRemoteMonochrome",
        "SwichVerticalCameraReverse", "SwichHorizontalCameraReverse", "TurnMap/Single", "TurnTown/Single",
    ];

    /// <summary>
    /// The address last asked for; each further page overwrites it.
    /// </summary>
    private string m_Page = "";

    public OptionTests()
        : this(new LocalServerOptions())
    {
    }

    /// <summary>
    /// The public constructor passes its options through here so that the body can reach the same
    /// object that the base was given. The body runs after the base has already gone to the map,
    /// which is early enough, as the letter is sent during the back-up. It is posted to the host
    /// and not shown from within the server's callback.
    /// </summary>
    private OptionTests(LocalServerOptions options)
        : base(options) => options.LetterSent = page => Host.Post(() => OwnServer.ShowLetter(page));

    private static string SavedAt => EngineHost.Current.Preferences.GetString("DATE_TIME");

    /// <summary>As if there were none.</summary>
    void IBrowser.Open(string url, System.Action? onFailure)
    {
        m_Page = url;
        onFailure?.Invoke();
    }

    [Fact]
    public void WhatIsSetHoldsAtOnceAndStays()
    {
        // Nothing changed, nothing written.
        Enter("OptionSetting", s_Way);
        // A marker in place of the saved time: any save that writes this key would replace it.
        EngineHost.Current.Preferences.SetString("DATE_TIME", "untouched");
        LeaveByButtonAndKey("Home", "Option");
        // Gives a write that comes late the time to show itself.
        Step(30);
        Assert.Equal("untouched", SavedAt);

        Enter("OptionSetting", "Option");
        ContentItem display = Host.FindShown("Display").GetComponent<ContentItem>()!;
        Assert.Equal(Texts.Get("OPTION_NIGHT_MODE"), display.GetOption("SwitchNightMode")!.title);
        Assert.True(display.GetOption<Switch>("SwitchNightMode")!.isOn);
        // A block knows its own options and not those of the others, though this switch is on the
        // same screen.
        Assert.Null(display.GetOption("SwichVerticalCameraReverse"));
        OptionItem turning = Host.FindShown("Turning").GetComponent<ContentItem>()!.GetOption("TurnTown")!;
        Assert.Equal((Texts.Get("OPTION_SWIPE_3D"), true), (turning.title, turning.GetItem<Switch>()!.isOn));
        string before = ReadSettings();
        System.Array.ForEach(s_Switches, Host.Tap);
        foreach (string slider in (string[])["BGMSlider", "SESlider"])
        {
            Host.Press(slider + "/Handle");
            // Far enough to the left to bring either slider down to 0, from 0.7 and from 1.
            Host.Drag(-900, 0);
            Host.Release();
        }

        string changed = ReadSettings();
        Assert.Equal("True True True 1 False False False False False True 0.7 1", before);
        // Each switch has turned over, the last one from on to off, as TurnTown/Single was on
        // already. The tab mode went from 1 to 0.
        Assert.Equal("False False False 0 True True True True True False 0 0", changed);
        // Automatic sleep was just switched off, and the screen has to follow without a restart.
        Assert.True(Host.Screen.NeverSleeps);
        // Single and Double exclude each other: touching the one has put out the other.
        Assert.True(Host.FindShown("TurnMap/Single").GetComponent<Switch>()!.isOn);
        Assert.False(Host.FindShown("TurnMap/Double").GetComponent<Switch>()!.isOn);

        // A return to the title in the middle loses nothing, nor does a restart.
        AppManager.instance!.HotReset();
        // The reset finds its own way back into the game, whereas the restart below needs
        // StartGame first.
        StepToMap();
        Assert.Equal(changed, ReadSettings());
        Restart();
        StartGame();
        StepToMap();
        Assert.Equal(changed, ReadSettings());
        Assert.Empty(Errors);
    }

    [Fact]
    public void EveryButtonLeadsWhereItSays()
    {
        Host.Devices.Browser = this;
        Enter("OptionSetting", s_Way);
        Touch("SupportButton");
        foreach (string page in (string[])["Help", "Enquiry", "News", "PaintWeb"])
        {
            ReadPage(page);
        }

        // PaintWeb was the last page of the loop, so its address is the one still held. This has
        // to be checked before another page is read.
        Assert.Contains("enable_geolocation=1", m_Page, System.StringComparison.Ordinal);
        Touch("CopyUserID");
        Assert.Equal(UserData.instance.userId, Host.Devices.Clipboard.GetText());
        Assert.NotEmpty(UserData.instance.userId);
        StepUntil(() => GameObject.Find("AutoCloseMessageBox") is not null);
        Touch("BackButton");
        Touch("DataButton");
        foreach (string page in (string[])["TermsOfService", "PrivacyPolicy", "CommercialNotice", "PaymentServicesAct", "HelpButton"])
        {
            ReadPage(page);
        }

        Touch("Credit");
        Touch("CreditWindow/CloseButton");

        // Cancelled, the back-up can be begun again.
        Touch("BackUp");
        Touch("InformationWindow/CancelButton");
        Touch("BackUp");
        Touch("InformationWindow/NextButton");
        // The fields are filled in by value and not by typing, so the window must be there and
        // free first.
        StepUntil(() => CanTouch("EnterEmailWindow/NextButton"));
        Host.FindShown("EmailAddress/Field").GetComponent<InputField>()!.Value = "walker@example.com";
        Host.FindShown("Password/Field").GetComponent<InputField>()!.Value = "correct horse 1";
        Touch("EnterEmailWindow/NextButton");
        string code = ReadLetter();
        StepUntil(() => CanTouch("EnterPinWindow/NextButton"));
        Host.FindShown("Pin/Field").GetComponent<InputField>()!.Value = code;
        Touch("EnterPinWindow/NextButton");
        Touch("ConfirmationWindow/FinishButton");

        Touch("FullDownload");
        Touch("NoButton");
        Touch("FullDownload");
        Touch("YesButton");
        // The download starts on a screen of its own, and its window may come later than the
        // screen; CloseButton is touched once both are there.
        StepUntil(() => Screen == "Loading" && FullDownloadWindowBox.instance is not null);
        Touch("CloseButton");
        StepToMap();
        Assert.Empty(Errors);
    }

    /// <summary>It lies over the window that waits for the code in it.</summary>
    private string ReadLetter()
    {
        Match code = Match.Empty;
        // Takes six digits that stand right before a closing bold tag: "<b>123456</b>" gives
        // "123456". Other numbers in the letter are passed over. The search is repeated with each
        // step until the text has arrived.
        StepUntil(() => (code = Regex.Match(
            string.Concat(DialogTest.OpenDialogs.Last().GetComponentsInChildren<Text>().Select(static text => text.Content)), "[0-9]{6}(?=</b>)")).Success);
        Touch("CloseButton");
        return code.Value;
    }

    private static string ReadSettings()
    {
        UserData settings = UserData.instance;
        // The invariant culture keeps the decimal point on any machine, so 0.7 doesn't turn into
        // "0,7". A full volume is written as "1".
        return string.Create(CultureInfo.InvariantCulture, $"{settings.visibleArButton} {settings.nightMode} {settings.autoSleep} {settings.treasureBoxListTabMode} {settings.isLowResolution} {settings.remoteMonochrome} "
            + $"{settings.isVerticalCameraReverse} {settings.isHorizontalCameraReverse} {settings.singleSwipeRotate2D} {settings.singleSwipeRotate3D} {settings.bgmVolume:0.##} {settings.seVolume:0.##}");
    }

    private void ReadPage(string button)
    {
        Touch(button);

        // Pressed before the page has come, the back key leads nowhere: the page would lie over the next screen.
        Host.Hit(Key.Escape);
        StepUntil(() => GameObject.Find("BrowserButton") is not null);
        // A window that offers to try again has opened too, but without its page.
        Assert.DoesNotContain(DialogTest.OpenDialogs.Last().GetComponentsInChildren<Text>(), text => text.Content == Texts.Get("SYSTEM_BUTTON_RETRY"));
        Touch("CloseButton");
        // Waits until the button lies free again, so that the caller can go on to the next one.
        StepUntil(() => CanTouch(button));
    }
}
