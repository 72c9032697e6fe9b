using System;
using System.Text.Json;
using App.Network.Entity.Responses;

namespace App.Network.Service.ZanuAccount;

/// <summary>Base of the requests to the account service. Bodies, cookies and answers hold secrets: none is ever logged.</summary>
public abstract class AccountRequest : ZanuRequest
{
    protected AccountRequest(string baseUri, string identifier, string version, string path)
    {
        this.baseUri = baseUri;
        this.identifier = identifier;
        this.version = version;
        this.path = path;
    }

    protected static string ToCookie(string userSession) => "user_session=" + userSession;

    protected Action<ZanuResource<T>> Data<T>(Action<T> onSuccess)
        where T : class => answer =>
    {
        onSuccess(answer.data ?? throw new JsonException("The answer has no data."));
        Done();
    };

    /// <summary>Tells the caller of the failures that it deals with itself.</summary>
    protected Action<ErrorInfo> Claim(Action onFailure, Predicate<ErrorInfo> isClaimed) => error =>
    {
        if (isClaimed(error))
        {
            onFailure();
            Done();
        }
    };
}
