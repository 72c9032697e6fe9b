using System;
using System.IO;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Server.Http;

internal static class HttpExtensions
{
    /// <summary>Bytes; room for the ids of ten thousand presents.</summary>
    private const int LongestText = 256 * 1024;

    public static bool IsJapanese(this HttpContext http) =>
        http.Request.Headers.AcceptLanguage.ToString().StartsWith("ja", StringComparison.OrdinalIgnoreCase);

    /// <summary>The text that was sent. A long one is refused: all other players wait while one is worked through.</summary>
    public static async Task<string> ReadText(this HttpContext http)
    {
        http.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = LongestText;
        using StreamReader reader = new(http.Request.Body);
        return await reader.ReadToEndAsync(http.RequestAborted);
    }

    /// <summary>The form that was sent; nothing when there is none, or a broken one.</summary>
    public static async Task<IFormCollection?> ReadForm(this HttpContext http)
    {
        try
        {
            return http.Request.HasFormContentType ? await http.Request.ReadFormAsync(http.RequestAborted) : null;
        }
        catch (Exception fault) when (fault is InvalidDataException || (fault is IOException and not BadHttpRequestException))
        {
            return null;
        }
    }

    public static async Task Send(this HttpContext http, string type, byte[] content, int status = StatusCodes.Status200OK)
    {
        http.Response.StatusCode = status;
        http.Response.ContentType = type;
        http.Response.ContentLength = content.Length;
        await http.Response.Body.WriteAsync(content);
    }

    public static Task SendNothing(this HttpContext http)
    {
        http.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }
}
