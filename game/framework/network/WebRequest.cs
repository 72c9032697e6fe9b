using System;
using System.Buffers;
using System.Collections.Generic;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Engine;

namespace Fwk.Network;

/// <summary>One exchange with a server. It runs beside the frames: whoever holds it looks each frame whether it is done.</summary>
public sealed class WebRequest : IDisposable
{
    private const int MaxRedirects = 10;
    private const string ContentType = "Content-Type";

    private readonly CancellationTokenSource m_Cancelling = new();
    private readonly HttpMethod m_Method;
    private readonly IReadOnlyDictionary<string, string>? m_Headers;
    private readonly Func<HttpContent>? m_CreateContent;
    private readonly Dictionary<string, string> m_ResponseHeaders = new(StringComparer.OrdinalIgnoreCase);
    private volatile bool m_IsDone;

    /// <param name="method">GET, POST, PUT or DELETE.</param>
    /// <param name="url">Where it goes.</param>
    /// <param name="headers">Sent as they are.</param>
    /// <param name="createContent">Makes the body; nothing when there is none.</param>
    /// <param name="downloadHandler">Takes the answer's body.</param>
    internal WebRequest(
        HttpMethod method, string url, IReadOnlyDictionary<string, string>? headers, Func<HttpContent>? createContent, DownloadHandler downloadHandler)
    {
        m_Method = method;
        this.url = url;
        m_Headers = headers;
        m_CreateContent = createContent;
        this.downloadHandler = downloadHandler;
    }

    /// <summary>Where it goes, and in the end where the answer came from.</summary>
    public string url { get; private set; }

    public bool isDone => m_IsDone;

    /// <summary>No whole answer has come, or nobody can use it.</summary>
    public bool isNetworkError { get; private set; }

    /// <summary>Why there is no whole answer, or the status that tells of an error; else nothing.</summary>
    public string? error { get; private set; }

    /// <summary>The status of the answer; 0 while there is none.</summary>
    public int responseCode { get; private set; }

    public DownloadHandler downloadHandler { get; }

    /// <summary>Nothing when the answer lacks the header.</summary>
    public string? GetResponseHeader(string name) => m_ResponseHeaders.GetValueOrDefault(name);

    /// <summary>Ends it, wherever it is.</summary>
    public void Dispose()
    {
        if (!m_IsDone)
        {
            m_Cancelling.CancelAsync();
        }
    }

    internal void Send() => Task.Run(Run);

    private async Task Run()
    {
        try
        {
            try
            {
                await Exchange();
            }
            finally
            {
                downloadHandler.Release();
            }
        }
        catch (Exception exception)
        {
            isNetworkError = true;
            error = exception.Message;
        }

        m_IsDone = true;
    }

    private async Task Exchange()
    {
        if (downloadHandler.Begin())
        {
            using HttpResponseMessage response = await GetResponse();
            await Receive(response);
        }
        else
        {
            responseCode = (int)HttpStatusCode.OK;
        }
    }

    private async Task<HttpResponseMessage> GetResponse()
    {
        Uri address = new(url);
        IReadOnlyDictionary<string, string>? headers = m_Headers;
        for (int redirects = 0; ; redirects++)
        {
            HttpResponseMessage response = await Client.Shared.SendAsync(
                CreateMessage(address, headers), HttpCompletionOption.ResponseHeadersRead, m_Cancelling.Token);
            if (m_Method != HttpMethod.Get || (int)response.StatusCode is < 300 or >= 400 || response.Headers.Location is not { } location)
            {
                return response;
            }

            response.Dispose();
            if (redirects == MaxRedirects)
            {
                throw new HttpRequestException("Too many redirects.");
            }

            // The headers may name the player: they are for the server they were made for.
            Uri next = new(address, location);
            headers = next.GetLeftPart(UriPartial.Authority) == address.GetLeftPart(UriPartial.Authority) ? headers : null;
            address = next;
            url = next.AbsoluteUri;
        }
    }

    private HttpRequestMessage CreateMessage(Uri address, IReadOnlyDictionary<string, string>? headers)
    {
        HttpRequestMessage message = new(m_Method, address) { Content = m_CreateContent?.Invoke() };
        foreach ((string name, string value) in headers ?? new Dictionary<string, string>())
        {
            if (name == ContentType)
            {
                message.Content ??= new ByteArrayContent([]);
                message.Content.Headers.TryAddWithoutValidation(name, value);
            }
            else
            {
                message.Headers.TryAddWithoutValidation(name, value);
            }
        }

        return message;
    }

    private async Task Receive(HttpResponseMessage response)
    {
        foreach ((string name, IEnumerable<string> values) in response.Headers)
        {
            m_ResponseHeaders[name] = string.Join(", ", values);
        }

        responseCode = (int)response.StatusCode;
        if (!response.IsSuccessStatusCode)
        {
            error = $"HTTP {responseCode} {response.ReasonPhrase}";
            if (!downloadHandler.takesErrors)
            {
                return;
            }
        }

        downloadHandler.ReceiveContentLength(response.Content.Headers.ContentLength ?? 0);
        byte[] buffer = ArrayPool<byte>.Shared.Rent(downloadHandler.bufferSize);
        try
        {
            using Stream stream = await response.Content.ReadAsStreamAsync(m_Cancelling.Token);
            int length;
            while ((length = await stream.ReadAsync(buffer, m_Cancelling.Token)) > 0)
            {
                downloadHandler.ReceiveData(buffer, length);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }

        if (response.IsSuccessStatusCode)
        {
            m_Cancelling.Token.ThrowIfCancellationRequested();
            downloadHandler.CompleteContent();
        }
    }

    /// <summary>Made by the first request, beside the frames.</summary>
    private static class Client
    {
        public static readonly HttpClient Shared = new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false, Proxy = new OutsideProxy() })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };
    }
}
