/*
 * Speaks to a running server over HTTP and checks status, error code or content of its answers,
 * for good requests as well as repeated, malformed, overlong and outdated ones. Each test joins
 * first and then uses Data where it expects content, Refusal for status and code, and Ask where
 * headers, other paths or the whole envelope matter. The server keeps its state between calls, so
 * the order of steps within a test counts.
 */
using System.Linq;
using System.Text.Json.Nodes;
using Server;
using Server.Rules;
using Xunit;

namespace Tests.Servers;

public sealed class RequestTests : ServerTest
{
    /// <summary>
    /// Replacing TOKEN makes another purchase of it, with all else the same.
    /// </summary>
    private const string Purchase = """{"id":457000002,"appleReceipt":null,"purchaseToken":"TOKEN","age":20}""";

    [Fact]
    public void ARequestThatComesAgainIsDoneOnce()
    {
        Join();
        Data("POST", "/my/walkStonesShop", Purchase);
        // The repetition answers 10 again and not 20; only another token brings the second ten.
        // The count comes as a JSON string, hence the cast.
        Assert.Equal("10", (string?)Data("POST", "/my/walkStonesShop", Purchase)["paidWalkStone"]);
        Assert.Equal("20", (string?)Data("POST", "/my/walkStonesShop", Purchase.Replace("TOKEN", "another"))["paidWalkStone"]);

        // Another player who brings the same receipt has bought nothing.
        string buyer = Session;
        // Join puts the new account into Session, so the buyer's was kept and is put back below
        // for the purchases that follow.
        Join("なつ");
        Assert.Equal("0", (string?)Data("POST", "/my/walkStonesShop", Purchase)["paidWalkStone"]);
        Session = buyer;

        // A set of potions has no number of its own: the request's tells a repetition from a second purchase.
        int Potions() => (int)Data("GET", "/my/inventory/?_filter=tool")["values"]!.AsArray().First(item => (int)item!["id"]! == 310000001)!["bagCount"]!;
        // Returns the whole envelope as text, so comparing two answers covers status and meta as
        // well as data.
        string Buy(string request) => Ask("POST", "/eapi/v1.0/my/billingItemsShop", """{"id":455000002}""", ("x-request-id", request)).ToJsonString();
        Assert.Equal(Buy("first"), Buy("first"));
        Assert.Equal(5, Potions());
        // Each set adds five: the repeated "first" left 5 in the bag, and a new request id makes
        // it 10.
        Buy("second");
        Assert.Equal(10, Potions());

        // What was refused may succeed later.
        Assert.Contains("1008", Buy("third"));
        // With more stones the same request id goes through, so the earlier refusal was not kept
        // as its answer.
        Data("POST", "/my/walkStonesShop", Purchase.Replace("TOKEN", "a third"));
        Assert.DoesNotContain("1008", Buy("third"));
    }

    [Fact]
    public void EveryListOfANewPlayerAnswers()
    {
        Join();
        string[] lists =
        [
            "usableSkins", "inventory/?_filter=all&_limit=30&_offset=0", "magics", "monsterDexes", "presentBoxes/?_sort=new", "itemDrips/?_sort=enabled",
            "monsterDripEnergies/?_sort=new", "dailyQuests", "challengeQuests", "treasureBoxSlots/?_filter=discovered&_sort=remain_asc",
            "placeShop/?placeFunction=300100101&_sort=asc", "billingItemsShop", "walkStonesShop/?age=19",
        ];
        // An empty list passes too; only a missing "values" fails.
        Assert.All(lists, list => Assert.NotNull(Data("GET", "/my/" + list)["values"]));
        // Skipping 3 and still getting 2 needs at least five challenges.
        Assert.Equal(2, Data("GET", "/my/challengeQuests/?_limit=2&_offset=3")["values"]!.AsArray().Count);
        foreach (string battle in new[] { "battles", "rankBossBattles" })
        {
            // With no fight to resume, "data" is left out altogether, which Data could not tell
            // from a null.
            Assert.False(Ask("GET", $"/eapi/v1.0/my/{battle}/resume").AsObject().ContainsKey("data"));
            Assert.Equal((404, 1303), Refusal("POST", "/my/" + battle, "{}"));
        }

        Assert.Equal((501, 1600), Refusal("GET", "/my/something"));
        Assert.Equal((400, 1000), Refusal("PUT", "/my/player", "{"));
    }

