using System;
using System.Collections.Generic;
using Engine;

namespace Fwk.Network;

/// <summary>A slot for one request at a time: watches it each frame and tells how it ended.</summary>
public sealed class Connector : Component
{
    private WebRequest? m_WebRequest;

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
        /// <summary>There is a whole answer, whatever its status.</summary>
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

    /// <summary>Starts an exchange; one that still runs is dropped without a word.</summary>
    /// <param name="method">What is asked for.</param>
    /// <param name="url">Where.</param>
    /// <param name="headers">Sent as they are.</param>
    /// <param name="timeout">Seconds of frame time.</param>
    /// <param name="onFinish">An answer has come, whatever its status.</param>
    /// <param name="onError">No answer has come, or the callback has thrown.</param>
    /// <param name="body">Of POST, PUT and Depth.</param>
    /// <param name="path">Where a File goes.</param>
    /// <param name="hash">Of an AssetBundle; 0 always downloads it.</param>
    public void Connect(
        Method method, string url, IReadOnlyDictionary<string, string>? headers, float timeout, Action<Connector>? onFinish, Action<Connector>? onError,
        byte[]? body = null, string? path = null, UInt128 hash = default)
    {
    }

    public void Abort()
    {
    }

    public void Dispose()
    {
        m_WebRequest?.Dispose();
        m_WebRequest = null;
    }
}
