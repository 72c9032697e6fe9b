using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Fwk.Core;

namespace Fwk.Network;

/// <summary>The queues through which the game talks with its servers: one request after the other, and beside them a few at once.</summary>
public sealed partial class ConnectionManager : SingletonBehaviour<ConnectionManager>
{
    private const float m_TimeoutTime = 30;

    private readonly Event<bool> m_OnConnection = new();
    private readonly Queue<Request> m_RequestQueue = [];
    private readonly Queue<Request> m_RequestQueueParallel = [];
    private readonly List<Connector> m_ConnectorParallel = [];
    private Connector m_Connector = null!;

    [Authored] private int m_ConnectNum = 4;

    /// <summary>While it is false, requests wait.</summary>
    public bool active { get; set; } = true;

    /// <summary>As many parallel requests are waiting as can run at once. Who may soon want something else does well to ask later.</summary>
    public bool isParallelBusy => m_RequestQueueParallel.Count >= m_ConnectNum;

    /// <summary>The listener hears true when requests begin to wait for their turn, and false when none does any more. Values may repeat.</summary>
    public static void AddListenerOfConnection(Action<bool> call) => instance?.m_OnConnection.AddListener(call);

    public static void RemoveListenerOfConnection(Action<bool> call) => instance?.m_OnConnection.RemoveListener(call);

    /// <param name="url">Where the request goes.</param>
    /// <param name="headers">Makes the headers from the cookie when the request starts; without it there are none at all.</param>
    /// <param name="sendHeaders">Joins the others.</param>
    /// <param name="onFinish">An answer has come, whatever its status. The connector forgets it after the call.</param>
    /// <param name="onError">No answer has come. There is no connector when the request was still waiting.</param>
    /// <param name="cookie">Given to <paramref name="headers"/>.</param>
    /// <param name="parallel">The request may run beside others.</param>
    /// <param name="read">Makes something of the body of a successful answer, beside the frames.</param>
    public void Get(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false, Func<byte[], object?>? read = null) =>
        Add(new Request(Connector.Method.Get, url, headers, sendHeaders, onFinish, onError, cookie) { read = read }, parallel);

    /// <inheritdoc cref="Get"/>
    public void Post(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, string? body,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false, Func<byte[], object?>? read = null) =>
        Add(new Request(Connector.Method.Post, url, headers, sendHeaders, onFinish, onError, cookie) { bodyString = body, read = read }, parallel);

    /// <inheritdoc cref="Get"/>
    public void Put(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, string? body,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false, Func<byte[], object?>? read = null) =>
        Add(new Request(Connector.Method.Put, url, headers, sendHeaders, onFinish, onError, cookie) { bodyString = body, read = read }, parallel);

    /// <inheritdoc cref="Get"/>
    public void Delete(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false, Func<byte[], object?>? read = null) =>
        Add(new Request(Connector.Method.Delete, url, headers, sendHeaders, onFinish, onError, cookie) { read = read }, parallel);

    /// <inheritdoc cref="Get"/>
    public void Texture(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false) =>
        Add(new Request(Connector.Method.Texture, url, headers, sendHeaders, onFinish, onError, cookie), parallel);

    /// <summary>Posts a picture as a form, without any headers, and gets one back.</summary>
    /// <inheritdoc cref="Get"/>
    public void Depth(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, byte[] body,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false) =>
        Add(new Request(Connector.Method.Depth, url, headers, sendHeaders, onFinish, onError, cookie) { bodyBinary = body }, parallel);

    /// <summary>Brings a bundle into the <see cref="BundleCache"/>, unless it is there already.</summary>
    /// <param name="hash">The bundle's; 0 always downloads it.</param>
    /// <param name="crc">Its checksum; 0 when that isn't known.</param>
    /// <inheritdoc cref="Get"/>
    public void AssetBundle(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, UInt128 hash, uint crc,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie = null, bool parallel = false) =>
        Add(new Request(Connector.Method.AssetBundle, url, headers, sendHeaders, onFinish, onError, cookie) { hash = hash, crc = crc }, parallel);

    /// <summary>Downloads into a file, which is there only when all of it has come.</summary>
    /// <param name="path">The file's.</param>
    /// <param name="timeout">Seconds.</param>
    /// <inheritdoc cref="Get"/>
    public void File(
        string url, Func<string?, Dictionary<string, string>>? headers, Dictionary<string, string>? sendHeaders, string path,
        Action<Connector>? onFinish, Action<Connector?>? onError, string? cookie, float timeout, bool parallel = false) =>
        Add(new Request(Connector.Method.File, url, headers, sendHeaders, onFinish, onError, cookie) { path = path, timeout = timeout }, parallel);

    /// <summary>Ends all requests; each one's error callback runs. What the callbacks ask for anew is dropped.</summary>
    public void Abort()
    {
        Request[] waiting = [.. m_RequestQueueParallel, .. m_RequestQueue];
        try
        {
            foreach (Connector connector in m_ConnectorParallel.Prepend(m_Connector))
            {
                Guard.Call(connector.Abort);
            }

            m_RequestQueueParallel.Clear();
            m_RequestQueue.Clear();
            foreach (Request request in waiting)
            {
                Guard.Call(CheckError, (Connector?)null, request);
            }
        }
        finally
        {
            m_RequestQueueParallel.Clear();
            m_RequestQueue.Clear();
        }
    }

    protected override void OnCreateSingleton()
    {
        m_Connector = CreateConnector("Connector");
        for (int i = 0; i < m_ConnectNum; i++)
        {
            m_ConnectorParallel.Add(CreateConnector($"ParallelConnector {i}"));
        }
    }

    /// <summary>After the connectors: one that has become free takes the next request in the same frame.</summary>
    protected override void OnLateUpdate()
    {
        if (!active)
        {
            return;
        }

        foreach (Connector connector in m_ConnectorParallel)
        {
            TryConnect(connector, m_RequestQueueParallel);
        }

        TryConnect(m_Connector, m_RequestQueue);

        // Whoever asks for something switches it on again.
        Enabled = m_RequestQueue.Count + m_RequestQueueParallel.Count > 0;
    }

    private Connector CreateConnector(string name)
    {
        GameObject child = new(name);
        child.Transform.SetParent(Transform, false);
        return child.AddComponent<Connector>();
    }

    private void Add(Request request, bool parallel)
    {
        (parallel ? m_RequestQueueParallel : m_RequestQueue).Enqueue(request);
        Enabled = true;
        if (m_RequestQueue.Count == 1)
        {
            m_OnConnection.Invoke(true);
        }
    }

    private void TryConnect(Connector connector, Queue<Request> queue)
    {
        if (!connector.connecting && queue.TryDequeue(out Request? request))
        {
            RequestConnect(request, connector);
        }
    }

    private void RequestConnect(Request request, Connector connector) =>
        connector.Connect(
            request.method,
            request.url,
            request.GetHeaders(),
            request.timeout,
            answered => CheckFinish(answered, request),
            failed => CheckError(failed, request),
            request.GetBody(),
            request.path,
            request.hash,
            request.crc,
            request.read);

    private void CheckFinish(Connector connector, Request request)
    {
        request.onFinish.Call(connector);
        CheckEnd();
    }

    private void CheckError(Connector? connector, Request request)
    {
        request.onError.Call(connector);
        CheckEnd();
    }

    private void CheckEnd()
    {
        if (m_RequestQueue.Count == 0)
        {
            m_OnConnection.Invoke(false);
        }
    }
}
