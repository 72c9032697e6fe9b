using System;

namespace App.Network.Service;

/// <summary>Base of the requests to the game's own servers.</summary>
public abstract class ApiRequest : BaseRequest
{
    /// <param name="onSuccess">Gets the whole answer.</param>
    /// <param name="onFailure">Hears of a failure first, and can claim it with <see cref="BaseRequest.Done"/>.</param>
    /// <param name="parallel">The request may run beside others.</param>
    /// <param name="limit">Length of a page; 0 for no paging.</param>
    /// <param name="offset">Where the page begins; 0 begins a new walk.</param>
    /// <param name="cookie">Goes into the headers.</param>
    /// <param name="nonRetry">A failure is never offered to be tried again.</param>
    protected void GetJson<TResponse>(
        Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel = false, int limit = 0, int offset = 0, string? cookie = null, bool nonRetry = false)
        where TResponse : class
    {
    }

    /// <param name="request">The body; nothing sends none.</param>
    /// <inheritdoc cref="GetJson"/>
    protected void PostJson<TRequest, TResponse>(
        TRequest? request, Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, string? cookie = null, bool nonRetry = false)
        where TRequest : class
        where TResponse : class
    {
    }

    /// <inheritdoc cref="PostJson"/>
    protected void PutJson<TRequest, TResponse>(
        TRequest? request, Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel = false, string? cookie = null, bool nonRetry = false)
        where TRequest : class
        where TResponse : class
    {
    }

    /// <inheritdoc cref="GetJson"/>
    protected void DeleteJson<TResponse>(Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, string? cookie = null, bool nonRetry = false)
        where TResponse : class
    {
    }
}
