/*
 * Drives a locally started server over HTTP and checks accounts, sessions, registration by mail
 * and what survives in the data folder. A test first calls Join or MakeAccount, then sends
 * requests with the inherited helpers and compares status, error codes and JSON fields. Session is
 * the login those requests carry, so a test changes who is asking by assigning it. The server's
 * files lie in one temporary folder, which Dispose removes after each test.
 */
using System.Collections.Generic;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using Server;
using Xunit;

namespace Tests.Servers;

public sealed class AccountTests : ServerTest
{
    private const string Mail = "haru@example.com";
    private const string Password = "correct horse";

    /// <summary>
    /// Static because the constructor passes it to the base before the instance exists. The tests
    /// of this class therefore share one path, and deleting it in Dispose is what gives the next
    /// test an empty server.
    /// </summary>
    private static readonly string s_Folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public AccountTests()
        : base(new LocalServerOptions { DataFolder = s_Folder })
    {
    }

    public override void Dispose()
    {
        // The base goes first, because its server was started on this folder and the files have to
        // be let go before they are deleted.
        base.Dispose();
        Directory.Delete(s_Folder, recursive: true);
    }

    [Fact]
    public void APlayerIsThereAgainAfterTheServersRestart()
    {
        Join("みどり");
        Restart();
        Assert.Equal("みどり", (string?)Data("GET", "/my/player")["player"]!["name"]);
    }

    [Fact]
    public void TwoGamesWithOneFileLoseNothing()
    {
        Join();
        using LocalServer other = LocalServer.Start(new LocalServerOptions { DataFolder = s_Folder, Clock = Clock });
        // Even numbers go to the test's own server and odd ones to the second, which has the same
        // folder open. Each purchase has its own token, so none is a repetition.
        for (int i = 0; i < 10; i++)
        {
            string server = i % 2 == 0 ? "" : other.Address;
            Ask("POST", server + "/eapi/v1.0/my/walkStonesShop", $$"""{"id":457000002,"purchaseToken":"{{i}}","age":20}""");
        }

        // Ten purchases of the same product make 100, so a single one overwritten by the other
        // server would show as a smaller sum.
        Assert.Equal("100", (string?)Data("GET", "/my/walkStones")["paidWalkStone"]);
    }

    [Fact]
    public void WhoHasNoPlayerYetIsTold()
    {
        MakeAccount();
        Assert.Equal((404, 1300), Refusal("GET", "/my/player"));
        Assert.Null(Data("POST", "/login")["player"]);
        // The name has eleven characters.
        Assert.Equal((400, 1021), Refusal("POST", "/my/players", """{"name":"あいうえおかきくけこさ","skinId":109010101,"sex":1}"""));
        Session = "made up";
        Assert.Equal((401, 1101), Refusal("GET", "/users"));
    }

    [Fact]
    public void APassportGetsNewSessions()
    {
        string passport = (string)MakeAccount()["account_passport"]!;
        // Ends the sessions but not the account: the old session now gets 401, while the passport
        // still buys a new one.
        Server.EndSessions();
        Assert.Equal((401, 1101), Refusal("GET", "/users"));
        Session = (string)Ask("POST", "/account/api/v2/sessions", $$"""{"account_passport":"{{passport}}"}""")["data"]!["user_session"]!;
        Assert.NotNull(Data("GET", "/users")["user"]);
        JsonNode refused = Ask("POST", "/account/api/v2/sessions", """{"account_passport":"another"}""");
        Assert.Equal((400, "INVALID_ACCOUNT_PASSPORT"), ((int)refused["http"]!, (string)refused["meta"]!["error-code"]!));
    }

