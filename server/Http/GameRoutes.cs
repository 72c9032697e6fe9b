/*
 * Puts together all routes about the player: it makes one GameApi for each base address and lets
 * each route class add its own.
 */
using Microsoft.AspNetCore.Routing;
using Server.Rules;

namespace Server.Http;

/// <summary>All that the game asks of its servers about the player.</summary>
internal static class GameRoutes
{
    public static void Add(Services services, IEndpointRouteBuilder routes)
    {
        GameApi game = new(services, routes, "/eapi"), blocks = new(services, routes, "/blocks"), encounters = new(services, routes, "/encounts");
        StartRoutes.Add(game);
        PlayerRoutes.Add(game);
        ItemRoutes.Add(game);
        QuestRoutes.Add(game);
        ChestRoutes.Add(game);
        ShopRoutes.Add(game);
        BattleRoutes.Add(game);
        BlockRoutes.Add(game, blocks, encounters);
        DeveloperRoutes.Add(services, routes, game);
        // A catch-all ranks below every more specific route, so this answers only what nothing
        // else matches, with NotBuilt as a 501.
        foreach (GameApi api in new[] { game, blocks, encounters })
        {
            api.Otherwise(_ => throw new Refusal(Code.NotBuilt));
        }
    }
}
