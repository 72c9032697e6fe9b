/*
 * Answers which versions the server has, and on a server for developers also hands out stones,
 * items and drops. The version address is mapped straight on the routes, so it needs no session
 * and takes no part in GameApi's transactions. The gifts go through GameApi like any other change
 * of a player.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>What only developers ask for. Gifts are to be had only from a server that was started for them.</summary>
internal static class DeveloperRoutes
{
    /// <summary>The largest gift; sums have room for many of them.</summary>
    private const int Most = 1_000_000;

    public static void Add(Services services, IEndpointRouteBuilder routes, GameApi game)
    {
        routes.MapGet("/manage/api/management/appResource/get", http =>
        {
            Wire.Common.Meta meta = services.Downloads.Meta;
            return http.Send("application/json; charset=utf-8", JsonText.WriteBytes(new Envelope(meta, new Wire.Debug.AppResource
            {
                masterDataVersion = services.Downloads.Master.Version,
                androidVersion = meta.appVersion,
                androidAssetBundleVersion = meta.assetBundleVersion,
                androidSoundVersion = meta.soundVersion,
                isMaintenance = services.Trouble.Maintenance is null ? 0 : 1,
                maintenanceMessage = services.Trouble.Maintenance ?? "",
            })));
        });
        // Without the gift routes, a request for one falls through to GameApi.Otherwise and is
        // refused as NotBuilt.
        if (!services.IsForDevelopers)
        {
            return;
        }

        game.Post<Wire.Debug.FreeWalkStone>("/debug/addFreeWalkStone", (call, gift) =>
        {
            Wallet.AddStones(call.Turn, Check(gift.freeWalkStoneCount));
            return Wallet.Stones(call.Turn);
        });
        game.Post<Wire.Debug.ItemAdding>("/debug/addItem", (call, gift) =>
        {
            // The id is checked before the count, so an unknown item is NotFound even when its
            // count is wrong too. At least one must be given, while stones and drops also accept
            // 0.
            Bag.Add(call.Turn, call.Turn.Tables.Items.ContainsKey(gift.id) ? gift.id : throw new Refusal(Code.NotFound), Check(gift.count, least: 1));
        });

        // What a beaten monster leaves, by the monster's id.
        game.Post<Wire.Debug.ItemAdding>("/debug/addDrops", (call, gift) =>
        {
            Drips.AddDrops(call.Turn, call.Turn.Tables.Monsters.ContainsKey(gift.id) ? gift.id : throw new Refusal(Code.NotFound), Check(gift.count));
        });
    }

    /// <summary>
    /// Both ends are included: 1,000,000 passes, 1,000,001 and -1 are refused as BadRequest.
    /// </summary>
    private static int Check(int count, int least = 0) => count >= least && count <= Most ? count : throw new Refusal(Code.BadRequest);
}
