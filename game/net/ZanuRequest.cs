using System;

namespace App.Network.Service;

/// <summary>Base of the requests to the account service.</summary>
public abstract class ZanuRequest : BaseRequest
{
    protected ZanuRequest() => headers = RequestHeader.CreateAccountHeader;

    /// <param name="onSuccess">Gets the whole answer.</param>
    /// <param name="onFailure">Hears of a failure first, and can claim it with <see cref="BaseRequest.Done"/>.</param>
    /// <param name="parallel">The request may run beside others.</param>
    /// <param name="limit">Length of a page; 0 for no paging.</param>
    /// <param name="offset">Where the page begins.</param>
    /// <param name="cookie">Goes into the headers.</param>
    protected void GetJson<T>(Action<T>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel = false, int limit = 0, int offset = 0, string? cookie = null)
        where T : class
    {
    }

    /// <param name="request">The body.</param>
    /// <inheritdoc cref="GetJson"/>
    protected void PostJson<TRequest, T>(TRequest? request, Action<T>? onSuccess, Action<ErrorInfo>? onFailure, string? cookie = null)
        where TRequest : class
        where T : class
    {
    }
}
