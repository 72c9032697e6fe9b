using System;
using System.Globalization;
using System.IO;
using App.Work;
using Server.Players;
using Server.Rules;
using Server.Store;

namespace Tests;

/// <summary>The player of the running game as the servers' file has him, at this moment.</summary>
internal static class KeptPlayer
{
    public static Turn Read(string folder, TimeProvider clock)
    {
        using Database database = new(Path.GetFullPath(folder));
        Player player = new PlayerStore(database).Of(int.Parse(GameWork.instance!.playerWork!.uniqId, CultureInfo.InvariantCulture))!;
        return new Turn(Servers.Life.Rules, player, (int)clock.GetUtcNow().ToUnixTimeSeconds(), new Random(0));
    }
}
