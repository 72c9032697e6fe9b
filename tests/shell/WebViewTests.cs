/*
 * Opens pages of a fake server in the notice window and follows links, a failure and a login. The
 * constructor points the game at the server and puts a Browser in place that notes addresses in
 * m_Opened. Tests change m_Server.Respond while they run, so what a request gets depends on when
 * it is made. Pages arrive some frames later, which is why WaitForText stands between a tap and
 * the next check.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.General;
using App.Network;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Reads pages of a real server in the window that players get.</summary>
public sealed class WebViewTests : DialogTest, IDisposable
{
    private readonly FakeServer m_Server = new();
    private readonly List<string> m_Opened = [];

    public WebViewTests()
    {
        NetworkConfig.Server = m_Server.Address;
        Host.Devices.Browser = new Browser(m_Opened);
        // The link b is relative, so from /web/a it leads to /web/b.
        m_Server.Respond = asked => Page(asked.Url switch
        {
            "/web/a" => "<h1>First</h1><p><a href='b'>on</a></p>",
            "/web/b" => "<p>Second</p><p><a href='https://example.com/'>away</a></p>",
            _ => "<p>Other</p>",
        });
    }

    /// <summary>
    /// Naming IDisposable again on this class makes xUnit call this method. The Dispose() inside is
    /// the inherited one, so it doesn't call itself, and the server is closed before the game.
    /// </summary>
    void IDisposable.Dispose()
    {
        m_Server.Dispose();
        Dispose();
    }

    [Fact]
    public void LinksLeadOnAndBackAndAwayToTheBrowser()
    {
        Open("/web/a");
        Assert.Equal("First", Host.FindShown("Column").GetComponentInChildren<Text>()!.Content);
        // The first page has nothing to go back to.
        Assert.Null(GameObject.Find("BackButton"));

        TapText("on");
        WaitForText("Second");
        Host.Tap("BrowserButton");
        // The button hands over the page that is shown now, not the one the window was opened
        // with.
        Assert.Equal([m_Server.Address + "/web/b"], m_Opened);

        TapText("away");
        Assert.Equal("https://example.com/", m_Opened[^1]);
        // The link away has left the window on the second page, so one step back is the first.
        Host.Tap("Panel/BackButton");
        WaitForText("First");
        Assert.Null(GameObject.Find("BackButton"));
        Assert.Equal("ja", m_Server.Requests[0].Headers["Accept-Language"]);
    }

    [Fact]
    public void APageThatCannotBeHadIsTriedAgain()
    {
        // Kept so that the server can answer properly again after the failure.
        Func<Asked, Answer?> respond = m_Server.Respond;
        Open("/web/a");
        m_Server.Respond = _ => new Answer(500, "");
        TapText("on");
        WaitForText("通信できませんでした");
        m_Server.Respond = respond;
        // The retry asks for the page that failed, not for the one shown before.
        Host.Tap("Send");
        WaitForText("Second");
        // One step back is the first page, so the failed attempt has left no step of its own.
        Host.Tap("Panel/BackButton");
        WaitForText("First");
    }

    [Fact]
    public void LoggingInSendsTheFormAndTellsTheCookies()
    {
        // The form is sent to the address it came from, so the method tells the two apart. The 303
        // answer sets the cookie and leads on to a page that says Done.
        m_Server.Respond = asked => asked.Url switch
        {
            "/account/login" when asked.Method == "POST" => new Answer(303, "") { Headers = { ["Location"] = "/account/kx_back", ["Set-Cookie"] = "user_session=s3; path=/" } },
            "/account/login" => Page("<form method=post><label>Mail<input name=mail></label><label>Password<input type=password name=password></label><button>Log in</button></form>"),
            _ => Page("<p>Done</p>"),
        };
        Open("/web/a");
        WebInfo? told = null;
        // Takes over the view of the window that is already open.
        WebViewController controller = new(Host.FindShown("WebView").GetComponent<WebView>()!);
        controller.Open(m_Server.Address + "/account/login", info => told = info);
        // With this Respond, /web/a says Done too. The form must be shown first, or the wait for
        // Done below could end too early.
        WaitForText("Log in");
        InputField[] fields = [.. Host.FindShown("Column").GetComponentsInChildren<InputField>()];
        fields[0].Value = "a@b.c";
        fields[1].Value = "p&ss";
        // The password must not appear in any text that is shown.
        Assert.DoesNotContain("p&ss", Texts);

        Host.Tap("Send");
        WaitForText("Done");
        // The & inside the password is escaped as %26, or it would start another field.
        Assert.Equal("mail=a%40b.c&password=p%26ss", m_Server.Requests.Single(asked => asked.Method == "POST").Body);
        // The address told is the one after the redirect, and the cookie's value comes without its
        // path.
        Assert.Equal((m_Server.Address + "/account/kx_back", "s3"), (told!.url, told.cookie["user_session"]));
    }

    private static Answer Page(string body) => new(200, body) { Headers = { ["Content-Type"] = "text/html; charset=utf-8" } };

    private IEnumerable<string> Texts => Host.FindShown("Column").GetComponentsInChildren<Text>().Select(text => text.Content);

    private void Open(string path)
    {
        NoticeWindow.Show(null, m_Server.Address + path, null, null);
        // The button is the sign that the window is there.
        StepUntil(() => GameObject.Find("BrowserButton") is not null);
    }

    /// <summary>Taps the very letters.</summary>
    private void TapText(string part)
    {
        Text text = Host.FindShown("Column").GetComponentsInChildren<Text>().First(text => text.Content.Contains(part, StringComparison.Ordinal));
        // The caret behind the part's first letter, moved by half its height to the middle of the
        // line. So the tap hits the link itself and not just the text that contains it.
        Vector2 letter = text.GetCaret(text.Content.IndexOf(part, StringComparison.Ordinal) + 1, out float height) - new Vector2(0, height / 2);
        Vector2 place = CanvasPlane.WorldToScreen(text.Transform.TransformPoint(new Vector3(letter, 0)), text.GameObject.GetComponentInParent<Canvas>()?.Camera);
        Host.Input.Press(0, place);
        Host.Input.Release(0, place);
        Step(2);
    }

    private void WaitForText(string part) =>
        StepUntil(() => Texts.Any(text => text.Contains(part, StringComparison.Ordinal)));

    private sealed class Browser(List<string> opened) : IBrowser
    {
        /// <summary>
        /// Just notes the address. It reports no failure, so onFailure stays uncalled.
        /// </summary>
        public void Open(string url, Action? onFailure) => opened.Add(url);
    }
}
