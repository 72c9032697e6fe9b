/*
 * Opens blocks for the logged-in player by sending the server the same kind of tap request for
 * each lot. OpenNeighborhoods takes whole neighborhoods from the nearest outwards, while Open
 * accepts lots of any choice, such as those from FindShops. A player session and
 * NetworkConfig.Server must be there before either is called.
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

/// <summary>Blocks that the player has opened, as if he had walked to them.</summary>
internal static class OpenedBlocks
{
    /// <summary>The neighborhoods around the start, the nearest first.</summary>
    public static IEnumerable<Lot[]> Neighborhoods => Life.Rules.Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(800))
        .Select(Life.Rules.Atlas.LotsOf).Where(lots => lots.Length > 0).OrderBy(lots => lots.Min(lot => lot.DistanceTo(Country.Start)));

    /// <summary>So many shops of a kind, as near to the start as there are.</summary>
    public static Lot[] FindShops(PlaceKind kind, int count) =>
    [
        .. Life.Rules.Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(4000)).SelectMany(Life.Rules.Atlas.LotsOf)
            .Where(lot => lot.Shop == kind).OrderBy(lot => lot.DistanceTo(Country.Start)).Take(count),
    ];

    /// <summary>Whole neighborhoods around the player.</summary>
    /// <returns>How many.</returns>
    public static int OpenNeighborhoods(int leastBlocks)
    {
        int blocks = 0;
        int count = 0;
        // TakeWhile is lazy and reads the count that the loop has just raised. With 10 wanted and
        // neighborhoods of 6, 7 and 9 lots, it opens two, 13 blocks in all; with 0 wanted it opens
        // none.
        foreach (Lot[] lots in Neighborhoods.TakeWhile(_ => blocks < leastBlocks))
        {
            count++;
            blocks += lots.Length;
            Open(lots);
        }

        return count;
    }

    /// <summary>
    /// One request per lot, and the first refusal fails the test; lots before it stay open.
    /// </summary>
    public static void Open(IEnumerable<Lot> lots)
    {
        using HttpClient client = new();
        foreach (Lot lot in lots)
        {
            (double latitude, double longitude) = Tile.ToLocation(lot.Block.Centre);
            using HttpRequestMessage tap = new(HttpMethod.Put, NetworkConfig.Server + "/blocks/v1.0/states/tap");
            tap.Headers.Add("X-USER-SESSION", ZanuAccountManager.GetUserSession());
            // The player is said to stand at the centre of the very block he taps, so header and
            // body name the same place.
            tap.Headers.Add("x-location", $"{Write(latitude)},{Write(longitude)}");
            tap.Content = new StringContent($$"""{"lat":{{Write(latitude)}},"lng":{{Write(longitude)}},"blockIds":["{{lot.Id}}"]}""", Encoding.UTF8, "application/json");
            using HttpResponseMessage answer = client.Send(tap);
            Assert.True(answer.IsSuccessStatusCode);
        }
    }

    /// <summary>
    /// A decimal comma from the machine's culture would break both the JSON and the pair in the
    /// header.
    /// </summary>
    private static string Write(double value) => value.ToString(CultureInfo.InvariantCulture);
}
