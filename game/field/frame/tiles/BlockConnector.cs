/*
 * Starts the request with which a TileConnector fetches one tile's block data, passing the zoom
 * ahead of column and row, and returns that request to the base class.
 */
using System;
using App.Network.Service;
using App.Network.Service.Map;
using Engine;
using Kxblock;

namespace App.Field.Networks;

/// <summary>Fetches the blocks of a tile, of whatever level.</summary>
public sealed class BlockConnector(Component owner) : TileConnector<TileData>(owner)
{
    protected override BaseRequest Request(bool isInDomesticArea, TileCoord coordinate, Action<TileData?> onSuccess)
    {
        GeomapBlock request = new();
        request.Request(isInDomesticArea, coordinate.z, coordinate.x, coordinate.y, onSuccess);
        return request;
    }
}
