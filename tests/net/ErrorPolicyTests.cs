/*
 * Makes a server fail in a chosen way and follows the player from the dialog he sees to where its
 * button leads. Ask sets the answer and sends a request, AssertDialog checks text and code, and
 * Host.Tap presses the button. After that the game either plays on, which AssertPlaysOn checks, or
 * returns to the sequence "Logo". AnyRequest.Told collects what a request was told, error codes as
 * well as the id of a good answer, so its length shows how often the caller heard back.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.Data;
using App.General;
using App.Network;
using App.Network.Service.My;
using App.UI;
using Engine;
using Fwk.Network;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>What the player sees when a server can't or won't, and how he gets on from there.</summary>
public sealed class ErrorPolicyTests : GameTest, IDisposable
{
    /// <summary>
    /// A body that isn't JSON, sent with status 200: only reading it can show that it's no answer
    /// of the game's servers. It leads to code 11002.
    /// </summary>
    private const string Page = "<html>Please log in to this network</html>";

    private readonly FakeServer m_Server = new();
    private readonly Browser m_Browser = new();

    public ErrorPolicyTests()
    {
        StartGameWithoutScreen();
        NetworkConfig.Server = m_Server.Address;
        NetworkWindow.Create();
        Host.Devices.Browser = m_Browser;
    }

    /// <summary>
    /// Naming IDisposable again on this class makes the interface call land here, so the server is
    /// closed before the inherited Dispose runs. The plain Dispose() below is the inherited one and
    /// not this method, which can only be called through the interface.
    /// </summary>
    void IDisposable.Dispose()
    {
        m_Server.Dispose();
        Dispose();
    }

    /// <summary>
    /// A 500 without a code in its body is shown as 10500, while a code sent by the server, such as
    /// 1300, is shown unchanged. The dialog's text and its code are chosen apart: the page gives
    /// 11002 under the text of 11003.
    /// </summary>
    [Theory]
    [InlineData("GET", 500, "broken", "ERROR_GET", "10500")]
    [InlineData("GET", 404, 1300, "ERROR_GET", "1300")]
    [InlineData("GET", 200, Page, "ERROR_GET_11003", "11002")]
    public void AReadIsTriedAgain(string method, int status, object answer, string textId, string code)
    {
        AnyRequest request = Ask(method, status, answer);
        AssertDialog(textId, code);
        Assert.Equal([code], request.Told);

        m_Server.Respond = _ => Answer.Data("""{"id":"5"}""");
        Host.Tap("CloseButton");
        StepUntil(() => request.done);
        // The same request object is sent again, so the caller hears the failure first and then
        // the answer.
        Assert.Equal([code, "5"], request.Told);
        AssertPlaysOn();
    }

    /// <summary>
    /// A null code means that the dialog shows none, though the request is still told the server's
    /// number. The last column is how often it has been told once the button is pressed: twice for
    /// the two failed changes that show the general text, once for the others.
    /// </summary>
    [Theory]
    [InlineData("POST", 400, 1500, "ERROR_POST_PUT_DELETE", "1500", "CloseButton", 2)]
    [InlineData("PUT", 200, Page, "ERROR_POST_PUT_DELETE_11003", "11002", "CloseButton", 2)]
    [InlineData("GET", 426, 1900, "ERROR_1900", null, "CloseButton", 1)]
    [InlineData("GET", 426, 2100, "ERROR_2100", null, "CloseButton", 1)]
    [InlineData("PUT", 426, 2200, "ERROR_2200", null, "CloseButton", 1)]
    [InlineData("GET", 426, 2300, "ERROR_2300", null, "CloseButton", 1)]
    [InlineData("GET", 426, 2400, "ERROR_2400", null, "CloseButton", 1)]
    [InlineData("GET", 503, 1800, "the server's words", null, "ButtonReturn", 1)]
    [InlineData("GET", 403, 2000, "the server's words", null, "ButtonAction", 1)]
    [InlineData("POST", 403, 2001, "the server's words", null, "ButtonAction", 1)]
    [InlineData("GET", 401, 1101, "SYSTEM_DIALOG_DEFAULT_ERROR", "1101", "CloseButton", 1)]
    public void WhatCantGoOnLeadsToTheTitle(string method, int status, object answer, string text, string? code, string button, int calls)
    {
        AnyRequest request = Ask(method, status, answer);
        AssertDialog(text, code);
        Host.Tap(button);
        Assert.Equal(Enumerable.Repeat(code ?? answer.ToString()!, calls), request.Told);
        // Only 1900 opens the store; for the other answers the browser must stay unused.
        Assert.Equal(answer is 1900 ? [NetworkConfig.GetStoreEndpoint()] : [], m_Browser.Opened);
        StepUntil(() => SequenceManager.instance!.sequenceName == "Logo");
        Assert.Empty(DialogTest.OpenDialogs);
    }

    /// <summary>
    /// Code 2002 is a warning and not a failure: the requests are held back untold until the player
    /// presses the button.
    /// </summary>
    [Fact]
    public void AReadWarningIsTakenAwayOnceAndEverythingGoesOn()
    {
        AnyRequest[] requests = [Ask("POST", 403, 2002), Ask("GET", 403, 2002)];
        StepUntil(() => m_Server.Requests.Length == 2 && !Waiting.IsConnecting && GameObject.Find("ButtonAction") is not null);
        Step(30);
        Assert.All(requests, request => Assert.Empty(request.Told));

        m_Server.Respond = _ => Answer.Data("""{"id":"5"}""");
        Host.Tap("ButtonAction");
        StepUntil(() => requests.All(request => request.done));
        // The first two requests are the refused ones. One DELETE removes the warning for both,
        // and it must come before they are sent again, or they would meet the warning once more.
        Assert.Equal(
            ["DELETE /eapi/v1.0/my/banStatus//warning", "POST /eapi/v1.0/my/any", "GET /eapi/v1.0/my/any"],
            m_Server.Requests[2..].Select(asked => $"{asked.Method} {asked.Url}"));
        AssertPlaysOn();
    }

    [Fact]
    public void WithTheNetworkBackOnePressSendsAllAgain()
    {
        // Nobody listens on this port yet, so connecting fails with 11004. The address stays the
        // same, and the server started later on that port is found by the repeated requests.
        int port = ServerProcess.FindPort();
        NetworkConfig.Server = $"http://127.0.0.1:{port}";
        AnyRequest[] requests = [new(), new(), new()];
        requests[0].Post(new App.Network.Entity.User.User { id = "7" });
        requests[1].Get();
        requests[2].Get(parallel: true);
        StepUntil(() => requests.All(request => request.Told.Count == 1));
        Assert.All(requests, request => Assert.Equal("11004", request.Told[0]));
        // Three requests have failed, but AssertDialog accepts a single dialog only, so one press
        // has to serve them all.
        AssertDialog("ERROR_GET_11003", "11004");

        using FakeServer back = new(port) { Respond = _ => Answer.Data("""{"id":"5"}""") };
        Host.Tap("CloseButton");
        StepUntil(() => requests.All(request => request.done));
        // The body must survive the failure: the repeated POST carries the same user as the first
        // try.
        Assert.Equal("""{"id":"7"}""", back.Requests.Single(asked => asked.Method == "POST").Body);
        AssertPlaysOn();
    }

    [Fact]
    public void AChangeThatIsSentTwiceSaysSo()
    {
        // The connection breaks after the server has taken the change.
        m_Server.Respond = _ => Answer.Broken;
        AnyRequest request = new();
        request.Post();
        WaitForDialog("CloseButton");
        m_Server.Respond = _ => Answer.Data("""{"id":"5"}""");
        Host.Tap("CloseButton");
        StepUntil(() => request.done);

        request.Clear();
        request.Post();
        StepUntil(() => request.done);
        string[] ids = [.. m_Server.Requests.Select(asked => asked.Headers["x-request-id"])];
        // A repeat keeps its x-request-id, by which a server can tell it from a second change.
        // After Clear the same object sends a new id.
        Assert.Equal(ids[0], ids[1]);
        Assert.NotEqual(ids[0], ids[2]);
    }

    [Fact]
    public void ASilentServerIsGivenHalfAMinute()
    {
        m_Server.Respond = _ => null;
        AnyRequest request = new();
        request.Put();
        // The request must have reached the server before time jumps ahead, so that the 31 seconds
        // count as waiting for its answer.
        StepUntil(() => m_Server.Requests.Length == 1);
        Host.Step(31);
        AssertDialog("ERROR_POST_PUT_DELETE_11003", "11003");
    }

    [Fact]
    public void AResetEndsAllThatIsUnderWayAndTheGameBeginsAnew()
    {
        m_Server.Respond = asked => asked.Method == "GET" ? null : new Answer(500, "");
        AnyRequest failed = new();
        failed.Put();
        WaitForDialog("CloseButton");
        AnyRequest[] waiting = [.. Enumerable.Range(0, 8).Select(_ => new AnyRequest())];
        for (int i = 0; i < waiting.Length; i++)
        {
            // Even numbers go in parallel and odd ones in line, four of each.
            waiting[i].Get(parallel: i % 2 == 0);
        }

        // Six have arrived: the failed PUT, four parallel GETs and the first of the line. The
        // other three are still waiting, so the reset meets running and waiting requests alike.
        StepUntil(() => m_Server.Requests.Length == 6);
        AppManager.instance!.HotReset();
        // No step lies between the reset and this check: the callers are told 11005 within
        // HotReset itself.
        Assert.All(waiting, request => Assert.Equal(["11005"], request.Told));
        StepUntil(() => SequenceManager.instance!.sequenceName == "Logo");
        Assert.Empty(DialogTest.OpenDialogs);

        AppManager.instance.InitializeGame();
        m_Server.Respond = _ => Answer.Data("""{"id":"5"}""");
        AnyRequest next = new();
        next.Get();
        StepUntil(() => next.done);
        Assert.Equal(["5"], next.Told);
    }

    [Fact]
    public void AListGoesOnWhereOnePageFailed()
    {
        int faults = 1;
        // The counter goes down only for offset 30, as the left side is tested first. Its first
        // request gets an envelope without data, which is read as 11002, and its second a proper
        // page.
        m_Server.Respond = asked => asked.Url.EndsWith("_offset=30", StringComparison.Ordinal) && faults-- > 0
            ? new Answer(200, """{"meta":{"status":200}}""")
            : Answer.Data("""{"values":[],"totalCount":61}""");
        MyChallengeQuests request = new();
        List<bool> pages = [];
        request.Get((_, isLast) => pages.Add(isLast));
        AssertDialog("ERROR_GET_11003", "11002");
        Host.Tap("CloseButton");
        StepUntil(() => request.done);
        Assert.Equal([false, false, true], pages);
        // With 61 entries and 30 to a page the offsets are 0, 30 and 60. Only the failed page is
        // asked for twice; the first is neither loaded nor told again.
        Assert.Equal(["0", "30", "30", "60"], m_Server.Requests.Select(asked => asked.Url.Split("_offset=")[1]));
    }

    [Fact]
    public void ATableThatDoesntComeWholeIsAskedForAgain()
    {
        int faults = 2;
        // Skin.pbf fails twice: the counter falls from 2 to 1 and gives a 500, then to 0 and gives
        // bytes that can't be read as the table. The third request gets the real file.
        m_Server.Respond = asked => asked.Url.EndsWith("/Skin.pbf", StringComparison.Ordinal) && faults-- > 0
            ? faults == 1 ? new Answer(500, "") : new Answer(200, [0x0a, 0x7f, 1])
            : new Answer(200, File.ReadAllBytes(Path.Combine(TableFiles.Folder, Path.GetFileName(asked.Url))));
        Database.Create();
        Database tables = Database.instance!;
        StepUntil(() => tables.readyLocal);
        tables.LoadMasterData();
        foreach ((string text, string code) in new[] { ("ERROR_GET", "10500"), ("ERROR_GET_11003", "11002") })
        {
            AssertDialog(text, code);
            Assert.False(tables.ready);
            Host.Tap("CloseButton");
            // Gives the closed dialog time to go, since the next AssertDialog must find exactly
            // one.
            Step(40);
        }

        StepUntil(() => tables.ready);
        Assert.NotEmpty(tables.skinDictionary!);
        Assert.All(m_Server.Requests, asked => Assert.StartsWith("/master/0/", asked.Url));
        // The two failed requests for Skin.pbf are included, which leaves 50 answered from the
        // folder.
        Assert.Equal(52, m_Server.Requests.Length);
    }

    /// <summary>
    /// The error comes while a screen is being loaded. The change under way must not keep the game
    /// from reaching the title.
    /// </summary>
    [Fact]
    public void AFailureWhileTheScreenChangesLeadsToTheTitle()
    {
        m_Server.Respond = _ => Answer.Error(401, 1101);
        SequenceManager.instance!.RequestChange("PlayerStatus", false);
        WaitForDialog("CloseButton");
        Host.Tap("CloseButton");
        StepUntil(() => SequenceManager.instance!.sequenceName == "Logo");
        Assert.Empty(DialogTest.OpenDialogs);
    }

    /// <summary>
    /// Anything that is no known text id comes back as it is, so test data can hold ids and the
    /// server's own words in the same column.
    /// </summary>
    private static string GetText(string idOrText) => LocalizeManager.instance!.TryGetClientText(idOrText, out string text) ? text : idOrText;

    /// <param name="answer">An error code in the servers' own form, or any body.</param>
    private AnyRequest Ask(string method, int status, object answer)
    {
        // A number is wrapped in the servers' error envelope with a message; anything else must be
        // a string and is sent as the bare body.
        m_Server.Respond = _ => answer is int code ? Answer.Error(status, code, "the server's words") : new Answer(status, (string)answer);
        AnyRequest request = new();
        Action send = method switch
        {
            "GET" => () => request.Get(),
            "POST" => () => request.Post(),
            _ => () => request.Put(),
        };
        send();
        return request;
    }

    private void WaitForDialog(string button)
    {
        StepUntil(() => GameObject.Find(button) is not null);
        Step(30);
    }

    /// <summary>
    /// Expects exactly one open dialog. With a code, just one of its texts may begin with the
    /// code's label and must end in that code; with null, none may begin so.
    /// </summary>
    private void AssertDialog(string text, string? code)
    {
        StepUntil(() => DialogTest.OpenDialogs.Any(dialog => dialog.GetComponentInChildren<Button>() is not null));
        Step(30);
        List<string> texts = DialogTest.OpenDialogs.Single().GetComponentsInChildren<Text>().ConvertAll(shown => shown.Content);
        Assert.Contains(GetText(text), texts);
        Assert.Equal(code is null ? [] : [GetText("SYSTEM_DIALOG_ERROR_CODE") + code], texts.Where(shown => shown.StartsWith(GetText("SYSTEM_DIALOG_ERROR_CODE"), StringComparison.Ordinal)));
    }

    /// <summary>Nothing stands before the screen, and requests get their answers.</summary>
    private void AssertPlaysOn()
    {
        Step(40);
        Assert.Empty(DialogTest.OpenDialogs);
        // The caller must have set the server to answer with id 5 beforehand, or this request
        // fails.
        AnyRequest next = new();
        next.Get();
        StepUntil(() => next.done);
        Assert.Equal(["5"], next.Told);
        Assert.Equal(NoScreen, SequenceManager.instance!.sequenceName);
        Assert.True(ConnectionManager.instance!.active);
    }

    /// <summary>
    /// Notes the address instead of opening it, and never reports a failure.
    /// </summary>
    private sealed class Browser : IBrowser
    {
        public List<string> Opened { get; } = [];

        public void Open(string url, Action? onFailure) => Opened.Add(url);
    }
}
