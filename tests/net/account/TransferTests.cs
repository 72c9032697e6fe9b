/*
 * Plays moving an account through the real dialogs, with a fake server behind both the account
 * service and its web pages. The constructor starts the game and makes account 1, so a test can
 * tell the old account from a found one by its session and passport. Press waits for a button to
 * be free and taps it, and Told collects which callback was heard. Some answers are held back with
 * an event, so that something else can happen before they arrive.
 */
using System;
using System.Linq;
using System.Threading;
using App.General;
using App.Network;
using App.ZanuAccount;
using Engine;
using Xunit;
using zanuaccount;

namespace Tests;

/// <summary>Plays the two ways of moving an account between devices.</summary>
public sealed class TransferTests : DialogTest, IDisposable
{
    /// <summary>
    /// The web view turns the two inputs into fields, in this order, and sends them under their
    /// names to the form's action.
    /// </summary>
    private const string LoginPage = """
        <!DOCTYPE html><html lang="ja"><head><title>Log in</title></head><body><form method="post" action="/account/login">
        <label>Email<input name="mail" type="email"></label><label>Password<input name="password" type="password"></label><button>Go</button>
        </form></body></html>
        """;

    private readonly FakeServer m_Server = new();

    public TransferTests()
    {
        // Set before the game starts, so that its first requests already reach the fake server.
        NetworkConfig.Server = m_Server.Address;
        AppManager.instance!.InitializeGame();
        m_Server.Respond = _ => Account("1", "s1", "p1");
        ZanuAccountManager.CreateAccount();
        StepUntil(() => ZanuAccountManager.GetUserSession() == "s1");
    }

    void IDisposable.Dispose()
    {
        // The plain call below means the base class's Dispose, since an explicit implementation
        // can't be reached by its simple name. The server is closed first.
        m_Server.Dispose();
        Dispose();
    }

