using System;

namespace Desktop;

/// <summary>What the program was asked to do.</summary>
internal sealed record Arguments
{
    public const string Usage = "Arguments: [--language Japanese|English] [--server ADDRESS] [--track FILE] [--mishaps on] [--frames NUMBER]";

    /// <summary>How many frames it runs; without a number, until it is closed.</summary>
    public int? Frames { get; private init; }

    /// <summary>The language of the run; without one, the game's own.</summary>
    public string? Language { get; private init; }

    /// <summary>Where the game's servers are; without an address they run within the program.</summary>
    public string? Server { get; private init; }

    /// <summary>A recorded walk that the player goes along.</summary>
    public string? Track { get; private init; }

    /// <summary>For development: keys play what can go wrong outdoors.</summary>
    public bool HasMishaps { get; private init; }

    /// <summary>None when they make no sense.</summary>
    public static Arguments? Read(string[] words)
    {
        Arguments? read = words.Length % 2 == 0 ? new Arguments() : null;
        for (int i = 0; i < words.Length && read is not null; i += 2)
        {
            read = (words[i], words[i + 1]) switch
            {
                ("--frames", string number) when TryCount(number, out int frames) => read with { Frames = frames },
                ("--language", "Japanese" or "English") => read with { Language = words[i + 1] },
                ("--server", string address) when IsWebAddress(address) => read with { Server = address },
                ("--track", { Length: > 0 } file) => read with { Track = file },
                ("--mishaps", "on") => read with { HasMishaps = true },
                _ => null,
            };
        }

        return read;
    }

    private static bool IsWebAddress(string text) =>
        (text.StartsWith("http:", StringComparison.Ordinal) || text.StartsWith("https:", StringComparison.Ordinal)) && Uri.IsWellFormedUriString(text, UriKind.Absolute);

    /// <summary>Digits by hand: .NET's own reading loads all cultures first, and the window would wait for them.</summary>
    private static bool TryCount(string text, out int count)
    {
        count = 0;
        foreach (char digit in text)
        {
            if (!char.IsAsciiDigit(digit) || count > int.MaxValue / 100)
            {
                return false;
            }

            count = (count * 10) + (digit - '0');
        }

        return text.Length > 0;
    }
}
