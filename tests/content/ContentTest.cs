using System.IO;
using System.Linq;
using Engine;

namespace Tests;

/// <summary>Base of tests that write their own small content folder.</summary>
public abstract class ContentTest : EngineTest
{
    private string? m_Content;

    protected override string ContentFolder => m_Content ??= Directory.CreateDirectory(Path.Combine(DataFolder, "content")).FullName;

    /// <summary>What the library found wrong so far, one a line.</summary>
    protected string Faults => string.Join('\n', Host.Content.Faults.Select(fault => fault.ToString()));

    /// <summary>The library looks once which files there are: write them before the first load.</summary>
    protected void Write(string path, string text)
    {
        string file = Path.Combine(ContentFolder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    protected GameObject Load(string template) => Host.Content.Load<GameObject>(template)!;
}