    [Theory]
    [InlineData("FinishButton", "s2 2 p2", "success")]
    [InlineData("CancelButton", "s1 1 p1", "failure")]
    public void WhoLogsInMayTakeTheAccountThatWasFound(string answer, string kept, string told)
    {
        using ManualResetEventSlim tapped = new();
        // Holds the answer to the form until the test has tapped twice. It then redirects to the
        // page that ends the login and hands over the web session as a cookie.
        Answer LogIn()
        {
            tapped.Wait();
            return new Answer(303, "") { Headers = { ["Location"] = "/account/kx_back", ["Set-Cookie"] = "user_session=web; Path=/account" } };
        }

        m_Server.Respond = asked => (asked.Method, asked.Url.Split('?')[0]) switch
        {
            ("GET", "/account/login") => Page(LoginPage),
            ("POST", "/account/login") => LogIn(),
            ("GET", "/account/kx_back") => Page("<html><body><p>Done</p></body></html>"),
            _ => Account("2", "s2", "p2"),
        };
        TakingOverAccount.Execute(Tell("success"), Tell("failure"));
        Press("InformationWindow/NextButton");
        WaitForWebPage();
        InputField[] fields = [.. Host.FindShown("WebView").GetComponentsInChildren<InputField>()];
        // Only the field of type "password" hides what is typed.
        Assert.Equal([false, true], fields.Select(field => field.IsSecret));
        Assert.Null(GameObject.Find("BrowserButton"));
        (fields[0].Value, fields[1].Value) = ("a@b.jp", "pw");

        // The service takes each form once; a second tap would be refused.
        Press("WebView/Send");
        // Host.Tap doesn't wait as Press does, so the second tap falls while the first form is
        // still unanswered.
        Host.Tap("WebView/Send");
        tapped.Set();
        // Both answers come after a complete login. FinishButton takes over account 2, while
        // CancelButton keeps account 1 and counts as a failure.
        Press("ConfirmationWindow/" + answer);
        WaitUntilClosed();

        Assert.Contains("site=kx&next_url=kx_back&is_webview=1", m_Server.Requests.First(asked => asked.Method == "GET").Url);
        // Single fails if the form was sent twice. The body is form-encoded, which turns @ into
        // %40.
        Assert.Equal("mail=a%40b.jp&password=pw", m_Server.Requests.Single(asked => asked.Body.Contains("mail=", StringComparison.Ordinal)).Body);
        Assert.Equal([told], Told);
        Assert.Equal(kept, $"{ZanuAccountManager.GetUserSession()} {zanuaccount.Account.account} {Passport.GetPassport()}");
        AssertBackKeyIsFree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void AfterAFailureAllIsAsBeforeAndNoLateAnswerCounts()
    {
        using ManualResetEventSlim isLate = new();
        // Holds back the found account until the test has begun another login.
        Answer Find()
        {
            isLate.Wait();
            return Account("2", "s2", "p2");
        }

        // The login begun by hand below matches none of the named addresses, so it is refused with
        // 403.
        m_Server.Respond = asked => asked.Url.Split('?')[0] switch
        {
            "/account/login" => new Answer(303, "") { Headers = { ["Location"] = "/account/kx_back", ["Set-Cookie"] = "user_session=web; Path=/account" } },
            "/account/kx_back" => Page("<html><body><p>Done</p></body></html>"),
            "/account/api/v1/users/account_passport" => Find(),
            _ => new Answer(403, """{"meta":{"status":403,"error-code":"INVALID_STATUS"}}"""),
        };
        TakingOverAccount.Execute(Tell("success"), Tell("failure"));
        Press("InformationWindow/NextButton");
        // Makes sure the request for the found account is under way before the next login starts;
        // otherwise the two would not overlap.
        StepUntil(() => m_Server.Requests[^1].Url.EndsWith("/account_passport", StringComparison.Ordinal));

        // The next login has begun when the answer to this one comes.
        ZanuAccountManager.Login("a@b.jp", "pw");
        // The answer for account 2 belongs to the earlier login and must not be taken for the
        // result of the new one.
        isLate.Set();
        // The error leads on to the failure window, and closing that leads back to the error. Only
        // cancelling there ends the transfer, so "failure" is told once.
        Press("ErrorWindow/NextButton");
        Press("FailureWindow/CloseButton");
        Press("ErrorWindow/CancelButton");
        WaitUntilClosed();
        Assert.Equal(["failure"], Told);
        Assert.Equal("s1 p1", $"{ZanuAccountManager.GetUserSession()} {Passport.GetPassport()}");
    }

    [Fact]
    public void AnAddressIsRegisteredWithThePinFromTheMail()
    {
        BackingUpData.Execute(Tell("success"), Tell("failure"));
        Press("InformationWindow/NextButton");
        WaitUntilOpen("EnterEmailWindow/NextButton");
        Host.FindShown("EmailAddress/Field").GetComponent<InputField>()!.Value = "a@b";
        // Respond is exchanged before the tap, because the tap sends the address.
        m_Server.Respond = _ => new Answer(400, """{"meta":{"status":400,"error-code":"INVALID_MAIL"}}""");
        Press("EnterEmailWindow/NextButton");

        // What is wrong is told, and can be corrected.
        Press("MessageBox/CloseButton");
        // Waits until the message is gone and only the window with the address is left, which
        // still holds what was typed.
        StepUntil(() => OpenDialogs.Count() == 1);
        m_Server.Respond = _ => Answer.Data("{}");
        Press("EnterEmailWindow/NextButton");
        WaitUntilOpen("EnterPinWindow/NextButton");
        Host.FindShown("Pin/Field").GetComponent<InputField>()!.Value = "123456";
        Press("EnterPinWindow/NextButton");
        Press("ConfirmationWindow/FinishButton");
        WaitUntilClosed();
        Assert.Equal(["success"], Told);
        Assert.Equal("""{"pin_code":"123456"}""", m_Server.Requests[^1].Body);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void EndedBeforeItIsThereItNeverShows()
    {
        BackingUpData.Execute(Tell("success"), Tell("failure"));
        // Ended before any step has run, while the first window is still on its way. The 20 steps
        // give it time to appear if it wrongly went on.
        BackingUpData.Dispose();
        Step(20);
        Assert.Empty(OpenDialogs);

        BackingUpData.Execute(Tell("success"), Tell("failure"));
        WaitUntilOpen("InformationWindow/NextButton");
        Host.Hit(Key.Escape);
        WaitUntilClosed();
        // A single entry also shows that the run ended early told nothing. The back key in the
        // first window counts as giving up.
        Assert.Equal(["failure"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ARefusedAccountIsGivenUpOnlyByThePlayer()
    {
        ZanuAccountManager.DropSession();
        // Only the renewal of the session is refused. Any other request would get account 3, so
        // the stored passport shows whether a new account was made too early.
        m_Server.Respond = asked => asked.Url.EndsWith("/sessions", StringComparison.Ordinal)
            ? new Answer(400, """{"meta":{"status":400,"error-code":"INVALID_ACCOUNT_PASSPORT"}}""")
            : Account("3", "s3", "p3");
        ZanuAccountManager.CreateAccount();

        // The back key leads to the transfer, and out of it back to the question.
        WaitUntilOpen("MessageBox/YesButton");
        Host.Hit(Key.Escape);
        WaitUntilOpen("InformationWindow/NextButton");
        Host.Hit(Key.Escape);
        WaitUntilOpen("MessageBox/YesButton");
        // Going to the transfer and back has decided nothing, so the old passport must still be
        // stored.
        Assert.Equal("p1", Passport.GetPassport());
        Host.Tap("MessageBox/YesButton");
        StepUntil(() => ZanuAccountManager.CreateAccountStatus() == ZanuAccountManager.Status.Success);
        Assert.Equal(("s3", "p3"), (ZanuAccountManager.GetUserSession(), Passport.GetPassport()));
    }

    /// <summary>
    /// The id is passed as text but goes into the JSON without quotation marks, as a number.
    /// </summary>
    private static Answer Account(string id, string session, string passport) =>
        Answer.Data($$"""{"user_id":{{id}},"user_session":"{{session}}","account_passport":"{{passport}}"}""");

    private static Answer Page(string html) => new(200, html) { Headers = { ["Content-Type"] = "text/html; charset=utf-8" } };

    /// <summary>
    /// The view exists before its page is loaded, so an input field inside it is the sign that the
    /// form can be used.
    /// </summary>
    private void WaitForWebPage() => StepUntil(() => GameObject.Find("WebView")?.GetComponentInChildren<InputField>() is not null && !IsBlocked);

    /// <summary>The button is there and nothing lies over it any more.</summary>
    private void WaitUntilOpen(string button) => StepUntil(() => Find(button) is { IsActive: true } && !IsBlocked);

    /// <summary>
    /// Waits only before the tap. What the tap sets off must be awaited by the caller or by the
    /// next Press.
    /// </summary>
    private void Press(string button)
    {
        WaitUntilOpen(button);
        Host.Tap(button);
    }

    private static bool IsBlocked => GameObject.Find("Blocker") is { IsActive: true };

    /// <summary>
    /// Takes "Window/Button", exactly two names. The second may lie at any depth under the first,
    /// and null means that either is missing, so waiting code can simply ask again.
    /// </summary>
    private static GameObject? Find(string name)
    {
        string[] names = name.Split('/');
        return GameObject.Find(names[0])?.GetComponentsInChildren<Transform>().Find(inner => inner.Name == names[1])?.GameObject;
    }
}
