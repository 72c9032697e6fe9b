namespace Engine;

/// <summary>Where programs exchange texts.</summary>
public interface IClipboard
{
    void SetText(string text);

    /// <summary>Empty when there is none.</summary>
    string GetText();
}
