using System;

namespace Server.Rules;

/// <summary>Ends a request without any change; the game knows the code, and some codes show the text to the player.</summary>
public sealed class Refusal(Code code, string text = "") : Exception($"{(int)code} {code} {text}")
{
    public Code Code { get; } = code;

    public string Text { get; } = text;
}
