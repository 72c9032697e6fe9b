using System;
using System.Collections.Generic;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Fetches web pages, and keeps their cookies for as long as it lives.</summary>
public sealed class PageLoader : IDisposable
{
    private const int LargestPage = 1 << 20;

    private readonly CookieContainer m_Cookies = new();
    private readonly HttpClient m_Client;

    /// <param name="language">In which pages are wanted, such as ja.</param>
    /// <param name="userAgent">What the loader calls itself.</param>
    public PageLoader(string language, string userAgent)
    {
        m_Client = new HttpClient(new SocketsHttpHandler { CookieContainer = m_Cookies, MaxAutomaticRedirections = 8, Proxy = new OutsideProxy() })
        {
            MaxResponseContentBufferSize = LargestPage,
            Timeout = TimeSpan.FromSeconds(20),
        };
        m_Client.DefaultRequestHeaders.Add("Accept", "text/html");
        m_Client.DefaultRequestHeaders.Add("Accept-Language", language);
        m_Client.DefaultRequestHeaders.TryAddWithoutValidation("User-Agent", userAgent);
    }

    /// <summary>Gets a page, or sends a form and gets what follows.</summary>
    public Operation<WebPage> Load(Uri address, IReadOnlyDictionary<string, string>? form = null)
    {
        Operation<WebPage> operation = new();
        EngineHost host = EngineHost.Current;
        Task.Run(async () =>
        {
            (WebPage? page, string? error) = await Fetch(address, form).ConfigureAwait(false);
            host.Post(() => operation.Complete(page, error));
        });
        return operation;
    }

    /// <summary>The cookies that a page's own scripts would see, as they would see them.</summary>
    public string GetCookies(Uri address) =>
        string.Join("; ", m_Cookies.GetCookies(address).Where(cookie => !cookie.HttpOnly).Select(cookie => $"{cookie.Name}={cookie.Value}"));

    public void Dispose() => m_Client.Dispose();

    private async Task<(WebPage? Page, string? Error)> Fetch(Uri address, IReadOnlyDictionary<string, string>? form)
    {
        try
        {
            using HttpRequestMessage request = new(form is null ? HttpMethod.Get : HttpMethod.Post, address);
            request.Content = form is null ? null : new FormUrlEncodedContent(form);
            using HttpResponseMessage answer = await m_Client.SendAsync(request).ConfigureAwait(false);
            if (answer.Content.Headers.ContentType?.MediaType != "text/html")
            {
                return (null, $"The server answers {(int)answer.StatusCode} without a page.");
            }

            // A page that tells of a failure is a page.
            string html = await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
            return (PageReader.Read(answer.RequestMessage?.RequestUri ?? address, html), null);
        }
        catch (Exception failure)
        {
            // Whatever it is: somebody waits for the answer.
            return (null, failure.Message);
        }
    }
}
