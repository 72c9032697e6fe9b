using System;
using App.Network.Entity.Debug;

namespace App.Network.Service.Debug;

/// <summary>Which versions the servers hand out at present, and whether they may be played on. Anybody may ask: no header says who does.</summary>
public sealed class DebugAppResource : ResourceRequest
{
    public DebugAppResource()
        : base(NetworkConfig.GetManageEndpoint(), "/api/management/appResource", version: "") => headers = null;

    public void Get(Action<AppResource>? onSuccess)
    {
        Begin("get");
        GetJson(Data(onSuccess), null);
    }
}
