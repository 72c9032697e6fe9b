using System;
using App.Network.Entity.Responses;

namespace App.Network.Service.My;

/// <summary>What the player is warned of.</summary>
public sealed class MyBanStatus : ApiRequest
{
    public MyBanStatus()
    {
        baseUri = NetworkConfig.GetEapiEndpoint();
        version = "v1.0";
        path = "/my/banStatus";
    }

    /// <summary>The player has read the warning.</summary>
    public void WarningDelete(Action? onSuccess)
    {
        Clear();
        resource = "/warning";
        DeleteJson<Success>(_ => onSuccess?.Invoke(), null);
    }
}
