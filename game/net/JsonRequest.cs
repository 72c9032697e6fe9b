using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using Fwk.Serialization;

namespace App.Network.Service;

/// <summary>Base of the requests that are answered with JSON.</summary>
public abstract class JsonRequest : BaseRequest
{
    /// <param name="onSuccess">Gets the whole answer.</param>
    /// <param name="onFailure">Hears of a failure before any dialog, and can claim it with <see cref="BaseRequest.Done"/>.</param>
    /// <param name="parallel">The request may run beside others.</param>
    /// <param name="limit">Length of a page; 0 for no paging.</param>
    /// <param name="offset">Where the page begins. All but 0 go on with the same walk.</param>
    /// <param name="cookie">Goes into the headers.</param>
    /// <param name="nonRetry">A failure is never offered to be tried again.</param>
    protected void GetJson<TResponse>(
        Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel = false, int limit = 0, int offset = 0, string? cookie = null, bool nonRetry = false)
        where TResponse : class
    {
        if (offset == 0)
        {
            Initialize();
        }

        SetPaging(limit, offset);
        Send(
            METHOD_GET,
            (manager, url, headers, onFinish, onError) =>
                manager.Get(url, headers, CreateSendHeaders(METHOD_GET), onFinish, onError, cookie, parallel, Parse<TResponse>),
            onSuccess,
            onFailure,
            nonRetry,
            () => GetJson(onSuccess, onFailure, parallel, limit, offset, cookie, nonRetry));
    }

    /// <param name="request">The body; nothing sends none.</param>
    /// <inheritdoc cref="GetJson"/>
    protected void PostJson<TRequest, TResponse>(
        TRequest? request, Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, string? cookie = null, bool nonRetry = false)
        where TRequest : class
        where TResponse : class
    {
        Initialize(request);
        Send(
            METHOD_POST,
            (manager, url, headers, onFinish, onError) =>
                manager.Post(url, headers, CreateSendHeaders(METHOD_POST), requestBody, onFinish, onError, cookie, read: Parse<TResponse>),
            onSuccess,
            onFailure,
            nonRetry,
            () => PostJson(request, onSuccess, onFailure, cookie, nonRetry));
    }

    /// <inheritdoc cref="PostJson"/>
    protected void PutJson<TRequest, TResponse>(
        TRequest? request, Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel = false, string? cookie = null, bool nonRetry = false)
        where TRequest : class
        where TResponse : class
    {
        Initialize(request);
        Send(
            METHOD_PUT,
            (manager, url, headers, onFinish, onError) =>
                manager.Put(url, headers, CreateSendHeaders(METHOD_PUT), requestBody, onFinish, onError, cookie, parallel, Parse<TResponse>),
            onSuccess,
            onFailure,
            nonRetry,
            () => PutJson(request, onSuccess, onFailure, parallel, cookie, nonRetry));
    }

    /// <inheritdoc cref="GetJson"/>
    protected void DeleteJson<TResponse>(Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, string? cookie = null, bool nonRetry = false)
        where TResponse : class
    {
        Initialize();
        Send(
            METHOD_DELETE,
            (manager, url, headers, onFinish, onError) =>
                manager.Delete(url, headers, CreateSendHeaders(METHOD_DELETE), onFinish, onError, cookie, read: Parse<TResponse>),
            onSuccess,
            onFailure,
            nonRetry,
            () => DeleteJson(onSuccess, onFailure, cookie, nonRetry));
    }

    /// <summary>Headers beside those that name the game and the player.</summary>
    protected virtual Dictionary<string, string>? CreateSendHeaders(string method) => null;

    /// <summary>Takes out of an answer what it tells of the error.</summary>
    protected abstract void ParseErrorJson(ErrorInfo error, string body);

    /// <summary>Nothing when the body is something else.</summary>
    protected static T? ParseError<T>(string body)
        where T : class
    {
        try
        {
            return new Json<T>().Deserialize(body);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>An empty body tells nothing more than the status; anything but JSON comes from somebody else and is a failure.</summary>
    private static object? Parse<T>(byte[] body) => body.Length == 0 ? null : new Json<T>().Deserialize(Encoding.UTF8.GetString(body));

    /// <summary>A second attempt sends the same body as the first.</summary>
    private void Initialize<TRequest>(TRequest? request)
        where TRequest : class
    {
        Initialize();
        if (request is not null && requestBody.Length == 0)
        {
            requestBody = new Json<TRequest>().Serialize(request);
        }
    }

    private void Send<TResponse>(
        string method, Queueing queue, Action<TResponse>? onSuccess, Action<ErrorInfo>? onFailure, bool nonRetry, Action retry) =>
        Send(
            new Sending<TResponse>(method, ReadContent<TResponse>, (error, answer) => ParseErrorJson(error, ReadText(answer)), onSuccess, onFailure, retry)
            {
                nonRetry = nonRetry,
                body = requestBody,
            },
            queue);
}
