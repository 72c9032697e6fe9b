/*
 * Maps the player's own addresses onto the rule classes: each handler passes the call's turn on,
 * with the typed body of a PUT as the wish, and hands back what the rules return. It keeps no
 * state between calls.
 */
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>The player, what is worn and at hand, looks, states and badges.</summary>
internal static class PlayerRoutes
{
    public static void Add(GameApi api)
    {
        api.Get("/my/player", call => Profile.Tell(call.Turn));
        api.Put<Wire.Player.PlayerUpdating>("/my/player", (call, wish) =>
        {
            Profile.Change(call.Turn, wish);
            // Told only after the change, so the answer shows the player as it now stands.
            return Profile.Tell(call.Turn);
        });
        api.Put<Wire.Player.PlayerWeaponAndOrbsUpdating>("/my/player/weaponAndOrbs", (call, wish) => Outfits.Change(call.Turn, wish));
        api.Put<Wire.Player.PlayerShieldAndOrbsUpdating>("/my/player/shieldAndOrbs", (call, wish) => Outfits.Change(call.Turn, wish));
        api.Put<Wire.Player.PlayerProtectorAndAccessoriesUpdating>("/my/player/protectorAndAccessories", (call, wish) => Outfits.Change(call.Turn, wish));
        api.Put<Wire.Player.PlayerEquipmentsUpdating>("/my/player/equipments", (call, wish) => Outfits.Change(call.Turn, wish));
        api.Put<Wire.Player.PlayerMagicUpdating[]>("/my/player/magics", (call, wish) => Magic.Place(call.Turn, wish));
        api.Put<Wire.Player.PlayerPocketUpdating[]>("/my/player/pockets", (call, wish) => Pockets.Change(call.Turn, wish));
        // The name in braces must match the one given to NumberNamed.
        api.Post("/my/player/pockets/{slot}/use", call => new Wire.Player.PlayerPocketUsingResult
        {
            efficacyErrorCodes = ItemUse.UsePocket(call.Turn, call.NumberNamed("slot")),
        });
        api.Get("/my/usableSkins", call => call.Page(Looks.All(call.Turn)));
        api.Get("/my/abnormal", call => new Wire.Abnormal.PlayerAbnormal { abnormal = Ailments.Tell(call.Turn) });
        api.Get("/my/badge/badgeCount", call => Badges.Count(call.Turn));
        // Nothing happens here: TroubleMaker has already cleared the warning before routing. The
        // two stars let the rest of the path hold slashes, as in "/my/banStatus//warning".
        api.Delete("/my/banStatus/{**warning}", _ => null);
    }
}
