using System;
using System.Globalization;
using Google.Protobuf;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.World;

namespace Server.Http;

/// <summary>The country: tiles with its blocks and places, and pictures of its ground.</summary>
internal static class MapRoutes
{
    private const string TileType = "application/x-protobuf";

    /// <param name="routes">Where they are added.</param>
    /// <param name="country">What the tiles show.</param>
    /// <param name="kept">How many tiles of each kind are kept for whoever asks again.</param>
    public static void Add(IEndpointRouteBuilder routes, Country country, int kept)
    {
        Names names = new(country);
        BlockTiles blocks = new(country, names, new Harbours(country));
        PlaceTiles places = new(country, names);
        GroundImages images = new(country);
        Map(routes, kept, "/geo/blocks", TileType, (tile, japanese) => Write(blocks.Make(tile, japanese)));
        Map(routes, kept, "/geo/places", TileType, (tile, japanese) => Write(places.Make(tile, japanese)));
        Map(routes, kept, "/maps", "image/png", (tile, _) => images.Draw(tile));
    }

    /// <summary>An empty tile is answered with nothing, as the game expects it.</summary>
    private static void Map(IEndpointRouteBuilder routes, int kept, string address, string type, Func<Tile, bool, byte[]> make)
    {
        Recent<(Tile Tile, bool IsJapanese)> recent = new(kept);
        routes.MapGet(address + "/{zoom:int:range(0,22)}/{x:int}/{y:int}", http =>
        {
            Tile tile = new(Number(http, "zoom"), Number(http, "x"), Number(http, "y"));
            int side = 1 << tile.Zoom;
            bool isOnMap = tile.X >= 0 && tile.X < side && tile.Y >= 0 && tile.Y < side;
            return isOnMap && recent.Get((tile, http.IsJapanese()), key => make(key.Tile, key.IsJapanese)) is { Length: > 0 } content
                ? http.Send(type, content) : http.SendNothing();
        });
    }

    private static int Number(HttpContext http, string name) => int.Parse((string)http.GetRouteValue(name)!, CultureInfo.InvariantCulture);

    private static byte[] Write(IMessage? tile) => tile?.ToByteArray() ?? [];
}
