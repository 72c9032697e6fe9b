using System.Globalization;

namespace Desktop;

/// <summary>What the program was asked to do.</summary>
/// <param name="Frames">How many frames it runs; without a number, until it is closed.</param>
internal sealed record Arguments(int? Frames)
{
    public const string Usage = "Usage: ./play [--frames NUMBER]";

    /// <summary>None when they make no sense.</summary>
    public static Arguments? Read(string[] words) => words switch
    {
        [] => new Arguments(Frames: null),
        ["--frames", string number] when int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int frames) => new Arguments(frames),
        _ => null,
    };
}
