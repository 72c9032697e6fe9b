using System.Text.RegularExpressions;

namespace Engine;

/// <summary>What an attribute says and where.</summary>
/// <param name="Text">None while a slot is open.</param>
/// <param name="Place">Where it is written.</param>
/// <param name="Slot">In a word: "{color}D" takes its text from the attribute "color" of where the word is used.</param>
internal sealed partial record Written(string? Text, FilePlace Place, Slot? Slot = null)
{
    public static Written Read(string text, FilePlace place) => SlotForm().Match(text) is { Success: true } match
        ? new Written(null, place, new Slot(match.Groups["name"].Value, match.Groups["before"].Value, match.Groups["after"].Value))
        : new Written(text, place);

    [GeneratedRegex(@"^(?<before>[^{}]*)\{(?<name>[a-z]\w*)\}(?<after>[^{}]*)$", RegexOptions.Singleline)]
    private static partial Regex SlotForm();
}

/// <summary>A gap in a word's attribute, with what stands around it.</summary>
internal sealed record Slot(string Name, string Before, string After);
