namespace Engine;

/// <summary>Without a window texts stay in the program.</summary>
internal sealed class OwnClipboard : IClipboard
{
    public string Text { get; private set; } = "";

    public void SetText(string text) => Text = text;
}