    [Fact]
    public void WhatIsLeftOpenInARequestIsRefused()
    {
        Join();
        // Each body is well-formed JSON with a null where a value is needed. One null entry is
        // enough, even beside a good one.
        Assert.All(new (string Verb, string Path, string Body)[]
        {
            ("PUT", "/my/player", """{"name":null,"skinId":109010101}"""),
            ("PUT", "/my/player/weaponAndOrbs", """{"weapon":null,"orbs":null}"""),
            ("PUT", "/my/player/pockets", "[null]"),
            ("POST", "/my/placeShop", """[{"id":703000101,"count":1},null]"""),
            ("PUT", "/my/blockPercents", """{"blockIds":["5",null]}"""),
        }, wish => Assert.Equal((400, 1000), Refusal(wish.Verb, wish.Path, wish.Body)));
        // These paths lie outside the game API, whose prefix Refusal would add.
        Assert.Equal(400, (int)Ask("POST", "/account/api/v2/sessions", """{"account_passport":null}""")["http"]!);
        Assert.Equal(400, (int)Ask("POST", "/depth", "{}")["http"]!);
        // The counterpart to the refusal above: a null weapon is allowed as long as orbs is a
        // list.
        Assert.Equal(200, (int)Ask("PUT", "/eapi/v1.0/my/player/weaponAndOrbs", """{"weapon":null,"orbs":[]}""")["http"]!);
    }

    /// <summary>All other players wait while a request is worked through, and a player is written anew with each of his own.</summary>
    [Fact]
    public void WhatIsTooLongIsRefused()
    {
        Join();
        Assert.Equal(413, (int)Ask("POST", "/eapi/v1.0/my/presentBoxes/receive", $"[\"{new string('a', 300_000)}\"]")["http"]!);

        // People count one letter here, and ten there.
        const string Couple = "\U0001F469\U0001F3FD\u200D\u2764\uFE0F\u200D\U0001F48B\u200D\U0001F468\U0001F3FF";
        string Rename(string name) => $$"""{"name":"{{name}}","skinId":109010101}""";
        // One letter to the eye but 1,001 characters long, so counting visible letters alone would
        // let it through.
        Assert.Equal((400, 1021), Refusal("PUT", "/my/player", Rename("a" + new string('\u0301', 1_000))));
        // Ten visible letters, each of ten code points or 15 chars: a name of 150 chars is still
        // taken.
        Assert.NotNull(Data("PUT", "/my/player", Rename(string.Concat(Enumerable.Repeat(Couple, 10))))["player"]);
    }

    [Fact]
    public void EveryTroubleCanBeMade()
    {
        Join();
        Server.Trouble.Refuse("/my/player", Code.OldGame);
        Assert.Equal((400, 1900), Refusal("GET", "/my/player"));
        Server.Trouble.Maintenance = "点検中";
        JsonNode answer = Ask("GET", "/eapi/v1.0/meta");
        Assert.Equal((503, "点検中"), ((int)answer["http"]!, (string)answer["data"]!["message"]!));
        // Ends the maintenance, so that the next refusal can come only from the warning.
        Server.Trouble.Clear();
        Server.Trouble.Warning = "なかよく";
        Assert.Equal((403, 2002), Refusal("GET", "/my/player"));
        // Taking the warning back through the API is enough; the player can be read again without
        // another Clear.
        Assert.Equal(200, (int)Ask("DELETE", "/eapi/v1.0/my/banStatus//warning")["http"]!);
        Assert.NotNull(Data("GET", "/my/player")["player"]);

        Server.Trouble.Break("/login", Breakdown.NoAnswer);
        Assert.Throws<System.Net.Http.HttpRequestException>(() => Ask("POST", "/eapi/v1.0/login"));
        Server.Trouble.Break("/login", Breakdown.BrokenText);
        // Ask stores an answer under "text" when it does not look like a whole JSON object.
        Assert.NotNull(Ask("POST", "/eapi/v1.0/login")["text"]);
        // Nothing was cleared since the last Break, so a breakdown strikes one request and is then
        // used up.
        Assert.NotNull(Data("POST", "/login")["player"]);
    }

    [Fact]
    public void AGameWithOtherTablesHasToGetTheNewOnes()
    {
        Join();
        // Other requests here send no such header and are answered, so it is the differing version
        // that is refused.
        Assert.Equal(2100, (int)Ask("GET", "/eapi/v1.0/my/player", null, ("X-MASTER-DATA-VERSION", "1"))["meta"]!["errorCode"]!);
        Assert.Equal(200, (int)Ask("GET", "/eapi/v1.0/my/player", null, ("X-MASTER-DATA-VERSION", (string)Ask("GET", "/eapi/v1.0/meta")["meta"]!["masterDataVersion"]!))["http"]!);
    }
}
