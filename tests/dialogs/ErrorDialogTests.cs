/*
 * Tests the windows that report errors, maintenance and bans, and how they get along with web
 * pages such as notice and help. Each test opens a window with Tell callbacks, waits for one of
 * its objects by name, and then compares Told with the answers expected. Several press the back
 * key or call a click handler directly, to prove that input at the wrong moment adds no answer.
 */
using System;
using System.Linq;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class ErrorDialogTests : DialogTest
{
    [Fact]
    public void TheButtonsStayOnTheScreenHoweverLongTheMessageIs()
    {
        // Sixty lines, to push a panel that grows with its text as far as it will go.
        string text = string.Join('\n', Enumerable.Repeat("x", 60));
        (string Button, Action Show)[] dialogs =
        [
            ("CloseButton", () => MessageBox.Show(text, "t")),
            ("YesButton", () => IconMessageBox.Show(text, "t", null, null)),
            ("ButtonReturn", () => MaintenanceWindow.Show(text, null)),
            ("ButtonAction", () => BanWindow.Show(text, BanWindow.WindowType.Ban, null)),
            ("CloseButton", () => NetworkErrorWindow.Show(text, "1", NetworkErrorWindow.WindowType.Retry, null)),
            ("ButtonOK", () => ErrorWindow.Show(text, "t")),
        ];
        foreach ((string button, Action show) in dialogs)
        {
            show();
            WaitFor(button);
            Step(30);
            // A touch in the middle of the button must land on it or on something inside it. A
            // button pushed off the screen or covered would give null or another object.
            Assert.Equal(Host.FindShown(button), HitTest.Find(Touching.GetPlace(Host.FindShown(button)))?.GameObject.GetComponentInParent<Button>()?.GameObject);
            // Destroyed directly, as closing isn't the subject here. ToList is needed because
            // OpenDialogs is a lazy query over the very tree that Destroy changes.
            OpenDialogs.ToList().ForEach(static dialog => dialog.Destroy());
            Step(3);
        }
    }

    /// <summary>
    /// An empty message gets a default text, an empty or null code leaves the code line out, and
    /// the cast type 9 falls back to a plain OK label.
    /// </summary>
    [Theory]
    [InlineData("", "1101", NetworkErrorWindow.WindowType.Retry, "うまくいきませんでした。\n少し待ってから、\nもう一度お試しください。", "エラーコード 1101", "もう一度ためす")]
    [InlineData("壊れた", "", NetworkErrorWindow.WindowType.ReturnTitle, "壊れた", null, "タイトルへ")]
    [InlineData("壊れた", null, (NetworkErrorWindow.WindowType)9, "壊れた", null, "OK")]
    public void ANetworkErrorShowsItsTextsAndAnswersOnce(
        string message, string? code, NetworkErrorWindow.WindowType type, string expectedMessage, string? expectedCode, string expectedLabel)
    {
        NetworkErrorWindow.Show(message, code, type, Tell("pressed"));
        WaitFor("CloseButton");
        string[] texts = [.. OpenDialogs.Single().GetComponentsInChildren<Text>().Select(text => text.Content)];
        // OfType drops the nulls, so a case without an expected code wants two texts instead of
        // three.
        Assert.Equal(((string?[])[expectedMessage, expectedCode, expectedLabel]).OfType<string>(), texts);

        Host.Hit(Key.Escape);
        // This window leaves the back key unanswered; only its button leads on.
        Assert.Empty(Told);
        NetworkErrorWindow window = OpenDialogs.Single().GetComponent<NetworkErrorWindow>()!;
        Host.Tap("CloseButton");
        // A second press while the window closes must not answer again.
        window.OnClickClose();
        WaitUntilClosed();
        Assert.Equal(["pressed"], Told);
    }

    [Fact]
    public void AnErrorClosesTheWebPagesInFrontOfIt()
    {
        NoticeWindow.Show(null, "", Tell("notice"), Tell("notice gone"));
        HelpWindow.Show(HelpWindow.HelpType.Quest, Tell("help"), Tell("help gone"));
        WaitFor("HelpWindow");

        // Still while they open, when the back key is held.
        NetworkErrorWindow.Show(null, NetworkErrorWindow.WindowType.Retry, Tell("pressed"));
        WaitFor("NetworkErrorWindow");
        Step(40);
        // The page opened last answers first, and the two ends follow after both answers, notice
        // before help.
        Assert.Equal(["help", "notice", "notice gone", "help gone"], Told);
        Assert.Equal("NetworkErrorWindow", OpenDialogs.Single().Name);

        // ClearAll removes the window without its answer: Told stays at four entries and "pressed"
        // is not among them.
        NetworkErrorWindow.ClearAll();
        Step();
        Assert.Empty(OpenDialogs);
        Assert.Equal(4, Told.Count);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void TheMaintenanceWindowLeadsBack()
    {
        MaintenanceWindow.Show("明日まで", Tell("return"));
        WaitFor("ButtonReturn");
        Step(2);
        // The back key and the button together may bring only one answer.
        Host.Hit(Key.Escape);
        Host.Tap("ButtonReturn");
        WaitUntilClosed();
        Assert.Equal(["return"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void TheBanWindowWaitsForItsContactPage()
    {
        BanWindow.Show("だめです", BanWindow.WindowType.Warning, Tell("agreed"));
        WaitFor("ButtonInquiry");
        BanWindow window = OpenDialogs.Single().GetComponent<BanWindow>()!;
        Assert.Equal("わかりました", Host.FindShown("ButtonAction").GetComponentInChildren<Text>()!.Content);

        Host.Tap("ButtonInquiry");
        // With the contact page on its way, neither a second inquiry nor the action may get
        // through: two dialogs are open below, the ban window and one page, and nothing is told.
        window.OnClickInquiry();
        window.OnClickAction();
        WaitFor("NoticeWindow");
        WaitFor("CloseButton");
        Assert.Equal(2, OpenDialogs.Count());
        Assert.Empty(Told);

        // Closes the contact page in front, not the ban window, whose action works again
        // afterwards.
        Host.Hit(Key.Escape);
        Step(30);
        Host.Tap("ButtonAction");
        WaitUntilClosed();
        Assert.Equal(["agreed"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ThePlainWindowShowsTextsAsTheyAre()
    {
        // Text in square brackets must arrive unchanged, not be read as markup.
        ErrorWindow.Show("[COLOR:x]", "Title", "Info", Tell("yes"), Tell("no"));
        WaitFor("ButtonYes");
        Assert.Equal("[COLOR:x]", Host.FindShown("Panel/TextMessage").GetComponent<Text>()!.Content);
        Assert.Null(GameObject.Find("ButtonOK"));
        Host.Tap("ButtonNo");
        Assert.Equal(["no"], Told);
        // There is no wait before this check: the window must be gone by the time the tap returns.
        Assert.Empty(OpenDialogs);
    }
}
