/*
 * Copies a console entry into three texts and switches its own object on; closing only switches it
 * off, so the same window can show one entry after another.
 */
using Engine;

namespace Fwk.DebugSystem.UIConsole;

/// <summary>An entry of the log with its whole trace.</summary>
public sealed class DetailWindow : Component
{
    [Authored] private Text m_TextCondition = null!;
    [Authored] private Text m_TextStackTrace = null!;
    [Authored] private Text m_TextType = null!;

    public void Setup(Entry entry)
    {
        m_TextCondition.Content = entry.condition;
        m_TextStackTrace.Content = entry.stackTrace;
        m_TextType.Content = entry.type.ToString();
        GameObject.SetActive(true);
    }

    public void OnClickClose() => GameObject.SetActive(false);
}
