/*
 * Sends requests through the game's network code to a fake server and compares what arrives there
 * and what the caller is told. A test sets Respond before it asks, then steps the engine until the
 * answer has been handled, since nothing is heard without stepping. NetworkConfig.Server already
 * points at the fake server when a test begins.
 */
using System.Linq;
using App.General;
using App.Network;
using App.Network.Entity.User;
using App.Network.Service.Meta;
using App.Work;
using Xunit;

namespace Tests;

public sealed class RequestTests : NetworkTest
{
    [Fact]
    public void AddressHeadersAndBodyAreWhatTheServersExpect()
    {
        // These values live in a shared instance and come back below as request headers. They are
        // cleared once the requests have arrived, so that later tests don't send them.
        UserData.instance.uuid = "phone-1";
        UserData.instance.masterDataVersion = 7;
        UserData.instance.soundVersion = "s9";
        AnyRequest get = new() { resource = "/warning", query = "filters[]=a&_sort=new" };
        get.Get(limit: 30, offset: 60);
        new AnyRequest().Post(new User { id = "5" });
        new AnyRequest().Delete();
        // The three requests are begun without waiting in between, and the indexes below rely on
        // their arriving in the order they were begun.
        StepUntil(() => Server.Requests.Length == 3);
        UserData.instance.Clear();

        Asked asked = Server.Requests[0];
        Assert.Equal(("GET", "/eapi/v1.0/my/any//warning/?filters[]=a&_sort=new&_limit=30&_offset=60", ""), (asked.Method, asked.Url, asked.Body));
        Assert.StartsWith("kexorad-android/1.0.0.4 (", asked.Headers["User-Agent"]);
        Assert.Equal(
            ["application/json", "7", "s9", "phone-1", "", "0.0,0.0", "0"],
            new[] { "Content-Type", "X-MASTER-DATA-VERSION", "X-SOUND-VERSION", "X-UUID", "X-USER-SESSION", "x-location", "x-location-time" }
                .Select(name => asked.Headers[name]));
        Assert.DoesNotContain(asked.Headers.Keys, name => name is "X-ASSET-BUNDLE-VERSION" or "Cookie" or "x-request-id");

        Assert.Equal(("POST", """{"id":"5"}"""), (Server.Requests[1].Method, Server.Requests[1].Body));
        Assert.Equal(("DELETE", "/eapi/v1.0/my/any", ""), (Server.Requests[2].Method, Server.Requests[2].Url, Server.Requests[2].Body));
        Assert.Equal("application/json", Server.Requests[2].Headers["Content-Type"]);
        // The deletion carries a request id of 32 characters, while the first request, a GET, must
        // have none.
        Assert.Equal(32, Server.Requests[2].Headers["x-request-id"].Length);
    }

    [Fact]
    public void OnlyTheGamesOwnServersLearnWhoThePlayerIs()
    {
        using FakeServer other = new();
        new AnyRequest { baseUri = other.Address }.Get();
        // As text this address begins with the game's own server, yet it names another host, so
        // comparing beginnings alone would take it for an own server.
        new AnyRequest { baseUri = Server.Address + ".example.org" }.Get(parallel: true);
        StepUntil(() => other.Requests.Length == 1);
        Assert.DoesNotContain(other.Requests[0].Headers.Keys, name => name is "X-USER-SESSION" or "X-UUID");
        Assert.False(NetworkConfig.IsOwnServer(Server.Address + ".example.org/eapi"));
    }

