namespace Engine;

/// <summary>What an attribute says and where. In a word, a slot takes its text from where the word is used.</summary>
internal sealed record Written(string? Text, string? Slot, FilePlace Place)
{
    public static Written Read(string text, FilePlace place) =>
        text.Length > 2 && text[0] == '{' && text[^1] == '}' ? new Written(null, text[1..^1], place) : new Written(text, null, place);
}
