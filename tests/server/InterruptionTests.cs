/*
 * Tests repeated requests under two kinds of interruption. In the first, the test server breaks
 * down during sales; in the second, a separate server process is killed at random moments and
 * started again on the same data folder. Both send a failed request again under the same request
 * id and count it only once it succeeds. The final gold or walk stones must then match that count
 * exactly.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading;
using System.Threading.Tasks;
using Server;
using Xunit;

namespace Tests.Servers;

/// <summary>Whatever breaks off, what was answered is done, and nothing is done twice.</summary>
public sealed class InterruptionTests : ServerTest
{
    private const int Potion = 310000001;

    private static readonly Breakdown[] s_Breakdowns = [Breakdown.NoAnswer, Breakdown.LostAnswer, Breakdown.Crash, Breakdown.BrokenText];

    [Fact]
    public void AThousandInterruptionsLoseAndDoubleNothing()
    {
        Join();
        Random luck = new(1);
        int sold = 0;
        for (int i = 0; i < 1_000; i++)
        {
            // Restocks before sales 0, 50, 100 and so on. The loop index serves as purchase token,
            // so no two stone purchases share one.
            if (i % 50 == 0)
            {
                // Fifty potions to sell, from a set that is bought again and again.
                Ask("POST", "/eapi/v1.0/my/walkStonesShop", $$"""{"id":457000004,"purchaseToken":"{{i}}","age":20}""");
                Clock.Now = Clock.Now.AddDays(31);
                Enumerable.Range(0, 10).ToList().ForEach(_ => Ask("POST", "/eapi/v1.0/my/billingItemsShop", """{"id":455000002}"""));
            }

            Server.Trouble.Break("/sell", s_Breakdowns[luck.Next(s_Breakdowns.Length)]);
            string request = $"sale {i}";
            // The body is empty because TrySell does the work; it repeats the same request id
            // until the sale is answered in full.
            while (!TrySell(request))
            {
            }

            sold++;
        }

        // Starts from 300 and adds 15 for each potion, so a thousand sales make 15,300. One sale
        // done twice would show as 15 too much.
        Assert.Equal(300 + (15 * sold), (int)Data("GET", "/my/player")["player"]!["gold"]!);
    }

    [Fact]
    public async Task AKilledServerHasKeptWhatItAnswered()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        // With the default of 4 there are five rounds: four that end in a kill and a last one that
        // checks the result.
        int kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "4");
        Random luck = new(2);
        // Made in the first round only. Later servers must know it from the folder.
        string session = "";
        int sent = 0, answered = 0;
        for (int i = 0; i <= kills; i++)
        {
            using Process server = StartAlone(folder);
            // The first line the server prints is its address, so reading it also waits until the
            // server has got that far.
            string address = (await server.StandardOutput.ReadLineAsync())!;
            using HttpClient client = new();
            if (i == 0)
            {
                session = (string)JsonNode.Parse(await (await client.PostAsync(address + "/account/api/v2/users", null)).Content.ReadAsStringAsync())!["data"]!["user_session"]!;
            }

            client.DefaultRequestHeaders.Add("X-USER-SESSION", session);
            if (i == 0)
            {
                Assert.True(Send(client, address + "/my/players", """{"name":"はる","skinId":109010101}""", "player"));
            }

            // Started after the player has been made, so that step is not cut off. It fires after
            // 20 to 299 milliseconds, and in the last round not at all.
            await using Timer end = new(_ => server.Kill(), null, i < kills ? luck.Next(20, 300) : Timeout.Infinite, Timeout.Infinite);

            // The one that was cut off is sent again, and counts once.
            for (int left = i < kills ? int.MaxValue : 10; left > 0 && Send(client, address + "/debug/addFreeWalkStone", """{"freeWalkStoneCount":1}""", $"gift {sent}"); left--)
            {
                answered = ++sent;
            }

            if (i == kills)
            {
                // Each gift is one stone, so the total equals the number of answered gifts. A
                // repeat that counted twice would make it larger.
                Assert.Contains($"\"freeWalkStone\":\"{answered}\"", await client.GetStringAsync(address + "/eapi/v1.0/my/walkStones"));
                server.Kill();
            }

            // The old process must be gone before the next one opens the folder, or before the
            // folder is deleted.
            await server.WaitForExitAsync();
        }

        Directory.Delete(folder, recursive: true);
    }

    private static Process StartAlone(string folder) => Process.Start(new ProcessStartInfo("dotnet", [typeof(LocalServer).Assembly.Location, "--data", folder, "--developer", "yes"])
    {
        RedirectStandardOutput = true,
    })!;

    /// <summary>
    /// Puts the version prefix into the path, so "/my/players" becomes "/eapi/v1.0/my/players".
    /// Returns false for an error status as well as for a refused or broken connection.
    /// </summary>
    private static bool Send(HttpClient client, string address, string body, string request)
    {
        using HttpRequestMessage message = new(HttpMethod.Post, address.Replace("/my/", "/eapi/v1.0/my/").Replace("/debug/", "/eapi/v1.0/debug/"));
        message.Headers.Add("x-request-id", request);
        message.Content = new StringContent(body, Encoding.UTF8, "application/json");
        try
        {
            return client.Send(message).IsSuccessStatusCode;
        }
        catch (HttpRequestException)
        {
            return false;
        }
    }

    private bool TrySell(string request)
    {
        try
        {
            JsonNode answer = Ask("POST", "/eapi/v1.0/my/inventory/sell", $$"""[{"id":{{Potion}},"count":1}]""", ("x-request-id", request));
            // An answer with status 200 but no meta counts as broken, and the sale is sent again.
            return (int)answer["http"]! == 200 && answer["meta"] is not null;
        }
        catch (HttpRequestException)
        {
            return false;
        }
    }
}
