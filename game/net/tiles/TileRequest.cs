using System;
using Fwk.Core;
using Google.Protobuf;

namespace App.Network.Service.Map;

/// <summary>Base of the requests for the map's tiles. There are servers for the domestic area and for the rest of the world.</summary>
public abstract class TileRequest<TTile>(string domesticEndpoint, string worldEndpoint) : ApiRequest
    where TTile : class, IMessage<TTile>, new()
{
    /// <param name="isInDomesticArea">Which server knows the tile.</param>
    /// <param name="zoomLevel">How often the world was halved.</param>
    /// <param name="x">Column from the west.</param>
    /// <param name="y">Row from the north.</param>
    /// <param name="onSuccess">Takes the tile, or nothing when it is empty.</param>
    public void Request(bool isInDomesticArea, int zoomLevel, int x, int y, Action<TTile?>? onSuccess)
    {
        Clear();
        baseUri = isInDomesticArea ? domesticEndpoint : worldEndpoint;
        resource = $"{zoomLevel}/{x}/{y}";
        GetPbf<TTile>(Finish, error =>
        {
            if (error.status == NetworkError.STATUS_NOT_FOUND)
            {
                Finish(null);
            }
        }, true);

        void Finish(TTile? tile)
        {
            onSuccess.Call(tile);
            Done();
        }
    }
}
