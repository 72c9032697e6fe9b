using System.Collections.Generic;
using System.Linq;
using System.Net.Http;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.Network;
using App.UI;
using Engine;
using Fwk.Network;
using Kxblock;

namespace Tests;

/// <summary>The blocks around the player, for who decides himself how they stand: the map's own ask for a player who is logged in.</summary>
internal static class OwnBlocks
{
    /// <param name="host">The game.</param>
    /// <param name="grounds">Gets the kind of ground that each block has in this town.</param>
    public static List<CityBlock> Make(EngineHost host, Dictionary<CityBlock, int>? grounds = null)
    {
        Fwk.Math.Point middle = Convert.PixelCoord2TileCoord(Convert.Location2PixelCoord(MapLocationObserver.instance!.centerLocation, 15));
        CityBlockManager.instance?.GameObject.Destroy();
        ConnectionManager.instance!.active = false;
        ConnectionManager.instance.Abort();
        NetworkWindow.Destroy();
        Dialogs.CloseAll();
        GameObject template = host.Content.Load<GameObject>("Prefabs/Field/CityBlock")!;
        Dictionary<string, CityBlock> blocks = [];
        using HttpClient client = new();
        for (int i = 0; i < 9; i++)
        {
            TileCoord coord = new(middle.x - 1 + (i % 3), middle.y - 1 + (i / 3), 15);
            Rect rect = MapManager.instance!.CalculateTileRectAtGameSpace(coord);
            foreach (TileBlock piece in Fetch(client, coord).Blocks)
            {
                if (!blocks.TryGetValue(piece.BlockId, out CityBlock? block))
                {
                    blocks.Add(piece.BlockId, block = new CityBlock());
                    block.InitializeBlock(piece.BlockId, piece);
                    grounds?.Add(block, piece.Attributes[0]);
                }

                CityBlockBuilder builder = GameObject.Instantiate(template).GetComponent<CityBlockBuilder>()!;
                builder.Transform.Position = new Vector3(rect.Center.X, 0, rect.Center.Y);
                builder.Initialize(piece, rect, coord, null);
                block.AddBuilder(coord, builder);
            }
        }

        host.StepUntil(() => blocks.Values.All(static block => block.builderDictionary.Values.All(static builder => builder.ready)));
        return [.. blocks.Values];
    }

    /// <summary>Past the game, whose queue stands still as soon as one of its requests has failed.</summary>
    public static TileData Fetch(HttpClient client, TileCoord tile)
    {
        using HttpRequestMessage request = new(HttpMethod.Get, $"{NetworkConfig.Server}/geo/blocks/{tile.z}/{tile.x}/{tile.y}");
        using HttpResponseMessage answer = client.Send(request);
        return answer.IsSuccessStatusCode ? TileData.Parser.ParseFrom(answer.Content.ReadAsStream()) : new TileData();
    }
}
