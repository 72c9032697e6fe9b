using System;
using Microsoft.AspNetCore.Http;

namespace Server.Http;

internal static class HttpExtensions
{
    public static bool IsJapanese(this HttpContext http) => http.Request.Headers.AcceptLanguage.ToString().StartsWith("ja", StringComparison.OrdinalIgnoreCase);
}
