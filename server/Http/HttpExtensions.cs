using System;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Http;

namespace Server.Http;

internal static class HttpExtensions
{
    public static bool IsJapanese(this HttpContext http) =>
        http.Request.Headers.AcceptLanguage.ToString().StartsWith("ja", StringComparison.OrdinalIgnoreCase);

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
