/*
 * Turns a condition's text into a parameter name, a comparison sign and a number, which an
 * animator tests against that parameter's current number.
 */
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>What a parameter of an animator must be: "Open", "!Open", "Index = 2", "Speed > 0.1".</summary>
internal sealed partial record Condition(string Parameter, char Comparison, float Value)
{
    public static Condition? Read(string text)
    {
        Match match = Form().Match(text);
        if (!match.Success)
        {
            return null;
        }

        string name = match.Groups["name"].Value;
        if (!match.Groups["comparison"].Success)
        {
            // Flags are numbers: "Open" becomes "not 0" and "!Open" becomes "equal to 0", which
            // also holds for a parameter never set.
            return new Condition(name, match.Groups["not"].Success ? '=' : '!', 0);
        }

        // "!Speed > 1" fits the pattern but still gives null.
        return Numbers.TryRead(match.Groups["value"].ValueSpan, out float value) && !match.Groups["not"].Success
            ? new Condition(name, match.Groups["comparison"].Value[0], value)
            : null;
    }

    public bool Holds(float number) => Comparison switch
    {
        '>' => number > Value,
        '<' => number < Value,
        '=' => number == Value,
        _ => number != Value,
    };

    /// <summary>
    /// The value may be any run without spaces; Read decides whether it is a number.
    /// </summary>
    [GeneratedRegex(@"^\s*(?<not>!)?(?<name>\w+)\s*((?<comparison>[<>=])\s*(?<value>\S+))?\s*$")]
    private static partial Regex Form();
}
