using System;
using Engine;
using Fwk.Core;

namespace App.Network.Service.Map;

/// <summary>The pictures that the map is drawn on.</summary>
public sealed class RasterImage : ApiRequest
{
    /// <param name="isInDomesticArea">Which server knows the picture.</param>
    /// <param name="zoomLevel">How often the world was halved.</param>
    /// <param name="x">Column from the west; beyond the last one the world begins again.</param>
    /// <param name="y">Row from the north; the same.</param>
    /// <param name="onSuccess">Takes the picture, and destroys it one day.</param>
    public void Request(bool isInDomesticArea, int zoomLevel, int x, int y, Action<Texture>? onSuccess)
    {
        Clear();
        baseUri = isInDomesticArea ? NetworkConfig.GetMapsJpEndpoint() : NetworkConfig.GetOsmMapnikEndpoint();
        int mask = (1 << zoomLevel) - 1;
        resource = $"{zoomLevel}/{x & mask}/{y & mask}";
        GetTexture(
            image =>
            {
                onSuccess.Call(image);
                Done();
            },
            null,
            true);
    }
}
