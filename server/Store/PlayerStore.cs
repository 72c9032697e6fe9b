/*
 * Loads and saves players as JSON, with their blocks in rows of their own. Of keeps the last
 * player in memory and hands out that same object, so changes made to it are what Save later
 * compares and writes. Forget must follow whenever the changes are not committed, or memory would
 * no longer match the file.
 */
using System.Linq;
using System.Text.Json;
using Server.Players;

namespace Server.Store;

/// <summary>Players in the file. The last one asked for stays in memory, since mostly one plays.</summary>
internal sealed class PlayerStore
{
    /// <summary>
    /// The serializer skips public fields by default, and they would be lost without this.
    /// </summary>
    private static readonly JsonSerializerOptions s_Settings = new() { IncludeFields = true };

    private readonly Database m_Database;
    /// <summary>
    /// State is the JSON as last read or written; Save writes the player's row only when the new
    /// JSON differs.
    /// </summary>
    private (int Account, Player Player, string State)? m_Last;

    public PlayerStore(Database database)
    {
        m_Database = database;
        // The event is raised in Database.Begin, so a player should be fetched after the
        // transaction has begun; one fetched earlier may be old.
        database.ChangedElsewhere += Forget;
    }

    public Player? Of(int account)
    {
        if (m_Last is not { } last || last.Account != account)
        {
            if (m_Database.Ask<string>("SELECT state FROM players WHERE account = $0", account) is not { } state)
            {
                return null;
            }

            Player player = JsonSerializer.Deserialize<Player>(state, s_Settings)!;
            player.Blocks = new BlockBook(m_Database.List("SELECT id, state FROM blocks WHERE account = $0", account)
                .ToDictionary(row => row.Key, row => JsonSerializer.Deserialize<BlockRecord>(row.Value, s_Settings)!));
            m_Last = last = (account, player, state);
        }

        return last.Player;
    }

    public void Add(int account, Player player)
    {
        // The row must exist before Save, which only updates it and whose blocks refer to it. The
        // empty state is no valid JSON: it differs from whatever Save produces, so the first Save
        // writes the player.
        m_Database.Run("INSERT INTO players (account, state) VALUES ($0, '')", account);
        m_Last = (account, player, "");
    }

    /// <summary>Writes what has changed since the player was read or written last.</summary>
    public void Save()
    {
        if (m_Last is not { } last)
        {
            return;
        }

        string state = JsonSerializer.Serialize(last.Player, s_Settings);
        if (state != last.State)
        {
            m_Database.Run("UPDATE players SET state = $0 WHERE account = $1", state, last.Account);
            m_Last = last with { State = state };
        }

        foreach (string id in last.Player.Blocks.Changed)
        {
            string block = JsonSerializer.Serialize(last.Player.Blocks.Find(id), s_Settings);
            m_Database.Run("INSERT OR REPLACE INTO blocks (account, id, state) VALUES ($0, $1, $2)", last.Account, id, block);
        }

        last.Player.Blocks.Written();
    }

    /// <summary>After a change that wasn't written.</summary>
    public void Forget() => m_Last = null;
}
