/*
 * Gets the versions, and sets the environment from connectedUrl on the way.
 */
using System;
using App.Network.Entity.Meta;
using Fwk.Core;

namespace App.Network.Service.Meta;

/// <summary>Which data the game is to use.</summary>
public sealed class Meta() : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/meta")
{
    public void Get(Action<Versions>? onSuccess)
    {
        Begin();
        GetJson(
            Data<Versions>(versions =>
            {
                // Comes before the callback, so that whatever it starts already finds this
                // environment set.
                NetworkConfig.SetEnvironemnt(connectedUrl);
                onSuccess.Call(versions);
            }),
            null);
    }
}
