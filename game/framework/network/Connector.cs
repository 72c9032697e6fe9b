using System;
using System.Collections.Generic;
using System.Net.Http;
using Engine;
using Fwk.Core;

namespace Fwk.Network;

/// <summary>A slot for one request at a time: watches it each frame and tells how it ended.</summary>
public sealed class Connector : Component
{
    private const string FormField = "file";
    private const string FormFileName = "file.dat";

    private WebRequest? m_WebRequest;
    private double m_StartTime;
    private float m_TimeoutTime;
    private Action<Connector>? m_OnFinish;
    private Action<Connector>? m_OnError;

    /// <summary>What a request does and what comes of its answer.</summary>
    public enum Method
    {
        Get = 0,
        Post = 1,
        Put = 2,
        Delete = 3,
        Texture = 4,
        Depth = 5,
        AssetBundle = 6,
        File = 7,
        Max = 8,
    }

    /// <summary>How a request ended.</summary>
    public enum Error
    {
        /// <summary>There is an answer, whatever its status. Pictures and files have come whole.</summary>
        None = 0,
        Network = 1,
        Timeout = 2,

        /// <summary>A callback threw.</summary>
        Fatal = 3,
        Abort = 4,
        Max = 5,
    }

    /// <summary>Of the request that runs, or ran last.</summary>
    public Method method { get; private set; }

    public Error error { get; private set; }

    /// <summary>The exchange, until the callback has returned.</summary>
    public WebRequest? webRequest => m_WebRequest;

    public bool connecting => m_WebRequest is not null;

    /// <summary>Seconds of frame time since the request began.</summary>
    internal double waitedTime => connecting ? Time.Elapsed - m_StartTime : 0;

    /// <summary>Starts an exchange; one that still runs is dropped without a word.</summary>
    /// <param name="method">What is asked for.</param>
    /// <param name="url">Where.</param>
    /// <param name="headers">Sent as they are.</param>
    /// <param name="timeout">Seconds of frame time.</param>
    /// <param name="onFinish">An answer has come.</param>
    /// <param name="onError">None has come, or the callback has thrown.</param>
    /// <param name="body">Of Post, Put and Depth.</param>
    /// <param name="path">Where a File goes.</param>
    /// <param name="hash">Of an AssetBundle; 0 always downloads it.</param>
    /// <param name="crc">Of an AssetBundle; 0 when it isn't known.</param>
    /// <param name="read">Makes something of the body of a successful answer, beside the frames.</param>
    public void Connect(
        Method method, string url, Dictionary<string, string>? headers, float timeout, Action<Connector>? onFinish, Action<Connector>? onError,
        byte[]? body = null, string? path = null, UInt128 hash = default, uint crc = 0, Func<byte[], object?>? read = null)
    {
        Dispose();
        this.method = method;
        error = Error.None;
        m_StartTime = Time.Elapsed;
        m_TimeoutTime = timeout;
        m_OnFinish = onFinish;
        m_OnError = onError;
        m_WebRequest = new WebRequest(GetHttpMethod(method), url, method == Method.Depth ? null : headers, GetContent(method, body), method switch
        {
            Method.Texture or Method.Depth => new DownloadHandlerTexture(),
            Method.AssetBundle => new DownloadHandlerAssetBundle(hash, crc),
            Method.File => new DownloadHandlerFile(path!),
            _ => new DownloadHandlerBuffer(read),
        });
        m_WebRequest.Send();
        Enabled = true;
    }

    /// <summary>Ends the request; its error callback runs.</summary>
    public void Abort()
    {
        if (connecting)
        {
            try
            {
                Finish(Error.Abort);
            }
            finally
            {
                m_OnFinish = null;
                m_OnError = null;
            }
        }
    }

    /// <summary>Drops the request; no callback runs.</summary>
    public void Dispose()
    {
        m_WebRequest?.Dispose();
        m_WebRequest = null;
        Enabled = false;
    }

    protected override void OnCreate() => Enabled = connecting;

    protected override void OnUpdate()
    {
        if (m_WebRequest is { isDone: true } answered)
        {
            // A picture or a file with the body of an error would be none.
            bool isLost = answered.isNetworkError || (answered.error is not null && method is Method.Texture or Method.Depth or Method.File);
            Finish(isLost ? Error.Network : Error.None);
        }
        else if (connecting && waitedTime >= m_TimeoutTime)
        {
            Finish(Error.Timeout);
        }
    }

    protected override void OnDestroy() => Dispose();

    private static HttpMethod GetHttpMethod(Method method) => method switch
    {
        Method.Post or Method.Depth => HttpMethod.Post,
        Method.Put => HttpMethod.Put,
        Method.Delete => HttpMethod.Delete,
        _ => HttpMethod.Get,
    };

    private static Func<HttpContent>? GetContent(Method method, byte[]? body)
    {
        if (body is null)
        {
            return null;
        }

        return method == Method.Depth
            ? () => new MultipartFormDataContent { { new ByteArrayContent(body), FormField, FormFileName } }
            : () => new ByteArrayContent(body);
    }

    private void Finish(Error errorStatus)
    {
        WebRequest? finished = m_WebRequest;
        try
        {
            if (errorStatus == Error.None)
            {
                m_OnFinish.Call(this);
            }
            else
            {
                error = errorStatus;
                m_OnError.Call(this);
            }
        }
        catch (Exception exception)
        {
            Log.Failure(this, nameof(Finish), exception);
            error = Error.Fatal;
            m_OnError.Call(this);
        }
        finally
        {
            // A callback may have started the next one here.
            if (m_WebRequest == finished)
            {
                Dispose();
            }
        }
    }
}
