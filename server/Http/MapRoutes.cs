using System;
using System.Globalization;
using System.Threading.Tasks;
using Google.Protobuf;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.World;

namespace Server.Http;

/// <summary>The country: tiles with its blocks and places, and pictures of its ground.</summary>
internal static class MapRoutes
{
    public static void Add(IEndpointRouteBuilder routes, Country country)
    {
        Names names = new(country);
        BlockTiles blocks = new(country, names, new Harbours(country));
        PlaceTiles places = new(country, names);
        GroundImages images = new(country);
        Map(routes, "/geo/blocks", (http, tile) => SendTile(http, blocks.Make(tile, http.IsJapanese())));
        Map(routes, "/geo/places", (http, tile) => SendTile(http, places.Make(tile, http.IsJapanese())));
        Map(routes, "/maps", (http, tile) => http.Send("image/png", images.Draw(tile)));
    }

    private static void Map(IEndpointRouteBuilder routes, string address, Func<HttpContext, Tile, Task> answer) =>
        routes.MapGet(address + "/{zoom:int:range(0,22)}/{x:int}/{y:int}", http =>
        {
            Tile tile = new(Number(http, "zoom"), Number(http, "x"), Number(http, "y"));
            int side = 1 << tile.Zoom;
            return tile.X >= 0 && tile.X < side && tile.Y >= 0 && tile.Y < side ? answer(http, tile) : http.SendNothing();
        });

    private static int Number(HttpContext http, string name) => int.Parse((string)http.GetRouteValue(name)!, CultureInfo.InvariantCulture);

    /// <summary>Without a tile there is nothing, which the game takes for an empty one.</summary>
    private static Task SendTile(HttpContext http, IMessage? tile) =>
        tile is null ? http.SendNothing() : http.Send("application/x-protobuf", tile.ToByteArray());
}
