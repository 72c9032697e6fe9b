/*
 * Turns a requested address into a generated tile, using the server's own generators. The last
 * three parts of the address are the tile's numbers and the part before them picks ground image,
 * blocks or places. The generators are built once and share one country.
 */
using System;
using System.Globalization;
using System.Linq;
using Google.Protobuf;
using Server.World;

namespace Tests;

/// <summary>Answers for the map's servers: real tiles of the country.</summary>
internal static class MapPeer
{
    /// <summary>
    /// Static fields are initialised in the order they are written, so the country must stay above
    /// the generators that take it.
    /// </summary>
    private static readonly Country s_Country = new();
    private static readonly Names s_Names = new(s_Country);
    private static readonly BlockTiles s_Blocks = new(s_Country, s_Names, new Harbours(s_Country));
    private static readonly PlaceTiles s_Places = new(s_Country, s_Names);
    private static readonly GroundImages s_Images = new(s_Country);

    public static Answer Respond(Asked asked)
    {
        string[] parts = asked.Url.Split('/');
        int[] numbers = [.. parts[^3..].Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
        Tile tile = new(numbers[0], numbers[1], numbers[2]);
        return parts[^4] switch
        {
            "maps" => new Answer(200, s_Images.Draw(tile)),
            "blocks" => Pack(s_Blocks.Make(tile, japanese: true)),
            "places" => Pack(s_Places.Make(tile, japanese: true)),
            _ => throw new ArgumentException(asked.Url),
        };
    }

    /// <summary>
    /// A generator returns null where it has no tile, which the game receives as 404 with an empty
    /// body.
    /// </summary>
    private static Answer Pack(IMessage? tile) => tile is null ? new Answer(404, "") : new Answer(200, tile.ToByteArray());
}
