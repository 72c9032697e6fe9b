using System;
using System.Collections.Generic;
using System.Globalization;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Fwk.Serialization;
using Google.Protobuf;

namespace App.Network.Service;

public abstract partial class BaseRequest
{
    protected const string METHOD_GET = "Get";
    protected const string METHOD_POST = "Post";
    protected const string METHOD_PUT = "Put";
    protected const string METHOD_DELETE = "Delete";

    private const string ServerTime = "X-SERVER-TIME";

    /// <summary>Hands a request to the queue, with its headers and what to call at its end.</summary>
    protected delegate void Queueing(
        ConnectionManager manager, string url, Func<string?, Dictionary<string, string>>? headers, Action<Connector> onFinish, Action<Connector?> onError);

    /// <summary>Gets a picture; whoever asked destroys it.</summary>
    public void GetTexture(Action<Texture>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel)
    {
        Initialize();
        Send(
            new Sending<Texture>(METHOD_GET, ReadTexture, ReadDownloadError, onSuccess, onFailure, () => GetTexture(onSuccess, onFailure, parallel)),
            (manager, url, headers, onFinish, onError) => manager.Texture(url, headers, null, onFinish, onError, parallel: parallel));
    }

    /// <summary>Sends a picture and gets one back.</summary>
    public void PostDepth(byte[] request, Action<Texture>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel)
    {
        Initialize();
        Send(
            new Sending<Texture>(METHOD_POST, ReadTexture, ReadDownloadError, onSuccess, onFailure, () => PostDepth(request, onSuccess, onFailure, parallel)),
            (manager, url, headers, onFinish, onError) => manager.Depth(url, headers, null, request, onFinish, onError, parallel: parallel));
    }

    /// <summary>Gets one protobuf message.</summary>
    public void GetPbf<T>(Action<T>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel)
        where T : class, IMessage<T>, new() => GetData(new ProtocolBuffers<T>().Deserialize, onSuccess, onFailure, parallel);

    /// <summary>Gets anything that can be made of bytes.</summary>
    /// <param name="read">Makes it, beside the frames.</param>
    protected void GetData<T>(Func<byte[], T> read, Action<T>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel)
        where T : class
    {
        Initialize();
        Send(
            new Sending<T>(METHOD_GET, ReadContent<T>, ReadDownloadError, onSuccess, onFailure, () => GetData(read, onSuccess, onFailure, parallel)),
            (manager, url, headers, onFinish, onError) => manager.Get(url, headers, null, onFinish, onError, parallel: parallel, read: read));
    }

    protected static T ReadContent<T>(WebRequest answer) => ((DownloadHandlerBuffer)answer.downloadHandler).GetContent<T>();

    /// <summary>What a server has to say, or what is known of its answer.</summary>
    protected static string ReadText(WebRequest answer) =>
        answer.downloadHandler is DownloadHandlerBuffer buffer ? buffer.text : answer.error ?? "";

    /// <summary>Queues the request, and brings its answer to whoever asked.</summary>
    protected void Send<T>(Sending<T> sending, Queueing queue)
    {
        string url = this.url;
        if (ConnectionManager.instance is { } manager)
        {
            queue(manager, url, GetHeaders(url), connector => OnFinish(url, sending, connector), connector => OnError(url, sending, connector));
        }
    }

    private static Texture ReadTexture(WebRequest answer) => ((DownloadHandlerTexture)answer.downloadHandler).texture!;

    private static void ReadDownloadError(ErrorInfo error, WebRequest answer) => error.debugMessage = ReadText(answer);

    /// <summary>Who the player is, only the game's own servers learn.</summary>
    private Func<string?, Dictionary<string, string>>? GetHeaders(string url) =>
        headers is null || NetworkConfig.IsOwnServer(url) ? headers : cookie => RequestHeader.WithoutSecrets(headers(cookie));

    private void OnFinish<T>(string url, Sending<T> sending, Connector connector)
    {
        WebRequest answer = connector.webRequest!;
        int status = answer.responseCode;
        string text = status switch
        {
            >= 200 and < 300 => "",
            >= 400 and < 500 => "[サーバー]400番台エラー",
            >= 500 and < 600 => "[サーバー]500番台エラー",
            _ => "[サーバー]不明エラー",
        };
        try
        {
            if (answer.GetResponseHeader(ServerTime) is { Length: > 0 } time)
            {
                TimeManager.instance?.SetUnixTimeMillisecond(long.Parse(time, CultureInfo.InvariantCulture));
            }

            if (text.Length == 0)
            {
                connectedUrl = answer.url;
                OnSuccess(sending.read(answer), sending.onSuccess);
            }
        }
        catch (Exception exception)
        {
            Log.Failure(null, GetType().Name, exception);
            status = (int)Error.Client;
            text = "[クライアント]プログラムエラー:" + exception.Message;
        }

        if (text.Length > 0)
        {
            Fail(url, sending, status, text, answer);
        }
    }

    private void OnError<T>(string url, Sending<T> sending, Connector? connector)
    {
        string text = connector?.webRequest?.error ?? "Abort";
        (Error status, text) = connector?.error switch
        {
            Connector.Error.Timeout => (Error.Timeout, "[クライアント]通信タイムアウトエラー"),
            Connector.Error.Network => (Error.Network, "[クライアント]通信エラー:" + text),
            _ => (Error.Fatal, "[クライアント]謎エラー:" + text),
        };
        Fail(url, sending, (int)status, text, connector?.webRequest);
    }

    private void OnSuccess<T>(T result, Action<T>? onSuccess)
    {
        count += m_Limit;
        onSuccess.Call(result);
    }

    private void Fail<T>(string url, Sending<T> sending, int status, string text, WebRequest? answer)
    {
        ErrorInfo error = new(url, sending.method, status, sending.nonRetry, text, sending.body);
        if (status < (int)Error.Status && answer is not null)
        {
            sending.readError(error, answer);
        }

        OnFailure(error, sending.onFailure, sending.retry);

        // What the caller expects, such as that an empty tile isn't there, is no news, and no more is the end of all connections.
        if ((!done || status is < 400 or >= 500) && ConnectionManager.instance is { active: true })
        {
            Log.Warning($"{error.method} {url}: {error.code}");
        }
    }

    /// <summary>One attempt, and what becomes of it.</summary>
    /// <param name="method">Get, Post, Put or Delete.</param>
    /// <param name="read">Takes the result out of a successful answer.</param>
    /// <param name="readError">Takes out of another one what it tells.</param>
    /// <param name="onSuccess">Gets the result.</param>
    /// <param name="onFailure">Hears of a failure before any dialog, and can claim it.</param>
    /// <param name="retry">Makes the next attempt.</param>
    protected sealed record Sending<T>(
        string method, Func<WebRequest, T> read, Action<ErrorInfo, WebRequest> readError, Action<T>? onSuccess, Action<ErrorInfo>? onFailure, Action retry)
    {
        /// <summary>It is never offered to be sent again.</summary>
        public bool nonRetry { get; init; }

        public string? body { get; init; }
    }
}
