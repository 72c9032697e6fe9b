using App.Network.Entity.Player;
using Server.Rules;
using Wire = App.Network.Entity.Player;

namespace Server.Http;

/// <summary>The player as a whole.</summary>
internal static class PlayerRoutes
{
    public static void Add(GameApi api)
    {
        api.Get("/my/player", call => Tell(call.Turn));
    }

    private static PlayerWithOtherParams Tell(Turn turn)
    {
        Players.Player player = turn.Player;
        return new PlayerWithOtherParams
        {
            player = new Wire.Player
            {
                id = player.Id.ToString(),
                name = player.Name,
                rankExp = player.RankPoints.ToString(),
                pendingRankExp = player.PendingRankPoints.ToString(),
                gold = player.Gold,
                vmp = player.Points,
                lvExp = player.Experience,
                hp = player.Hp,
                mp = player.Mp,
                maxInventoryCount = player.BagSize,
                skinId = player.Look,
                treasureBoxKeyCount = player.Keys,
                maxBlockArea = "0",
                totalBlockArea = "0",
                totalMoveDistance = "0",
            },
        };
    }
}
