/*
 * Taps random blocks near the start a thousand times while the server breaks down, and adds up the
 * gold that the answers report. Each tap is repeated under one request id until a whole answer
 * arrives, so a tap that was carried out but not answered must not pay again. At the end the sum
 * and the set of opened blocks are compared with the server's own state.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Net.Http;
using System.Text.Json.Nodes;
using Server;
using Server.World;
using Xunit;

namespace Tests.Servers;

/// <summary>A walk on which the connection breaks at every tap.</summary>
public sealed class InterruptedTapTests : ServerTest
{
    private static readonly Breakdown[] s_Breakdowns = [Breakdown.NoAnswer, Breakdown.LostAnswer, Breakdown.Crash, Breakdown.BrokenText];

    [Fact]
    public void AThousandBrokenTapsPayWhatTheyTellAndOnlyOnce()
    {
        Join();
        // The fixed seed gives the same blocks and breakdowns on each run.
        Random luck = new(3);
        // The twelve lots nearest to the start, chosen from the sections around it by the same
        // tables the rules use.
        string[] blocks = [.. Life.Rules.Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(400))
            .SelectMany(Life.Rules.Atlas.LotsOf).OrderBy(static lot => lot.DistanceTo(Country.Start)).Take(12).Select(static lot => lot.Id)];
        int gold = ReadGold();
        HashSet<string> open = [];
        for (int i = 0; i < 1_000; i++)
        {
            Clock.Now = Clock.Now.AddMinutes(20);
            string block = blocks[luck.Next(blocks.Length)];
            // Set once for each tap, before the first try; the repeats below do not ask for
            // another breakdown.
            Server.Trouble.Break("/tap", s_Breakdowns[luck.Next(s_Breakdowns.Length)]);
            JsonNode? answer = null;
            while (answer is null)
            {
                answer = Tap(block, $"tap {i}");
            }

            if (answer["blocks"]![0]!["fixtureId"] is not null)
            {
                // A set, since the same block is tapped many times but counts once as open.
                open.Add(block);
            }

            // An answer without a reward or a rise in rank adds zero.
            gold += (int?)answer["blocks"]![0]!["tapReward"]?["gold"] ?? 0;
            gold += answer["rankUpRange"]?.AsArray().Sum(static reward => (int?)reward!["gold"] ?? 0) ?? 0;
        }

        // A tap paid twice would leave the server with more gold than was told, a lost one with
        // less.
        Assert.Equal(gold, ReadGold());
        string query = string.Join('&', blocks.Select(static id => "blockIds[]=" + id));
        Assert.Equal(open.Count, Ask("GET", "/blocks/v1.0/states?" + query)["data"]!["values"]!.AsArray().Count(static state => state!["fixtureId"] is not null));
    }

    private int ReadGold() => (int)Data("GET", "/my/player")["player"]!["gold"]!;

    /// <returns>None when the answer was lost.</returns>
    private JsonNode? Tap(string block, string request)
    {
        try
        {
            JsonNode answer = Ask(
                "PUT",
                "/blocks/v1.0/states/tap",
                $$"""{"lat":35.55865,"lng":139.77283,"blockIds":["{{block}}"]}""",
                ("x-request-id", request),
                ("x-location", "35.55865,139.77283"));
            // A status other than 200 counts as no answer, so the caller tries again.
            return (int)answer["http"]! == 200 ? answer["data"] : null;
        }
        catch (HttpRequestException)
        {
            return null;
        }
    }
}
