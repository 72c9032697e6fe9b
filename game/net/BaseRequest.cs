using System;
using System.Collections.Generic;
using Engine;
using Google.Protobuf;

namespace App.Network.Service;

/// <summary>Base of every request to a server: its address, its paging, and what becomes of the answer.</summary>
/// <remarks>
/// An operation calls <see cref="Clear"/>, sets resource, query and body, then sends. A request serves one operation at a time.
/// </remarks>
public abstract partial class BaseRequest
{
    protected const string METHOD_GET = "Get";
    protected const string METHOD_POST = "Post";
    protected const string METHOD_PUT = "Put";
    protected const string METHOD_DELETE = "Delete";

    private string m_QueryParameter = "";
    private int m_Limit;

    /// <summary>Makes the headers from a cookie when the request starts; without it there are none.</summary>
    public Func<string?, Dictionary<string, string>>? headers { get; set; } = RequestHeader.CreateApiHeader;

    /// <summary>Where the last answer came from.</summary>
    public string connectedUrl { get; set; } = "";

    /// <summary>How many items the pages fetched so far were to hold: where the next page begins.</summary>
    public int count { get; private set; }

    /// <summary>Whoever asked has dealt with the answer, also with a failure.</summary>
    public bool done { get; private set; }

    public string url => "";

    public string baseUri { get; set; } = "";

    public string identifier { get; set; } = "";

    public string version { get; set; } = "";

    /// <summary>Begins with a slash.</summary>
    public string path { get; set; } = "";

    /// <summary>Follows the path after a slash.</summary>
    public string resource { get; set; } = "";

    public string query { get; set; } = "";

    public string requestBody { get; set; } = "";

    /// <summary>Tells the server which sendings are one and the same request.</summary>
    protected string requestId { get; private set; } = "";

    /// <summary>Begins a new operation.</summary>
    public void Clear()
    {
        resource = "";
        query = "";
        requestBody = "";
        requestId = Guid.NewGuid().ToString("N");
    }

    /// <summary>Claims the answer: a failure opens no dialog then.</summary>
    public void Done() => done = true;

    /// <summary>Makes a value from outside one part of a path or query.</summary>
    protected static string Escape(string value) => Uri.EscapeDataString(value);

    protected void SetPaging(int limit, int offset)
    {
        m_Limit = limit;
        m_QueryParameter = query;
        count += m_Limit;
        _ = m_QueryParameter;
    }

    /// <summary>Gets a picture; whoever asked destroys it.</summary>
    public void GetTexture(Action<Texture>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel)
    {
    }

    /// <summary>Sends a picture and gets one back.</summary>
    public void PostDepth(byte[] request, Action<Texture>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel)
    {
    }

    /// <summary>Gets one protobuf message.</summary>
    public void GetPbf<T>(Action<T>? onSuccess, Action<ErrorInfo>? onFailure, bool parallel)
        where T : class, IMessage<T>, new()
    {
    }
}
