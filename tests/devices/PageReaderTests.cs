/*
 * Feeds small pieces of HTML to the page reader and compares the blocks and the form it returns.
 * The block tests flatten a page into one line of text through the two Describe helpers, so an
 * expected value shows kind, depth, mark, links and strong text at once. The form is compared
 * field by field instead.
 */
using System;
using System.Linq;
using Engine;
using Xunit;

namespace Tests;

public sealed class PageReaderTests
{
    /// <summary>
    /// White space in the source folds to one blank while br gives a line break, unclosed li and p
    /// elements end by themselves, and blocks without text, such as the blank paragraph, vanish.
    /// </summary>
    [Theory]
    [InlineData("<h1>遊び方</h1>\n<p>外を\nあるく<br>と <b>輪</b>が動く</p>", "Title 遊び方|Text 外を あるく\nと *輪*が動く")]
    [InlineData("loose <i>text</i> <div>in <span>boxes</span></div><script>if (a < b) {}</script><hr>", "Text loose text|Text in boxes|Line ")]
    [InlineData("<ol><li>one<li>two<ul><li><p>deep</p></ul></ol>", "Item1 1. one|Item1 2. two|Item2 • deep")]
    [InlineData("<p>See <a href='help-283.html'>battle</a>, <a href='/web/'>all</a> or <a>none</a>.", "Text See [http://h/a/help-283.html battle], [http://h/web/ all] or none.")]
    [InlineData("<h2>&lt;b&gt; &amp; co</h2><p>  </p><table><tr><td>a</td> <td>b</td></tr></table>", "Heading <b> & co|Text a b")]
    public void APageReadsAsParagraphs(string html, string expected) =>
        Assert.Equal(expected, string.Join('|', Read(html).Blocks.Select(Describe)));

    [Fact]
    public void AFormHasItsFieldsAndOneButton()
    {
        WebPage page = Read("""
            <form method="post" action="/account/login"><h1>not read</h1><input type="hidden" name="next" value="back">
              <label>Mail<input name="mail" type="email" value="a@b"></label><input name="password" type="password" placeholder="Secret"><button>Log in</button>
            </form>
            """);
        Assert.Equal("http://h/account/login", page.Form!.Action.AbsoluteUri);
        Assert.Equal("Log in", page.Form.Button);
        Assert.Equal([new("next", "back"), new("mail", "a@b", "Mail"), new("password", "", "Secret", true)], page.Form.Fields);
    }

    /// <summary>
    /// None of the 10,000 items is closed, so each must end the one before: the last is still at
    /// depth 1.
    /// </summary>
    [Fact]
    public void ALongListIsReadAtOnce()
    {
        string items = string.Concat(Enumerable.Repeat("<li>a", 10_000));
        Assert.Equal("Item1 10000. a", Describe(Read($"<ol>{items}</ol>").Blocks[^1]));
    }

    private static WebPage Read(string html) => PageReader.Read(new Uri("http://h/a/b"), html);

    private static string Describe(PageBlock block) =>
        $"{block.Kind}{(block.Depth > 0 ? block.Depth + " " + block.Mark : "")} {string.Concat(block.Runs.Select(Describe))}";

    private static string Describe(PageRun run) =>
        run.Link is not null ? $"[{run.Link} {run.Text}]" : run.IsStrong ? $"*{run.Text}*" : run.Text;
}
