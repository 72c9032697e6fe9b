/*
 * Shows a console entry as one short, coloured row and hands the whole entry to the detail window
 * on a touch. Setup replaces the kept entry together with all texts and the colour, so a row can
 * be given another entry at any time.
 */
using Engine;

namespace Fwk.DebugSystem.UIConsole;

/// <summary>One entry, with the first letter of its kind; a touch shows all of it.</summary>
public sealed class ListItem : Component
{
    [Authored] private Text m_TextCondition = null!;
    [Authored] private Text m_TextStackTrace = null!;
    [Authored] private Text m_TextType = null!;
    [Authored] private DetailWindow m_DetailWindow = null!;
    private Entry m_Entry = null!;

    public void Setup(Entry entry)
    {
        m_Entry = entry;
        m_TextCondition.Content = GetFirstLine(entry.condition);
        m_TextStackTrace.Content = GetFirstLine(entry.stackTrace);
        // Warning gives W and Log gives L; Error and Exception both give E, in the same red.
        m_TextType.Content = entry.type.ToString()[..1];
        m_TextType.Color = entry.type switch
        {
            Manager.LogTypeFlag.Warning => new Color(0.9f, 0.7f, 0),
            Manager.LogTypeFlag.Log => new Color(0, 0, 0),
            _ => new Color(0.85f, 0.1f, 0.1f),
        };
    }

    public void OnClickDetail() => m_DetailWindow.Setup(m_Entry);

    /// <summary>As much as a row has room for.</summary>
    private static string GetFirstLine(string text)
    {
        const int longest = 90;
        string line = text.Split('\n', 2)[0].Trim();
        // A line of 91 characters becomes its first 90 and an ellipsis.
        return line.Length <= longest ? line : line[..longest] + "…";
    }
}
