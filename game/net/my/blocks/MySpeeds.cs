using System;
using App.Network.Entity.Speed;
using Fwk.Core;

namespace App.Network.Service.My;

/// <summary>The player's walking. The server works it out from the places that all requests tell.</summary>
public sealed class MySpeeds() : MyRequest("/my/speeds")
{
    /// <param name="onSuccess">Takes what walking has earned, or nothing when the report failed; no dialog tells of that.</param>
    public void Post(Action<Speed?>? onSuccess)
    {
        Begin();
        PostJson(NoBody, Data<Speed>(speed => onSuccess.Call(speed)), Claim(() => onSuccess.Call(null), _ => true));
    }
}
