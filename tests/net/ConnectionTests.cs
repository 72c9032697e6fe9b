/*
 * Runs the connection queue against a loopback server and checks order, limits, aborts, error
 * codes, downloads, redirects and the proxy. A test sets Server.Respond, asks through Queue or the
 * Get helper, then steps the game until the callbacks have written enough into m_Told. That list
 * is both the record to compare and the signal to stop waiting. Server.Respond runs on the
 * server's threads, so a test can hold an answer back there with an event while it goes on
 * stepping here.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Threading;
using Engine;
using Fwk.Network;
using Xunit;

namespace Tests;

public sealed class ConnectionTests : NetworkTest
{
    /// <summary>
    /// Callbacks append here in the order they run, so the position of an entry is part of what is
    /// tested.
    /// </summary>
    private readonly List<string> m_Told = [];

    private static ConnectionManager Queue => ConnectionManager.instance!;

    [Fact]
    public void OneAfterTheOtherAndAFewAtOnce()
    {
        ConnectionManager.AddListenerOfConnection(isBusy => m_Told.Add(isBusy ? "busy" : "idle"));
        using ManualResetEventSlim isAnswering = new();
        // The handler blocks its own server thread, which keeps requests under way for as long as
        // the test wants to count them.
        Server.Respond = asked =>
        {
            isAnswering.Wait();
            return new Answer(200, asked.Url);
        };

        Get("/one");
        Get("/two");
        // Busy is told as soon as the first request is queued, and not again for the second.
        Assert.Equal(["busy"], m_Told);
        AssertUnderWay(1);
        isAnswering.Set();
        StepUntil(() => m_Told.Count >= 4);
        // Idle comes only after the second answer: the queue doesn't fall idle between two
        // requests that wait in line.
        Assert.Equal(["busy", "/one", "/two", "idle"], m_Told);

        m_Told.Clear();
        isAnswering.Reset();
        // Nine parallel requests are more than may run together, so four connect and the other
        // five wait for a free place.
        Enumerable.Range(0, 9).ToList().ForEach(i => Get($"/many{i}", parallel: true));
        AssertUnderWay(4);
        isAnswering.Set();
        // An "idle" is not counted here, so the wait ends after nine answers. That no "busy" is
        // found then shows that parallel requests don't announce themselves.
        StepUntil(() => m_Told.Count(told => told != "idle") == 9);
        Assert.DoesNotContain("busy", m_Told);

        // The steps before counting give a request too many the chance to start and be noticed.
        void AssertUnderWay(int count)
        {
            Step(3);
            Assert.Equal(count, Queue.GameObject.GetComponentsInChildren<Connector>().Count(connector => connector.connecting));
        }
    }

    [Fact]
    public void NothingStartsUntilTheGameIsOn()
    {
        Server.Respond = asked => new Answer(200, asked.Url);
        Queue.active = false;
        Get("/later");
        Get("/too", parallel: true);
        Step(5);
        Assert.Empty(Server.Requests);

        Queue.active = true;
        StepUntil(() => m_Told.Count == 2);
        // Sorted first, because the queued and the parallel request may finish in either order.
        Assert.Equal(["/later", "/too"], m_Told.Order());
    }

    /// <summary>
    /// Two requests are running and three still wait when Abort comes. The running ones get a
    /// connector with the error Abort, the waiting ones get null, which Get writes as "never
    /// began".
    /// </summary>
    [Fact]
    public void AnAbortAnswersEveryoneAndDropsWhatTheyAskForThen()
    {
        Server.Respond = _ => null;
        Get("/runs");
        Get("/runs beside", parallel: true);
        StepUntil(() => Server.Requests.Length == 2);
        Queue.active = false;
        Get("/waits");
        Get("/waits beside", parallel: true);
        // This failure callback asks for something new in the middle of the abort. "/again" must
        // neither reach the server nor be answered, so the counts below stay at 2 and 4.
        Queue.Get(Server.Address, null, null, null, _ => Get("/again"));

        Queue.Abort();
        Assert.Equal(["/runs: Abort", "/runs beside: Abort", "/waits beside: never began", "/waits: never began"], m_Told);

        Queue.active = true;
        Step(5);
        Assert.Equal(2, Server.Requests.Length);
        Assert.Equal(4, m_Told.Count);
    }

    /// <summary>
    /// For a plain Get a 404 still counts as an answer and its body is handed over, while for a
    /// texture the same 404 is a Network error. A refused connection and an unusable address are
    /// Network too; an exception in the caller's own callback is Fatal.
    /// </summary>
    [Fact]
    public void EachEndHasItsCode()
    {
        Server.Respond = asked => asked.Url == "/silent" ? null : new Answer(404, "nothing here");
        Get("/missing");
        StepUntil(() => m_Told.Count == 1);
        Queue.Texture(Server.Address + "/picture", null, null, null, TellError);
        StepUntil(() => m_Told.Count == 2);
        Queue.Get("http://127.0.0.1:1/", null, null, null, TellError);
        StepUntil(() => m_Told.Count == 3);
        Queue.Get("no address", null, null, null, TellError);
        StepUntil(() => m_Told.Count == 4);
        Queue.Get(Server.Address, null, null, _ => throw new InvalidOperationException("the caller's"), TellError);
        StepUntil(() => m_Told.Count == 5);
        Get("/silent");
        Step();
        // The limit lies near 30 seconds: after 29.8 nothing has been told, and 0.3 more brings
        // the timeout. The request queued after it is then answered, so a timeout doesn't block
        // the line.
        Host.Step(29.8f);
        Assert.Equal(5, m_Told.Count);
        Host.Step(0.3f);
        Get("/missing");
        StepUntil(() => m_Told.Count == 7);

        Assert.Equal(["nothing here", "Network", "Network", "Network", "Fatal", "/silent: Timeout", "nothing here"], m_Told);
        Assert.Contains("the caller's", Assert.Single(Errors));

        void TellError(Connector? connector) => m_Told.Add(connector!.error.ToString());
    }

    [Fact]
    public void AFileIsThereOnlyWhenAllOfItHasCome()
    {
        string path = Path.Combine(DataFolder, "archives", "pack1.cpk");
        byte[] content = new byte[1_000_000];
        Random.Shared.NextBytes(content);

        Download(new Answer(200, content));
        Assert.Equal("done", m_Told[^1]);
        Assert.Equal(content, File.ReadAllBytes(path));

        // The old file counts for nothing as soon as a new one is asked for.
        Download(new Answer(500, "broken"));
        Assert.Equal("Network", m_Told[^1]);
        Assert.False(File.Exists(path));

        Download(new Answer(200, content));
        Assert.Equal("done", m_Told[^1]);
        // The finished file stands alone in its folder, so no partial file is left beside it.
        Assert.Equal([path], Directory.GetFiles(Path.GetDirectoryName(path)!));

        void Download(Answer answer)
        {
            int before = m_Told.Count;
            Server.Respond = _ => answer;
            Queue.File(Server.Address, null, null, path, Finish, connector => m_Told.Add(connector!.error.ToString()), null, 100);
            StepUntil(() => m_Told.Count > before);
        }

        void Finish(Connector connector)
        {
            Assert.Equal(1, ((DownloadHandlerFile)connector.webRequest!.downloadHandler).GetProgress());
            m_Told.Add("done");
        }
    }

    /// <summary>
    /// A zero hash isn't compared, as the first download shows. 0xCBF43926 is the CRC-32 of the
    /// nine digits served, so the value one higher is refused, and so is a wrong hash.
    /// </summary>
    [Fact]
    public void ABundleComesOnceAndOnlyAsItShouldBe()
    {
        Server.Respond = _ => new Answer(200, "123456789");
        UInt128 hash = UInt128.Parse("15e2b0d3c33891ebb0f1ef609ec41942", NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        Download(0, 0xCBF43926);
        Download(0, 0xCBF43927);
        Download(hash + 1, 0);
        Download(hash, 0xCBF43926);
        Download(0, 0);
        Assert.Equal(["123456789", "Network", "Network", "123456789", "123456789"], m_Told);
        // Five downloads but four requests: one was served without asking the server again.
        Assert.Equal(4, Server.Requests.Length);

        void Download(UInt128 hash, uint crc)
        {
            int before = m_Told.Count;
            Queue.AssetBundle(
                Server.Address, null, null, hash, crc,
                connector => m_Told.Add(File.ReadAllText(((DownloadHandlerAssetBundle)connector.webRequest!.downloadHandler).assetBundle!)),
                connector => m_Told.Add(connector!.error.ToString()));
            StepUntil(() => m_Told.Count > before);
        }
    }

    [Fact]
    public void ARedirectLeadsOnButTellsNobodyElseWhoThePlayerIs()
    {
        using FakeServer other = new() { Respond = _ => new Answer(200, "other") };
        // The first redirect is relative and stays on this server, the second leads to another
        // one. Both have the same host and differ only in the port, which is enough for the
        // session header to be left out.
        Server.Respond = asked => new Answer(302, "") { Headers = { ["Location"] = asked.Url == "/first" ? "/second" : other.Address + "/third" } };
        Queue.Get(
            Server.Address + "/first",
            _ => new() { ["X-USER-SESSION"] = "secret" },
            null,
            connector => m_Told.Add(((DownloadHandlerBuffer)connector.webRequest!.downloadHandler).text),
            null);
        StepUntil(() => m_Told.Count == 1);

        Assert.Equal("other", m_Told[0]);
        Assert.All(Server.Requests, asked => Assert.Equal("secret", asked.Headers["X-USER-SESSION"]));
        Assert.DoesNotContain("X-USER-SESSION", other.Requests.Single().Headers.Keys);
    }

    [Fact]
    public void NoProxyStandsBeforeAServerOnThisMachine()
    {
        // The default proxy belongs to the whole process, so it must be put back even when an
        // assertion fails. Nothing is expected to listen on port 1: a request sent through this
        // proxy would tell an error instead of "direct".
        IWebProxy before = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try
        {
            Server.Respond = _ => new Answer(200, "direct");
            Get("/");
            StepUntil(() => m_Told.Count == 1);
            Assert.Equal("direct", m_Told[0]);
        }
        finally
        {
            HttpClient.DefaultProxy = before;
        }
    }

    [Fact]
    public void ADownloadWhoseFolderIsClearedFailsAtOnce()
    {
        using ManualResetEventSlim isCleared = new();
        Server.Respond = _ =>
        {
            isCleared.Wait();
            return new Answer(200, "bundle");
        };
        Connector connector = new GameObject("Connector").AddComponent<Connector>();
        connector.Connect(Connector.Method.AssetBundle, Server.Address, null, 100, _ => m_Told.Add("done"), failed => m_Told.Add(failed.error.ToString()));
        // Waiting for the request to arrive makes sure that the download is under way before its
        // folder is cleared; only then is the answer let go.
        StepUntil(() => Server.Requests.Length == 1);
        BundleCache.Clear();
        isCleared.Set();
        StepUntil(() => m_Told.Count == 1);
        Assert.Equal("Network", m_Told[0]);
    }

    private void Get(string path, bool parallel = false) =>
        Queue.Get(
            Server.Address + path,
            null,
            null,
            connector => m_Told.Add(((DownloadHandlerBuffer)connector.webRequest!.downloadHandler).text),
            connector => m_Told.Add($"{path}: {connector?.error.ToString() ?? "never began"}"),
            parallel: parallel);
}
