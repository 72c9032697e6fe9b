/*
 * Gets the account's user and keeps its id in the shared UserData.
 */
using System;
using App.Network.Entity.User;
using App.Work;
using Fwk.Core;

namespace App.Network.Service.Users;

/// <summary>Who the account's user is.</summary>
public sealed class Users() : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/users")
{
    public void Get(Action<KxUser>? onSuccess)
    {
        Begin();
        GetJson(
            Data<KxUser>(answer =>
            {
                // An answer without a user leaves the id as it was, and the callback still runs.
                UserData.instance.userId = answer.user?.id ?? UserData.instance.userId;
                onSuccess.Call(answer);
            }),
            null);
    }
}
