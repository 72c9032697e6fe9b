using Engine;

/// <summary>What a list shows when there is nothing in it.</summary>
public sealed class EmptyMessage : Component
{
    [Authored] private Text m_TextMessage = null!;

    public void Setup(string message) => m_TextMessage.Content = message;
}
