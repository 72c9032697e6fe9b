using System;
using App.ZanuAccount.Data;

namespace App.Network.Service.ZanuAccount;

/// <summary>Gives out the passport of an account.</summary>
public sealed class AccountPassport() : AccountRequest(NetworkConfig.GetZanuAccountEndpoint(), "api", "v1", "/users/account_passport")
{
    /// <param name="userSession">Of whoever is logged in.</param>
    /// <param name="onSuccess">Takes the account, with a session of its own for this device.</param>
    public void PostPassport(string userSession, Action<UsersResponse> onSuccess)
    {
        Clear();
        PostJson(userSession, Data(onSuccess), null, ToCookie(userSession));
    }
}
