/*
 * Requests the places of one tile for TileConnector, whose routine waits until the returned
 * request is done and then passes on what onSuccess received.
 */
using System;
using App.Network.Service;
using App.Network.Service.Map;
using Engine;
using Kxplace;

namespace App.Field.Networks;

/// <summary>Fetches the places of a tile.</summary>
public sealed class PlaceConnector(Component owner) : TileConnector<TileData>(owner)
{
    protected override BaseRequest Request(bool isInDomesticArea, TileCoord coordinate, Action<TileData?> onSuccess)
    {
        GeomapPlace request = new();
        request.Request(isInDomesticArea, coordinate.z, coordinate.x, coordinate.y, onSuccess);
        return request;
    }
}
