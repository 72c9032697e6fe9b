using System;
using App.ZanuAccount.Data;

namespace App.Network.Service.ZanuAccount;

/// <summary>Makes accounts.</summary>
public sealed class Users() : AccountRequest(NetworkConfig.GetZanuAccountEndpoint(), "api", "v2", "/users")
{
    /// <param name="onSuccess">Takes the new account, which is nobody's yet.</param>
    public void PostUser(Action<UsersResponse> onSuccess)
    {
        Clear();
        PostJson(string.Empty, Data(onSuccess), null);
    }
}
