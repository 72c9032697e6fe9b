namespace Engine;

/// <summary>Without a window texts stay in the program.</summary>
internal sealed class OwnClipboard : IClipboard
{
    private string m_Text = "";

    public void SetText(string text) => m_Text = text;

    public string GetText() => m_Text;
}
