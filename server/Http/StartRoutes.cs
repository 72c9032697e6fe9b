/*
 * Answers the first questions of a game: versions, the account's user, login and the making of its
 * player. Login works without a player, and "/my/players" then adds one to the store that later
 * turns draw on.
 */
using App.Network.Entity.Player;
using App.Network.Entity.User;
using Server.Rules;

namespace Server.Http;

/// <summary>What the game asks at its start, and the making of a player.</summary>
internal static class StartRoutes
{
    public static void Add(GameApi api)
    {
        api.Get("/meta", call => call.Services.Downloads.Versions);
        api.Get("/users", call => new KxUser { user = UserOf(call) });
        // An account without a player gets null for both player and bonus, as there is no turn to
        // ask.
        api.Post("/login", call => new KxUserPlayerUuidAndBlockBonus
        {
            user = UserOf(call),
            player = call.HasPlayer ? PlayerOf(call.Turn) : null,
            blockBonus = call.HasPlayer ? BlockBonuses.Next(call.Turn) : null,
        });
        api.Post<PlayerMaking>("/my/players", (call, wish) =>
        {
            // Asking again makes no second player; the answer then names the one already there.
            if (!call.HasPlayer)
            {
                Services services = call.Services;
                services.Players.Add(call.Account, NewPlayer.Make(services.Rules, call.Account, wish.name, wish.skinId, call.Now, services.Luck));
            }

            return new KxUserPlayerUuid { user = UserOf(call), player = PlayerOf(call.Turn) };
        });
    }

    private static User UserOf(Call call) => new() { id = call.Account.ToString() };

    private static KxPlayer PlayerOf(Turn turn) => new() { id = turn.Player.Id.ToString(), uuid = turn.Player.Uuid };
}
