/*
 * Turns a page's HTML into a flat list of blocks and at most one form, by walking the parsed tree.
 * Style and kind of block go down the walk as arguments, while the text met on the way gathers in
 * m_Runs until EndBlock makes a block of it. A block element therefore closes what was open before
 * it, reads its children and closes again. Read makes a new reader for each page, so nothing
 * carries over.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using AngleSharp.Dom;
using AngleSharp.Html.Dom;
using AngleSharp.Html.Parser;

namespace Engine;

/// <summary>Reads HTML as one reads a page aloud: titles, paragraphs, lists, links and one form. What it looks like in a browser doesn't count.</summary>
internal sealed class PageReader
{
    /// <summary>
    /// Skipped with all they contain; FORM is here because ReadForm reads it separately. Names are
    /// upper case, as TagName gives them for HTML elements.
    /// </summary>
    private static readonly HashSet<string> s_Hidden = ["HEAD", "SCRIPT", "STYLE", "NOSCRIPT", "TEMPLATE", "SVG", "IFRAME", "FORM"];

    /// <summary>
    /// These end a paragraph but keep the kind around them: a P inside an LI stays an Item. TD
    /// isn't among them, so the cells of a row share a paragraph.
    /// </summary>
    private static readonly HashSet<string> s_Blocks =
    [
        "P", "DIV", "SECTION", "ARTICLE", "MAIN", "HEADER", "FOOTER", "NAV", "ASIDE", "BLOCKQUOTE", "PRE", "UL", "OL", "DL", "DT", "DD",
        "TABLE", "TR", "FIGURE", "ADDRESS",
    ];

    private readonly Uri m_Address;
    private readonly List<PageBlock> m_Blocks = [];
    /// <summary>
    /// The paragraph still open. No run in it is empty, which AddText relies on when it looks at
    /// the last character.
    /// </summary>
    private List<PageRun> m_Runs = [];

    private PageReader(Uri address)
    {
        m_Address = address;
    }

    public static WebPage Read(Uri address, string html)
    {
        IHtmlDocument document = new HtmlParser().ParseDocument(html);
        PageReader reader = new(address);
        if (document.Body is { } body)
        {
            reader.ReadInside(body, new PageRun(""), new PageBlock(PageBlockKind.Text, []));
            // Text that follows the last block element is still open here and would be lost.
            reader.EndBlock(new PageBlock(PageBlockKind.Text, []));
        }

        return new WebPage(address, reader.m_Blocks, document.QuerySelector("form") is IHtmlFormElement form ? reader.ReadForm(form) : null);
    }

    /// <param name="parent">Whose texts are read.</param>
    /// <param name="style">How its texts look.</param>
    /// <param name="block">What kind of paragraph they belong to.</param>
    private void ReadInside(IElement parent, PageRun style, PageBlock block)
    {
        // Starts again for each parent, so a nested list counts from 1.
        int items = 0;
        foreach (INode node in parent.ChildNodes)
        {
            if (node is IText text)
            {
                AddText(text.Data, style);
            }
            else if (node is IElement element && !s_Hidden.Contains(element.TagName))
            {
                items += element.TagName == "LI" ? 1 : 0;
                ReadElement(element, items, style, block);
            }
        }
    }

    private void ReadElement(IElement element, int item, PageRun style, PageBlock block)
    {
        switch (element.TagName)
        {
            case "BR":
                m_Runs.Add(style with { Text = "\n" });
                break;
            case "HR":
                EndBlock(block);
                m_Blocks.Add(new PageBlock(PageBlockKind.Line, []));
                break;
            case "A":
                // The copy ends with the element: text after it has the outer style again. Without
                // a usable href the link is null and the text reads as plain.
                ReadInside(element, style with { Link = Resolve(element.GetAttribute("href")) }, block);
                break;
            case "B" or "STRONG" or "EM":
                ReadInside(element, style with { IsStrong = true }, block);
                break;
            case "H1":
                ReadBlock(element, style, block, new PageBlock(PageBlockKind.Title, []));
                break;
            case "H2" or "H3" or "H4" or "H5" or "H6":
                ReadBlock(element, style, block, new PageBlock(PageBlockKind.Heading, []));
                break;
            case "LI":
                // The second LI of an OL that lies in another list's item gets "2." and depth 2.
                ReadBlock(element, style, block, new PageBlock(PageBlockKind.Item, [], element.ParentElement?.TagName == "OL" ? $"{item}." : "•", block.Depth + 1));
                break;
            case var name when s_Blocks.Contains(name):
                ReadBlock(element, style, block, block);
                break;
            default:
                ReadInside(element, style, block);
                break;
        }
    }

    private void ReadBlock(IElement element, PageRun style, PageBlock outer, PageBlock inner)
    {
        // Text before the element belongs to the outer block, so it must be closed before the
        // children add theirs.
        EndBlock(outer);
        ReadInside(element, style, inner);
        EndBlock(inner);
    }

    /// <summary>Any white space is one blank, and none at the beginning of a line.</summary>
    private void AddText(string text, PageRun style)
    {
        string last = m_Runs.Count > 0 ? m_Runs[^1].Text : "\n";
        string words = string.Join(' ', text.Split((char[])[' ', '\n', '\r', '\t', '\f'], StringSplitOptions.RemoveEmptyEntries));
        // After "this", the text " now" keeps its blank; after "this " it becomes "now". Blanks
        // alone give one blank or nothing.
        bool isApart = text.Length > 0 && text[0] is ' ' or '\n' or '\r' or '\t' && last[^1] is not (' ' or '\n');
        bool goesOn = words.Length > 0 && text[^1] is ' ' or '\n' or '\r' or '\t';
        string shown = (isApart ? " " : "") + words + (goesOn ? " " : "");
        if (shown.Length > 0)
        {
            m_Runs.Add(style with { Text = shown });
        }
    }

    private void EndBlock(PageBlock block)
    {
        if (m_Runs.Exists(run => !string.IsNullOrWhiteSpace(run.Text)))
        {
            m_Runs[^1] = m_Runs[^1] with { Text = m_Runs[^1].Text.TrimEnd() };
            m_Blocks.Add(block with { Runs = m_Runs });
        }

        // A new list, not a cleared one: the block just added holds the old one.
        m_Runs = [];
    }

    private Uri? Resolve(string? reference) => reference is not null && Uri.TryCreate(m_Address, reference, out Uri? address) ? address : null;

    /// <summary>
    /// Without an action the form goes to the page's own address. Inputs without a name are left
    /// out, which ReadField depends on.
    /// </summary>
    private PageForm ReadForm(IHtmlFormElement form) => new(
        Resolve(form.GetAttribute("action")) ?? m_Address,
        [.. form.QuerySelectorAll<IHtmlInputElement>("input").Where(input => !string.IsNullOrEmpty(input.Name)).Select(ReadField)],
        form.QuerySelector("button")?.TextContent.Trim() ?? form.QuerySelector("input[type=submit]")?.GetAttribute("value") ?? "");

    /// <summary>
    /// Hidden and submit inputs get no label, so they are sent unseen; others take the label around
    /// them, then the placeholder, then the name.
    /// </summary>
    private static PageField ReadField(IHtmlInputElement input) => new(
        input.Name!,
        input.Value,
        input.Type is "hidden" or "submit" ? null : (input.Closest("label")?.TextContent ?? input.GetAttribute("placeholder") ?? input.Name!).Trim(),
        input.Type == "password");
}
