/*
 * Goes through the text line by line: Read sorts a line by its first characters, ToHtml opens and
 * closes lists around it, and Inline adds links and strong words. Each line stands alone, so
 * neighbouring lines of text become separate paragraphs.
 */
using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Server.Pages;

/// <summary>Turns what the pages are written in into HTML: headings, lists, paragraphs, links and strong words.</summary>
internal static partial class Markdown
{
    public static string ToHtml(string text)
    {
        StringBuilder html = new();
        string list = "";
        foreach (string line in text.Split('\n'))
        {
            (string element, string content, string inside) = Read(line);
            // After "- a", the line "1. b" closes ul and opens ol. An empty line belongs to no
            // list, so it ends one but writes nothing itself.
            if (inside != list)
            {
                html.Append(list.Length > 0 ? $"</{list}>\n" : "").Append(inside.Length > 0 ? $"<{inside}>\n" : "");
                list = inside;
            }

            if (content.Length > 0)
            {
                html.Append($"<{element}>{Inline(content)}</{element}>\n");
            }
        }

        return html.Append(list.Length > 0 ? $"</{list}>\n" : "").ToString();
    }

    /// <summary>
    /// Only one digit is read: "10. x" becomes a paragraph, as does "### x".
    /// </summary>
    private static (string Element, string Content, string List) Read(string line) => line switch
    {
        ['#', '#', ' ', .. var heading] => ("h2", heading, ""),
        ['#', ' ', .. var heading] => ("h1", heading, ""),
        ['-', ' ', .. var item] => ("li", item, "ul"),
        [>= '1' and <= '9', '.', ' ', .. var item] => ("li", item, "ol"),
        _ => ("p", line.Trim(), ""),
    };

    /// <summary>
    /// Encoding comes first; done later it would escape the tags added here.
    /// </summary>
    private static string Inline(string text) =>
        Strong().Replace(Link().Replace(WebUtility.HtmlEncode(text), ToAnchor), "<strong>$1</strong>");

    /// <summary>
    /// "[Law](law.md)" leads to "/web/static/law/".
    /// </summary>
    private static string ToAnchor(Match link) => $"""<a href="{PageBook.AddressOf(link.Groups[2].Value)}">{link.Groups[1].Value}</a>""";

    [GeneratedRegex(@"\[([^\]]+)\]\(([a-z0-9-]+)\.md\)")]
    private static partial Regex Link();

    [GeneratedRegex(@"\*\*([^*]+)\*\*")]
    private static partial Regex Strong();
}
