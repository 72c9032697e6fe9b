/*
 * Finds shop lots around the start point in the server's own rules and opens them by direct HTTP
 * requests, past the game's screens. Open needs the server address and a user session to be set
 * already, since it borrows both from the game.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Net.Http;
using System.Text;
using App.Network;
using App.ZanuAccount;
using Server.World;
using Xunit;
using Life = Tests.Servers.Life;

namespace Tests;

/// <summary>Opens blocks as somebody who stands in front of them, wherever the player's avatar is.</summary>
internal static class BlockTaps
{
    /// <summary>So many shops of a kind, as near to the start as there are.</summary>
    public static Lot[] FindShops(PlaceKind kind, int count) =>
    [
        .. Life.Rules.Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(4000)).SelectMany(Life.Rules.Atlas.LotsOf)
            .Where(lot => lot.Shop == kind).OrderBy(lot => lot.DistanceTo(Country.Start)).Take(count),
    ];

    /// <summary>
    /// Goes lot by lot and stops at the first refusal; those before it stay opened.
    /// </summary>
    public static void Open(IEnumerable<Lot> lots)
    {
        using HttpClient client = new();
        foreach (Lot lot in lots)
        {
            (double latitude, double longitude) = Tile.ToLocation(lot.Block.Centre);
            using HttpRequestMessage tap = new(HttpMethod.Put, NetworkConfig.Server + "/blocks/v1.0/states/tap");
            tap.Headers.Add("X-USER-SESSION", ZanuAccountManager.GetUserSession());
            // The header gives the block's own centre as the position, the same as the body does,
            // so the avatar's place doesn't matter.
            tap.Headers.Add("x-location", $"{Write(latitude)},{Write(longitude)}");
            tap.Content = new StringContent($$"""{"lat":{{Write(latitude)}},"lng":{{Write(longitude)}},"blockIds":["{{lot.Id}}"]}""", Encoding.UTF8, "application/json");
            using HttpResponseMessage answer = client.Send(tap);
            Assert.True(answer.IsSuccessStatusCode);
        }
    }

    /// <summary>
    /// A culture with decimal commas would turn 35.5 into "35,5" and break both the header's pair
    /// and the JSON.
    /// </summary>
    private static string Write(double value) => value.ToString(CultureInfo.InvariantCulture);
}
