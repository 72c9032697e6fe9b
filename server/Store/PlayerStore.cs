using System.Text.Json;
using Server.Players;

namespace Server.Store;

/// <summary>Players in the file. The last one asked for stays in memory, since mostly one plays.</summary>
internal sealed class PlayerStore(Database database)
{
    private (int Account, Player Player, string State)? m_Last;

    public Player? Of(int account)
    {
        if (m_Last is not { } last || last.Account != account)
        {
            if (database.Ask<string>("SELECT state FROM players WHERE account = $0", account) is not { } state)
            {
                return null;
            }

            m_Last = last = (account, JsonSerializer.Deserialize<Player>(state)!, state);
        }

        return last.Player;
    }

    public void Add(int account, Player player)
    {
        database.Run("INSERT INTO players (account, state) VALUES ($0, '')", account);
        m_Last = (account, player, "");
    }

    /// <summary>Writes what has changed since the player was read or written last.</summary>
    public void Save()
    {
        if (m_Last is { } last && JsonSerializer.Serialize(last.Player) is var state && state != last.State)
        {
            database.Run("UPDATE players SET state = $0 WHERE account = $1", state, last.Account);
            m_Last = last with { State = state };
        }
    }

    /// <summary>After a change that wasn't written.</summary>
    public void Forget() => m_Last = null;
}
