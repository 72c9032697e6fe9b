using System;
using System.Collections.Generic;
using Fwk.Core;

namespace Fwk.Network;

/// <summary>The queues through which the game talks with its servers: one request after the other, and beside them a few at once.</summary>
public sealed partial class ConnectionManager : SingletonBehaviour<ConnectionManager>
{
    /// <summary>While it is false, requests wait.</summary>
    public bool active { get; set; } = true;

    /// <summary>The listener hears true when requests begin to run one after the other, and false when none waits; values may repeat.</summary>
    public static void AddListenerOfConnection(Action<bool> call)
    {
    }

    public static void RemoveListenerOfConnection(Action<bool> call)
    {
    }

    /// <param name="url">Where the request goes.</param>
    /// <param name="headers">Makes the headers from the cookie when the request starts; without it there are none at all.</param>
    /// <param name="sendHeaders">Joins the others.</param>
    /// <param name="onFinish">An answer has come, whatever its status. The connector forgets it after the call.</param>
    /// <param name="onError">No answer has come. There is no connector when the request was still waiting.</param>
    /// <param name="cookie">Given to <paramref name="headers"/>.</param>
    /// <param name="parallel">The request may run beside others.</param>
    public void Get(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false)
    {
    }

    /// <inheritdoc cref="Get"/>
    public void Post(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, string? body,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false)
    {
    }

    /// <inheritdoc cref="Get"/>
    public void Put(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, string? body,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false)
    {
    }

    /// <inheritdoc cref="Get"/>
    public void Delete(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false)
    {
    }

    /// <inheritdoc cref="Get"/>
    public void Texture(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false)
    {
    }

    /// <summary>Posts a picture as a form and gets one back; no headers are sent.</summary>
    /// <inheritdoc cref="Get"/>
    public void Depth(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, byte[] body,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false)
    {
    }

    /// <summary>Downloads into a file, which is there only when all of it has come.</summary>
    /// <param name="path">The file's.</param>
    /// <param name="timeout">Seconds.</param>
    /// <inheritdoc cref="Get"/>
    public void File(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, string path,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie, float timeout, bool parallel = false)
    {
    }

    /// <summary>Ends all requests; each one's error callback runs.</summary>
    public void Abort()
    {
    }
}
