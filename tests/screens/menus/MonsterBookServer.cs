using System;
using System.Collections.Generic;
using System.Linq;
using System.Net.Http;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using App.Data;
using App.Network;

namespace Tests;

/// <summary>Stands before the game's server and has a monster book of any length.</summary>
internal sealed partial class MonsterBookServer : IDisposable
{
    private readonly FakeServer m_Server = new();
    private readonly HttpClient m_Client = new();
    private readonly string m_Behind = NetworkConfig.Server;

    /// <param name="count">Entries. The game's monsters come again and again, and every third has only been beaten.</param>
    public MonsterBookServer(int count)
    {
        int[] monsters = [.. Database.instance!.monsterDataDictionary!.Keys.Order()];
        m_Server.Respond = asked =>
        {
            if (Page().Match(asked.Url) is not { Success: true } page)
            {
                return Forward(asked);
            }

            (int limit, int offset) = (int.Parse(page.Groups[1].Value), int.Parse(page.Groups[2].Value));
            return Answer.Data(JsonSerializer.Serialize(new
            {
                totalCount = count,
                value = new { totalCountJoinTypes = monsters.Length - (monsters.Length / 3) },
                values = Enumerable.Range(offset, Math.Clamp(count - offset, 0, limit)).Select(index => new
                {
                    collectionNo = (index % monsters.Length) + 1,
                    monsterId = monsters[index % monsters.Length],
                    winCount = 34,
                    joinCount = index % monsters.Length % 3 == 2 ? 0 : 3,
                }),
            }));
        };
        NetworkConfig.Server = m_Server.Address;
    }

    /// <summary>How many pages were asked for.</summary>
    public int Pages => m_Server.Requests.Count(asked => Page().IsMatch(asked.Url));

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

    [GeneratedRegex(@"/my/monsterDexes/\?_limit=(\d+)&_offset=(\d+)")]
    private static partial Regex Page();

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
