using System;
using System.Collections.Generic;
using System.Globalization;

namespace App.Network.Service;

/// <summary>Base of every request to a server: its address, its paging, and what becomes of the answer.</summary>
/// <remarks>
/// An operation calls <see cref="Clear"/>, sets resource, query and body, then sends. A request serves one operation at a time.
/// </remarks>
public abstract partial class BaseRequest
{
    private string m_QueryParameter = "";
    private int m_Limit;

    /// <summary>Makes the headers from a cookie when the request starts; without it there are none.</summary>
    public Func<string?, Dictionary<string, string>>? headers { get; set; } = RequestHeader.CreateApiHeader;

    /// <summary>Where the last successful answer came from, which may be elsewhere than <see cref="url"/>.</summary>
    public string connectedUrl { get; private set; } = "";

    /// <summary>How many items the pages fetched so far were to hold: where the next page begins.</summary>
    public int count { get; private set; }

    /// <summary>Whoever asked has dealt with the answer, also with a failure.</summary>
    public bool done { get; private set; }

    public string url
    {
        get
        {
            string url = baseUri;
            AddPart("/", identifier);
            AddPart("/", version);
            AddPart("", path);
            AddPart("/", resource);
            AddPart("/?", m_QueryParameter);
            return url;

            void AddPart(string before, string part) => url += part.Length > 0 ? before + part : "";
        }
    }

    public string baseUri { get; set; } = "";

    public string identifier { get; set; } = "";

    public string version { get; set; } = "";

    /// <summary>Begins with a slash.</summary>
    public string path { get; set; } = "";

    /// <summary>Follows the path after a slash. Sent as it is: values from outside go through <see cref="Escape"/>.</summary>
    public string resource { get; set; } = "";

    /// <inheritdoc cref="resource"/>
    public string query { get; set; } = "";

    public string requestBody { get; set; } = "";

    /// <summary>By it the server knows a change that it was sent twice.</summary>
    protected string requestId { get; private set; } = CreateId();

    /// <summary>Begins a new operation.</summary>
    public void Clear()
    {
        resource = "";
        query = "";
        requestBody = "";
        requestId = CreateId();
    }

    /// <summary>Claims the answer: a failure opens no dialog then.</summary>
    public void Done() => done = true;

    /// <summary>Makes a value from outside one part of a path or query.</summary>
    protected static string Escape(string value) => Uri.EscapeDataString(value);

    /// <summary>Begins to send.</summary>
    protected void Initialize()
    {
        m_QueryParameter = query;
        done = false;
        m_Limit = 0;
        count = 0;
    }

    /// <param name="limit">Length of the page; 0 for no paging.</param>
    /// <param name="offset">Where the page begins.</param>
    protected void SetPaging(int limit, int offset)
    {
        m_QueryParameter = query;
        if (limit > 0)
        {
            m_Limit = limit;
            m_QueryParameter += string.Create(CultureInfo.InvariantCulture, $"{(query.Length > 0 ? "&" : "")}_limit={limit}&_offset={offset}");
        }
    }

    private static string CreateId() => Guid.NewGuid().ToString("N");
}
