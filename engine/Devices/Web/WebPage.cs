using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>What of a web page is there to read and to fill in.</summary>
public sealed record WebPage(Uri Address, IReadOnlyList<PageBlock> Blocks, PageForm? Form);

/// <summary>A paragraph, or what stands for one.</summary>
/// <param name="Kind">How it looks.</param>
/// <param name="Runs">Its text, in pieces that look alike.</param>
/// <param name="Mark">Stands before an item of a list: a number or a dot.</param>
/// <param name="Depth">How many lists lie around an item.</param>
public sealed record PageBlock(PageBlockKind Kind, IReadOnlyList<PageRun> Runs, string Mark = "", int Depth = 0);

public enum PageBlockKind
{
    Text,
    Title,
    Heading,
    Item,
    Line,
}

/// <summary>A piece of text; with an address it is a link.</summary>
public sealed record PageRun(string Text, bool IsStrong = false, Uri? Link = null);

/// <summary>Fields and the button that sends them.</summary>
public sealed record PageForm(Uri Action, IReadOnlyList<PageField> Fields, string Button);

/// <summary>Something to fill in; without a label it is sent as it is.</summary>
public sealed record PageField(string Name, string Value, string? Label = null, bool IsSecret = false);
