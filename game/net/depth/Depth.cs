using System;
using Engine;
using Fwk.Core;

namespace App.Network.Service.Depth;

/// <summary>Tells how far away each part of a photo is.</summary>
public sealed class Depth : ApiRequest
{
    /// <summary>The form that carries the photo has headers of its own.</summary>
    public Depth()
    {
        baseUri = NetworkConfig.GetDepthEndpoint();
        headers = null;
    }

    /// <param name="image">The photo as a file.</param>
    /// <param name="onSuccess">Takes a picture that is the brighter the nearer, and destroys it one day.</param>
    /// <param name="onFailure">Whatever went wrong; no dialog tells of it.</param>
    public void Post(byte[] image, Action<Texture>? onSuccess, Action? onFailure)
    {
        Clear();
        PostDepth(
            image,
            depth =>
            {
                onSuccess.Call(depth);
                Done();
            },
            _ =>
            {
                onFailure.Call();
                Done();
            },
            false);
    }
}
