using System;
using App.ZanuAccount.Data;

namespace App.Network.Service.ZanuAccount;

/// <summary>What the account service knows of an account's owner.</summary>
public sealed class User : AccountRequest
{
    public User()
        : base(NetworkConfig.GetZanuBusEndpoint(), string.Empty, "v2", "/user.json") => headers = RequestHeader.CreateBusHeader;

    public void GetUser(string userSession, Action<UserResponse> onSuccess)
    {
        Clear();
        GetJson(Data(onSuccess), null, cookie: ToCookie(userSession));
    }
}
