using System;
using System.Linq;
using System.Text.Json;
using System.Text.RegularExpressions;
using App.Data;

namespace Tests;

/// <summary>Has a monster book of any length.</summary>
/// <param name="count">Entries. The game's monsters come again and again, and every third has only been beaten.</param>
internal sealed partial class MonsterBookServer(int count) : Relay
{
    private readonly int[] m_Monsters = [.. Database.instance!.monsterDataDictionary!.Keys.Order()];

    /// <summary>How many pages were asked for.</summary>
    public int Pages => Requests.Count(asked => Page().IsMatch(asked.Url));

    protected override Answer? Know(Asked asked)
    {
        if (Page().Match(asked.Url) is not { Success: true } page)
        {
            return null;
        }

        (int limit, int offset) = (int.Parse(page.Groups[1].Value), int.Parse(page.Groups[2].Value));
        return Answer.Data(JsonSerializer.Serialize(new
        {
            totalCount = count,
            value = new { totalCountJoinTypes = m_Monsters.Length - (m_Monsters.Length / 3) },
            values = Enumerable.Range(offset, Math.Clamp(count - offset, 0, limit)).Select(index => new
            {
                collectionNo = (index % m_Monsters.Length) + 1,
                monsterId = m_Monsters[index % m_Monsters.Length],
                winCount = 34,
                joinCount = index % m_Monsters.Length % 3 == 2 ? 0 : 3,
            }),
        }));
    }

    [GeneratedRegex(@"/my/monsterDexes/\?_limit=(\d+)&_offset=(\d+)")]
    private static partial Regex Page();
}
