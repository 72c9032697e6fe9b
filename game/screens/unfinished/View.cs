using Engine;

namespace App.Sequence.Unfinished;

/// <summary>Says which screen is still being built.</summary>
public sealed class View : ScreenView
{
    [Authored] private Text m_TextName = null!;

    public string screenName
    {
        set => m_TextName.Content = value;
    }
}
