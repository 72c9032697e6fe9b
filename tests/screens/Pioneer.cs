/*
 * Opens blocks on the given server with the session of the logged-in player, one tap request for
 * each lot. OpenNeighborhoods opens whole neighborhoods, whereas OpenBlocks leaves out the first
 * lot of each, so that none is completed. Both draw on the same list, ordered by each
 * neighborhood's lot nearest to the start, and hand their choice to Open.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Net.Http;
using System.Text;
using App.ZanuAccount;
using Server.World;
using Xunit;
using Life = Tests.Servers.Life;

namespace Tests;

/// <summary>Opens blocks around the player, as somebody who has walked there.</summary>
internal static class Pioneer
{
    /// <summary>By neighborhood, the nearest first.</summary>
    private static IEnumerable<Lot[]> Neighborhoods => Life.Rules.Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(800))
        .Select(Life.Rules.Atlas.LotsOf).Where(lots => lots.Length > 0).OrderBy(lots => lots.Min(lot => lot.DistanceTo(Country.Start)));

    /// <returns>How many.</returns>
    public static int OpenNeighborhoods(string server, int leastBlocks)
    {
        int blocks = 0;
        int count = 0;
        // The condition sees the sum raised by the round before, so whole neighborhoods are opened
        // until the number is reached or passed: 5 wanted with sizes 4 and 8 gives two
        // neighborhoods and 12 blocks.
        foreach (Lot[] lots in Neighborhoods.TakeWhile(_ => blocks < leastBlocks))
        {
            count++;
            blocks += lots.Length;
            Open(server, lots);
        }

        return count;
    }

    /// <summary>No neighborhood becomes whole.</summary>
    public static void OpenBlocks(string server, int count) => Open(server, Neighborhoods.SelectMany(lots => lots.Skip(1)).Take(count));

    private static void Open(string server, IEnumerable<Lot> lots)
    {
        using HttpClient client = new();
        // Taps go out one after the other, each waiting for its answer; a refused one fails the
        // test at once.
        foreach (Lot lot in lots)
        {
            (double latitude, double longitude) = Tile.ToLocation(lot.Block.Centre);
            using HttpRequestMessage tap = new(HttpMethod.Put, server + "/blocks/v1.0/states/tap");
            tap.Headers.Add("X-USER-SESSION", ZanuAccountManager.GetUserSession());
            tap.Headers.Add("x-location", $"{Write(latitude)},{Write(longitude)}");
            tap.Content = new StringContent($$"""{"lat":{{Write(latitude)}},"lng":{{Write(longitude)}},"blockIds":["{{lot.Id}}"]}""", Encoding.UTF8, "application/json");
            using HttpResponseMessage answer = client.Send(tap);
            Assert.True(answer.IsSuccessStatusCode);
        }
    }

    /// <summary>
    /// Always a decimal point, since a comma would also be read as the separator between latitude
    /// and longitude.
    /// </summary>
    private static string Write(double value) => value.ToString(CultureInfo.InvariantCulture);
}
