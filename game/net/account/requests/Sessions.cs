using System;
using App.ZanuAccount.Data;

namespace App.Network.Service.ZanuAccount;

/// <summary>Gives an account a new session.</summary>
public sealed class Sessions() : AccountRequest(NetworkConfig.GetZanuAccountEndpoint(), "api", "v2", "/sessions")
{
    /// <param name="passport">The account's.</param>
    /// <param name="onSuccess">Takes the session.</param>
    /// <param name="onFailure">The passport is refused.</param>
    public void PostSession(string passport, Action<string> onSuccess, Action onFailure)
    {
        Clear();
        PostJson(
            new SessionsRequest { account_passport = passport },
            Data<SessionsResponse>(answer => onSuccess(answer.user_session)),
            Claim(onFailure, error => error is { status: NetworkError.STATUS_BAD_REQUEST, code: NetworkError.ZanuZanu.CODE_INVALID_ACCOUNT_PASSPORT }));
    }
}
