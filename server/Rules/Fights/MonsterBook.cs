/*
 * Keeps one record per monster id in the player's own data and turns those records into what the
 * game shows, with the collection number looked up in the master tables.
 */
using System.Linq;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>The monsters that a player has beaten or made friends with.</summary>
public static class MonsterBook
{
    /// <summary>
    /// A missing record is added to the player's data at once, so even a mere look leaves an entry
    /// behind.
    /// </summary>
    public static MonsterRecord Open(Turn turn, int monster)
    {
        if (!turn.Player.Monsters.TryGetValue(monster, out MonsterRecord? record))
        {
            turn.Player.Monsters[monster] = record = new MonsterRecord { IsNew = true };
        }

        return record;
    }

    /// <summary>
    /// Entries with neither a win nor a friend are left out, since Open can create such empty ones.
    /// </summary>
    public static Wire.MonsterDex.MonsterDex[] List(Turn turn) =>
    [
        .. turn.Player.Monsters.Where(row => row.Value.Wins + row.Value.Friends > 0).Select(row => new Wire.MonsterDex.MonsterDex
        {
            collectionNo = turn.Tables.Monsters[row.Key].CollectionNo,
            monsterId = row.Key,
            winCount = row.Value.Wins,
            joinCount = row.Value.Friends,
        }).OrderBy(row => row.collectionNo),
    ];

    public static Wire.MonsterDex.ListInfo Info(Turn turn) =>
        new() { totalCountJoinTypes = turn.Player.Monsters.Values.Count(monster => monster.Friends > 0) };
}
