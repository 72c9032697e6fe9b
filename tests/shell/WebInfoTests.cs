/*
 * Checks how WebInfo reads the message in which a page reports its address, user agent and
 * cookies.
 */
using System.Linq;
using App.General;
using Xunit;

namespace Tests;

public sealed class WebInfoTests
{
    /// <summary>
    /// Cookies are split at semicolons, commas and ampersands, and spaces stay in the keys. Of
    /// t=a=b just t=a is kept. A value ends at the first closing bracket.
    /// </summary>
    [Theory]
    [InlineData("WebInfo[url:U][ua:A][cookie:a=1; b=2]", "True U A a=1| b=2")]
    [InlineData("WebInfo[url:V][cookie:x=1; path=/; expires=Thu]", "False V  x=1| path=/| expires=Thu")]
    [InlineData("WebInfo[url:V][cookie:x=1;path=/;t=a=b&u=2,v=3]", "False V  x=1|t=a|u=2|v=3")]
    [InlineData("WebInfo[url:U]x][other:U]", "True U  ")]
    [InlineData("close", null)]
    public void APageTellsOfItself(string message, string? expected)
    {
        // Set before parsing, since isLoaded tells whether the reported address is this one.
        WebInfo info = new() { load = "U" };
        bool isReport = info.Parse(message);
        string cookies = string.Join('|', info.cookie.Select(cookie => cookie.Key + "=" + cookie.Value));
        Assert.Equal(expected, isReport ? $"{info.isLoaded} {info.url} {info.userAgent} {cookies}" : null);
    }
}
