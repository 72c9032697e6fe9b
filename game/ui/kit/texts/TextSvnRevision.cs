using System.Collections;
using System.Text.RegularExpressions;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Shows the revision that the program was built from, if a file beside its content names it.</summary>
public sealed partial class TextSvnRevision : Component
{
    [Authored] private string m_SvnRevisionFilename = "svn_revision.txt";

    protected override void OnStart() => StartRoutine(Load());

    [GeneratedRegex("REV=([0-9]+)", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Revision { get; }

    private IEnumerator Load()
    {
        Operation<string> file = EngineHost.Current.Content.LoadAsync<string>(m_SvnRevisionFilename);
        yield return file;
        if (file.Result is { } content && Revision.Match(content) is { Success: true } revision && GetComponent<Text>() is { } text)
        {
            text.Content = revision.Groups[1].Value;
        }
    }
}
