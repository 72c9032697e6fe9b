using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;

namespace Server.Pages;

/// <summary>The web pages that the game opens. Each file has both languages, parted by a line of dashes.</summary>
internal static class PageBook
{
    private static readonly Dictionary<string, string> s_Addresses = new()
    {
        ["help"] = "/static",
        ["contact"] = "/contact/static",
        ["news"] = "/static/news/android",
        ["terms"] = "/static/term",
        ["privacy"] = "/managerial/personal.html",
        ["law"] = "/static/law",
        ["settlement"] = "/static/settlement",
        ["home"] = "",
        ["store"] = "/store",
        ["wall"] = "/wall",
    };

    private static readonly string s_Frame = ReadFile("Page.html");

    /// <summary>Every page with its address below the pages' own.</summary>
    public static IEnumerable<(string Address, string Name)> All =>
        typeof(PageBook).Assembly.GetManifestResourceNames().Where(file => file.EndsWith(".md", StringComparison.Ordinal))
            .Select(file => file[..^3]).Select(name => (Shorten(name), name));

    /// <summary>Where a page links to another.</summary>
    public static string AddressOf(string name) => $"/web{Shorten(name)}/";

    public static string Read(string name, bool japanese)
    {
        string[] languages = ReadFile(name + ".md").Split("\n---\n");
        return Show(Markdown.ToHtml(languages[japanese ? 0 : 1].Trim()), japanese);
    }

    /// <summary>A whole page, named by its first heading.</summary>
    public static string Show(string body, bool japanese) => s_Frame
        .Replace("{language}", japanese ? "ja" : "en")
        .Replace("{title}", body[(body.IndexOf("<h1>", StringComparison.Ordinal) + 4)..body.IndexOf("</h1>", StringComparison.Ordinal)])
        .Replace("{body}", body);

    public static string Escape(string text) => WebUtility.HtmlEncode(text);

    private static string Shorten(string name) => s_Addresses.GetValueOrDefault(name) ?? "/help/" + name["help-".Length..];

    private static string ReadFile(string name)
    {
        using StreamReader reader = new(typeof(PageBook).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
