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

    /// <summary>It shows as soon as the graphics card has all of it, and no two begin to in one frame.</summary>
    protected override bool TakeTurn(Texture? tile)
    {
        if (s_Frame == Time.Frame || tile?.Prepare() == false)
        {
            return false;
        }

        s_Frame = Time.Frame;
        return true;
    }

    protected override void Drop(Texture tile) => tile.Destroy();
}