    /// <summary>The address that the versions come from in the end says which servers answer.</summary>
    [Theory]
    [InlineData("/eapi/v1.0/meta", "production")]
    [InlineData("/staging/eapi/v1.0/meta", "staging")]
    [InlineData("/nightly/eapi/v1.0/meta", "nightly")]
    [InlineData("/mine/meta", "development")]
    public void TheGameKnowsWhoAnswersIt(string address, string environment)
    {
        // Whatever else is asked is redirected to the row's address, so the environment can only
        // be taken from where the request ended, not from where it began.
        Server.Respond = asked => asked.Url == address
            ? Answer.Data("""{"masterDataVersion":7}""")
            : new Answer(302, "") { Headers = { ["Location"] = address } };
        bool isAnswered = false;
        new Meta().Get(_ => isAnswered = true);
        StepUntil(() => isAnswered);
        Assert.Equal(environment, NetworkConfig.environment);
    }

    /// <summary>What the caller hears, and what a dialog would say.</summary>
    [Theory]
    [InlineData(200, """{"data":{"id":"5"},"new":1}""", "5")]
    [InlineData(200, """{"data":{"id":"5"}""", "11002")]
    [InlineData(200, "<html>Please log in to this network</html>", "11002")]
    [InlineData(200, "", "11002")]
    [InlineData(500, "broken", "10500")]
    [InlineData(500, "{}", "10500")]
    [InlineData(404, """{"meta":{"errorCode":1300}}""", "1300")]
    [InlineData(400, """{"meta":{"errorCode":1021},"data":{"message":"名前"}}""", "1021 名前")]
    [InlineData(400, """{"meta":{},"data":{}}""", "0")]
    [InlineData(304, "", "10304")]
    public void AnAnswerIsWhatTheCallerHears(int status, string body, string expected)
    {
        // A readable error code in "meta" is passed on, and a "meta" without one gives 0. Without
        // "meta" a failed status is added to 10000, so 500 becomes 10500 and 304 becomes 10304. A
        // 200 whose body can't be read as JSON gives 11002.
        Server.Respond = _ => new Answer(status, body);
        AnyRequest request = new() { IsClaiming = true };
        request.Get();
        StepUntil(() => request.done);
        string message = request.Failure?.message ?? "";
        // Single also proves that the caller hears exactly one thing. TrimEnd takes off the blank
        // that is left when there is no message.
        Assert.Equal(expected, $"{request.Told.Single()} {message}".TrimEnd());
    }

    [Fact]
    public void EveryAnswerSetsTheClock()
    {
        AnyRequest request = new() { IsClaiming = true };
        Ask("5999", 500);
        // The header counts milliseconds, so 5999 is 5 whole seconds, and it is taken over even
        // from a failed answer.
        Assert.Equal((5, 1), (TimeManager.instance!.GetUnixTime(), request.Told.Count));

        // A clock that can't be trusted makes the answer worthless.
        Ask("soon", 200);
        Assert.Equal("11002", request.Told[^1]);
        // The unreadable time leaves the clock running on from 5999; the upper bound leaves room
        // for a slow run.
        Assert.InRange(TimeManager.instance.GetUnixTimeMillisecond(), 5999, 30_000);

        void Ask(string time, int status)
        {
            Server.Respond = _ => new Answer(status, """{"data":{"id":"5"}}""") { Headers = { ["X-SERVER-TIME"] = time } };
            request.Get();
            // The same request is used twice, so this wait relies on Get setting done back to
            // false.
            StepUntil(() => request.done);
        }
    }

    [Fact]
    public void AWalkThroughPagesCountsOn()
    {
        Server.Respond = _ => Answer.Data("""{"id":"5"}""");
        AnyRequest request = new();
        foreach (int expected in new[] { 20, 40, 20 })
        {
            // The offsets are 0, 20 and 40 % 40 = 0. The count follows offset plus limit, so the
            // third request starts it over at 20 instead of reaching 60.
            request.Get(limit: 20, offset: request.count % 40);
            // Read before any step, because the answer is heard only while stepping; otherwise the
            // wait below would never end.
            int told = request.Told.Count;
            StepUntil(() => request.Told.Count > told);
            Assert.Equal(expected, request.count);
        }

        Assert.Equal([0, 20, 0], Server.Requests.Select(asked => int.Parse(asked.Url.Split("_offset=")[1])));
    }
}
