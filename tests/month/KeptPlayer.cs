using System;
using System.IO;
using Server.Players;
using Server.Rules;
using Server.Store;

namespace Tests;

/// <summary>The player as the servers' file has him, at this moment.</summary>
internal static class KeptPlayer
{
    public static Turn Read(string folder, TimeProvider clock)
    {
        using Database database = new(Path.GetFullPath(folder));
        Player player = new PlayerStore(database).Of((int)database.Ask<long>("SELECT account FROM players"))!;
        return new Turn(Servers.Life.Rules, player, (int)clock.GetUtcNow().ToUnixTimeSeconds(), new Random(0));
    }
}