    [Fact]
    public async Task ARegisteredPlayerIsTakenOverOnAnotherDevice()
    {
        Join("そら");
        string owner = Session;
        string? opened = null;
        // Has to be set before "start", since that step sends the letter whose page holds the
        // code.
        Options.LetterSent = page => opened = page;
        Register("start", $$"""{"email_address":"{{Mail}}","password":"{{Password}}"}""");
        string code = Regex.Match(Read(opened!), "<strong>([0-9]{6})</strong>").Groups[1].Value;
        // A wrong code doesn't spoil the registration; the right one is still accepted afterwards.
        Assert.Equal("INVALID_PIN_CODE", (string?)Register("complete", """{"pin_code":"12"}""")["meta"]!["error-code"]);
        Assert.Equal(200, (int)Register("complete", $$"""{"pin_code":"{{code}}"}""")["http"]!);

        // The other device logs in on the service's page, and takes the session out of the cookie.
        CookieContainer cookies = new();
        using HttpClient browser = new(new HttpClientHandler { CookieContainer = cookies });
        string login = Server.Address + "/account/login";
        // The page hides a value in its form that has to come back with the login. Below, a
        // foreign value is refused although mail and password are right.
        string form = Regex.Match(await browser.GetStringAsync(login), "name=\"form\" type=\"hidden\" value=\"([^\"]+)\"").Groups[1].Value;
        FormUrlEncodedContent Fill(string word, string mail) => new(new Dictionary<string, string> { ["form"] = word, ["mail"] = mail, ["password"] = Password });
        using HttpResponseMessage refused = await browser.PostAsync(login, Fill("another page's", Mail));
        string retry = await refused.Content.ReadAsStringAsync();
        Assert.Contains("do not match", retry);
        Assert.Contains($"value=\"{Mail}\"", retry);
        using HttpResponseMessage arrived = await browser.PostAsync(login, Fill(form, Mail + " "));
        // The space after the mail did no harm. HttpClient follows redirects, so the request of
        // the last response shows where the browser ended up.
        Assert.Equal("/account/kx_back", arrived.RequestMessage!.RequestUri!.AbsolutePath);
        string session = cookies.GetCookies(arrived.RequestMessage.RequestUri)["user_session"]!.Value;
        Assert.NotEqual(owner, session);
        Session = (string)Ask("POST", "/account/api/v1/users/account_passport", $"\"{session}\"", ("Cookie", "user_session=" + session))["data"]!["user_session"]!;
        Assert.Equal("そら", (string?)Data("GET", "/my/player")["player"]!["name"]);

        // What is in the file opens nothing.
        byte[] file = File.ReadAllBytes(Path.Combine(s_Folder, "players.db-wal"));
        // Searches the raw bytes of the write-ahead log for each secret as UTF-8; -1 means that it
        // doesn't occur there.
        Assert.All([owner, session, Password, code], secret => Assert.Equal(-1, System.MemoryExtensions.IndexOf(file, System.Text.Encoding.UTF8.GetBytes(secret))));
    }

    [Theory]
    [InlineData("not a mail", Password, 400, "INVALID_MAIL", null)]
    [InlineData(Mail, "short", 400, "INVALID_PASSWORD", null)]
    [InlineData("taken@example.com", Password, 409, "CONFLICT", "ALREADY_IN_USE")]
    public void ARegistrationIsRefusedForItsReason(string mail, string password, int status, string code, string? subcode)
    {
        // The first account takes the address that the third case then asks for.
        MakeAccount();
        Register("start", $$"""{"email_address":"taken@example.com","password":"{{Password}}"}""");
        Register("complete", $$"""{"pin_code":"{{Regex.Match(Read(Server.Address + "/letters"), "[0-9]{6}(?=</strong>)")}}"}""");
        Assert.Equal("ALREADY_REGISTERED", (string?)Register("start", $$"""{"email_address":"{{Mail}}","password":"{{Password}}"}""")["meta"]!["error-sub-code"]);
        // A fresh account is needed, as the first would be refused as already registered whatever
        // mail and password it sent.
        MakeAccount();
        JsonNode answer = Register("start", $$"""{"email_address":"{{mail}}","password":"{{password}}"}""");
        Assert.Equal((status, code, subcode), ((int)answer["http"]!, (string)answer["meta"]!["error-code"]!, (string?)answer["meta"]!["error-sub-code"]));
    }

    /// <summary>
    /// The two steps live under different paths, "start" under tokens and "complete" under users,
    /// and both get the session as a cookie.
    /// </summary>
    private JsonNode Register(string step, string body) =>
        Ask("POST", $"/account/api/v1/{(step == "start" ? "tokens" : "users")}/credentials/email_address_password/{step}", body, ("Cookie", "user_session=" + Session));
}
