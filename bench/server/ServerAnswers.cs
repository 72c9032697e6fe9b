/*
 * Times requests to a local server and divides them by the time of an almost empty answer, so that
 * the cost of HTTP itself largely cancels out. An account comes first, then its session header,
 * then a player, because the timed requests are made as that player. Each local function sends its
 * request many times through Time and gives the median in milliseconds.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Net.Http;
using System.Text;
using System.Text.Json.Nodes;
using Server;

namespace Bench;

/// <summary>What the rules, the file and the envelope add to a bare answer of the same server.</summary>
internal static class ServerAnswers
{
    private const int Runs = 500;

    public static IEnumerable<Figure> Measure()
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        using HttpClient client = new();
        StringContent Body(string text) => new(text, Encoding.UTF8, "application/json");
        string account = client.PostAsync(server.Address + "/account/api/v2/users", Body("\"\"")).Result.Content.ReadAsStringAsync().Result;
        // Set on the client, so the requests from here on carry the session, the creation of the
        // player included.
        client.DefaultRequestHeaders.Add("X-USER-SESSION", (string)JsonNode.Parse(account)!["data"]!["user_session"]!);
        client.DefaultRequestHeaders.Add("x-location", "35.55865,139.77283");
        client.PostAsync(server.Address + "/eapi/v1.0/my/players", Body("""{"name":"はる","skinId":109010101}""")).Result.EnsureSuccessStatusCode();

        // Sea, which is answered with nothing, stands for the bare server.
        double Bare() => Time(() => client.GetAsync(server.Address + "/geo/blocks/15/0/0").Result.Dispose());
        // The status check throws on a failure, so a quick error page can't pass for a quick
        // answer.
        double Player() => Time(() => client.GetAsync(server.Address + "/eapi/v1.0/my/player").Result.EnsureSuccessStatusCode().Dispose());
        double Tap() => Time(() => client.PutAsync(server.Address + "/blocks/v1.0/states/tap", Body("""{"blockIds":["1606383107409","1606383107417"]}""")).Result.EnsureSuccessStatusCode().Dispose());
        // One round of each whose results are dropped, so that first-time costs such as compiling
        // and connecting stay out of the figures.
        Bare();
        Player();
        Tap();
        double bare = Bare();
        // At 0.2 ms for the bare answer and 0.8 ms for the player the figure is 4. The same bare
        // time divides both figures.
        yield return new Figure("Server: the player against an empty answer", Player() / bare, 5);
        yield return new Figure("Server: a tap against an empty answer", Tap() / bare, 6);
    }

    /// <summary>The middle one of many.</summary>
    private static double Time(Action ask) => Enumerable.Range(0, Runs).Select(_ =>
    {
        // The request blocks until its answer is there, so the 500 run strictly one after another.
        long start = Stopwatch.GetTimestamp();
        ask();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }).Order().ElementAt(Runs / 2);
}
