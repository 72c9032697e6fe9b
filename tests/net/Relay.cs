using System;
using System.Collections.Generic;
using System.Linq;
using System.Net.Http;
using System.Text;
using App.Network;

namespace Tests;

/// <summary>Stands before the game's server, hands on what it is asked, and remembers it.</summary>
internal class Relay : IDisposable
{
    private readonly FakeServer m_Server = new();
    private readonly HttpClient m_Client = new();
    private readonly string m_Behind = NetworkConfig.Server;

    public Relay()
    {
        m_Server.Respond = asked => Know(asked) ?? Forward(asked);
        NetworkConfig.Server = m_Server.Address;
    }

    /// <summary>All that was asked, in order of arrival.</summary>
    public Asked[] Requests => m_Server.Requests;

    /// <summary>New questions go to the other server. Those under way are still answered.</summary>
    public void Leave() => NetworkConfig.Server = m_Behind;

    public void Dispose()
    {
        if (NetworkConfig.Server == m_Server.Address)
        {
            Leave();
        }

        m_Server.Dispose();
        m_Client.Dispose();
    }

    /// <summary>What it knows better than the game's server; else nothing.</summary>
    protected virtual Answer? Know(Asked asked) => null;

    private Answer Forward(Asked asked)
    {
        using HttpRequestMessage request = new(new HttpMethod(asked.Method), m_Behind + asked.Url);
        if (asked.Body.Length > 0)
        {
            request.Content = new StringContent(asked.Body, Encoding.UTF8, "application/json");
        }

        foreach ((string name, string value) in asked.Headers.Where(static header => header.Key.StartsWith("x-", StringComparison.OrdinalIgnoreCase)))
        {
            request.Headers.TryAddWithoutValidation(name, value);
        }

        using HttpResponseMessage response = m_Client.Send(request);
        IEnumerable<KeyValuePair<string, IEnumerable<string>>> headers = response.Headers.Where(static header => header.Key != "Transfer-Encoding");
        return new Answer((int)response.StatusCode, response.Content.ReadAsByteArrayAsync().Result)
        {
            Headers = headers.ToDictionary(static header => header.Key, static header => header.Value.First()),
        };
    }
}
