using System;
using App.Network.Service;
using App.Network.Service.Map;
using Engine;

namespace App.Field.Networks;

/// <summary>Fetches an image of the ground.</summary>
public sealed class TileBlockConnector(Component owner) : TileConnector<Texture>(owner)
{
    private static int s_Frame;

    protected override BaseRequest Request(bool isInDomesticArea, TileCoord coordinate, Action<Texture?> onSuccess)
    {
        RasterImage request = new();
        request.Request(isInDomesticArea, coordinate.z, coordinate.x, coordinate.y, onSuccess);
        return request;
    }

    /// <summary>One a frame: each has to go to the graphics card when it is first drawn.</summary>
    protected override bool TakeTurn()
    {
        bool isFree = s_Frame != Time.Frame;
        s_Frame = Time.Frame;
        return isFree;
    }
}
