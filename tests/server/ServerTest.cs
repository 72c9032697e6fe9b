/*
 * Starts a server for each test and gives the derived classes a client for it. The constructor
 * settles seed and clock before the start. All calls but Read go through Ask; Data and Refusal add
 * the game API's prefix and pick out a part of the envelope. MakeAccount and Join fill Session,
 * which Ask then sends with each request, so they come before anything done as a player.
 */
using System;
using System.Net.Http;
using System.Text;
using System.Text.Json.Nodes;
using Server;

namespace Tests.Servers;

/// <summary>A running server, and a client that speaks to it as the game does.</summary>
public abstract class ServerTest : IDisposable
{
    /// <summary>
    /// Without cookies, Session alone says who is asking, and a test can change players by setting
    /// it.
    /// </summary>
    private readonly HttpClient m_Client = new(new SocketsHttpHandler { UseCookies = false });

    protected ServerTest(LocalServerOptions? options = null)
    {
        Options = options ?? new LocalServerOptions();
        // Options handed in are changed: the seed only if none was given, the clock in any case.
        Options.Seed ??= 1;
        Options.Clock = Clock;
        Server = LocalServer.Start(Options);
    }

    protected LocalServerOptions Options { get; }

    protected LocalServer Server { get; private set; }

    protected SetClock Clock { get; } = new();

    protected string Session { get; set; } = "";

    public virtual void Dispose()
    {
        m_Client.Dispose();
        Server.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The old server is closed before the next one starts with the same Options. The clock is the
    /// same object and keeps its time.
    /// </summary>
    protected void Restart()
    {
        Server.Dispose();
        Server = LocalServer.Start(Options);
    }

    /// <summary>The answer's envelope with the HTTP status as "http". A path may begin with another server's address.</summary>
    protected JsonNode Ask(string verb, string path, string? body = null, params (string Name, string Value)[] headers)
    {
        using HttpRequestMessage request = new(new HttpMethod(verb), path.StartsWith('/') ? Server.Address + path : path);
        request.Headers.Add("X-USER-SESSION", Session);
        foreach ((string name, string value) in headers)
        {
            request.Headers.Add(name, value);
        }

        if (body is not null)
        {
            request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        }

        using HttpResponseMessage answer = m_Client.Send(request);
        string text = answer.Content.ReadAsStringAsync().Result;
        // Anything not enclosed in braces, such as an empty or cut-off answer, is wrapped as
        // "text" instead of failing. Text in braces that is no valid JSON still throws.
        JsonNode node = text.StartsWith('{') && text.EndsWith('}') ? JsonNode.Parse(text)! : new JsonObject { ["text"] = text };
        node["http"] = (int)answer.StatusCode;
        return node;
    }

    /// <summary>Only what was asked for, from the game API.</summary>
    protected JsonNode Data(string verb, string path, string? body = null) => Ask(verb, "/eapi/v1.0" + path, body)["data"]!;

    /// <summary>Status and code.</summary>
    protected (int Status, int Code) Refusal(string verb, string path, string? body = null)
    {
        JsonNode answer = Ask(verb, "/eapi/v1.0" + path, body);
        // An answer without an error code throws here, so a request that unexpectedly succeeds may
        // fail the test before its assertion.
        return ((int)answer["http"]!, (int)answer["meta"]!["errorCode"]!);
    }

    /// <summary>
    /// Unlike Ask, this throws on an error status.
    /// </summary>
    protected string Read(string address) => m_Client.GetStringAsync(address).Result;

    protected JsonNode MakeAccount()
    {
        JsonNode account = Ask("POST", "/account/api/v2/users", "\"\"")["data"]!;
        // From here on, requests are made as the new account.
        Session = (string)account["user_session"]!;
        return account;
    }

    /// <summary>An account with a player.</summary>
    protected void Join(string name = "はる")
    {
        MakeAccount();
        Data("POST", "/my/players", $$"""{"name":"{{name}}","skinId":109010101,"sex":1}""");
    }
}
