using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;

namespace Tests;

/// <summary>A real HTTP server on loopback: answers as the test says, and remembers what it was asked.</summary>
internal sealed class FakeServer : IDisposable
{
    private readonly HttpListener m_Listener;
    private readonly ConcurrentQueue<Asked> m_Asked = [];

    /// <param name="port">0 takes a free one.</param>
    public FakeServer(int port = 0)
    {
        (m_Listener, Address) = Listen(port);
        Task.Run(Serve);
    }

    /// <summary>Such as http://127.0.0.1:5000.</summary>
    public string Address { get; }

    /// <summary>Runs for each request on a thread of its own; nothing leaves the request without an answer.</summary>
    public Func<Asked, Answer?> Respond { get; set; } = _ => Answer.Data("{}");

    /// <summary>All that was asked, in order of arrival.</summary>
    public Asked[] Requests => [.. m_Asked];

    public void Dispose() => m_Listener.Close();

    private static (HttpListener Listener, string Address) Listen(int port)
    {
        while (true)
        {
            using TcpListener free = new(IPAddress.Loopback, port);
            free.Start();
            string address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
            free.Stop();
            HttpListener listener = new() { Prefixes = { address + "/" }, IgnoreWriteExceptions = true };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException)
            {
                // Somebody else was faster.
            }
        }
    }

    private async Task Serve()
    {
        while (m_Listener.IsListening)
        {
            try
            {
                HttpListenerContext context = await m_Listener.GetContextAsync();
                _ = Task.Factory.StartNew(() => Handle(context), TaskCreationOptions.LongRunning);
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private void Handle(HttpListenerContext context)
    {
        HttpListenerRequest request = context.Request;
        Asked asked = new(
            request.HttpMethod,
            request.RawUrl!,
            request.Headers.AllKeys.ToDictionary(name => name!, name => request.Headers[name]!, StringComparer.OrdinalIgnoreCase),
            new StreamReader(request.InputStream, Encoding.UTF8).ReadToEnd());
        m_Asked.Enqueue(asked);
        if (Respond(asked) is not { } answer)
        {
            return;
        }

        if (answer == Answer.Broken)
        {
            context.Response.ContentLength64 = 2;
            context.Response.OutputStream.WriteByte(0);
            context.Response.Abort();
            return;
        }

        context.Response.StatusCode = answer.Status;
        foreach ((string name, string value) in answer.Headers)
        {
            context.Response.Headers[name] = value;
        }

        context.Response.Close(answer.Body, willBlock: true);
    }
}

/// <summary>What a server was asked.</summary>
/// <param name="Method">GET, POST, PUT or DELETE.</param>
/// <param name="Url">Path and query as they came.</param>
internal sealed record Asked(string Method, string Url, Dictionary<string, string> Headers, string Body);

/// <summary>What a server answers.</summary>
internal sealed record Answer(int Status, byte[] Body)
{
    public Answer(int status, string body)
        : this(status, Encoding.UTF8.GetBytes(body))
    {
    }

    /// <summary>The connection breaks instead.</summary>
    public static Answer Broken { get; } = new(0, "");

    public Dictionary<string, string> Headers { get; init; } = [];

    /// <summary>The envelope of the game's own servers around some JSON.</summary>
    public static Answer Data(string json) => new(200, $$"""{"meta":{"status":200},"data":{{json}}}""");

    /// <summary>An error as the game's own servers tell it.</summary>
    public static Answer Error(int status, int code, string message = "") =>
        new(status, $$$"""{"meta":{"status":{{{status}}},"errorCode":{{{code}}},"errorMessage":"for us"},"data":{"message":"{{{message}}}"}}""");
}
