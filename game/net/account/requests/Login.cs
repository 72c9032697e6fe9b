using System;
using App.ZanuAccount.Data;

namespace App.Network.Service.ZanuAccount;

/// <summary>Logs in to an account that has a registered mail address.</summary>
public sealed class Login() : AccountRequest(NetworkConfig.GetZanuAccountEndpoint(), "api", "v2", "/login")
{
    /// <param name="emailAddress">The registered one.</param>
    /// <param name="password">The one that belongs to it.</param>
    /// <param name="onSuccess">Takes the account with a session.</param>
    /// <param name="onFailure">The account may not log in at present.</param>
    public void PostLogin(string emailAddress, string password, Action<LoginResponse> onSuccess, Action onFailure)
    {
        Clear();
        resource = $"mail_or_tel_password?site={NetworkConfig.GetZanuAccountSiteId()}&_format=json";
        PostJson(
            new LoginRequest { mail_or_tel = emailAddress, password = password },
            Data(onSuccess),
            Claim(onFailure, error => error is { status: NetworkError.STATUS_FORBIDDEN, code: NetworkError.ZanuZanu.CODE_INVALID_STATUS }));
    }
}
