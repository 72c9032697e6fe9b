namespace Engine;

/// <summary>A note ready to be played: when and how long in blocks, how loud left, right and in the room.</summary>
internal readonly record struct ScoreNote(
    int At, int Held, Instrument Instrument, float Key, float Strength, float Left, float Right, float Room);

/// <summary>A sound or a piece of music, as every playing of it shares it.</summary>
/// <param name="Categories">The groups whose volumes it follows, such as "SE".</param>
/// <param name="First">All notes up to the end, by time.</param>
/// <param name="Again">Those of the part that is played over and over; empty when it ends.</param>
/// <param name="Ducks">Decibels by which music steps back while this sounds.</param>
internal sealed record Score(
    string Name, string[] Categories, ScoreNote[] First, ScoreNote[] Again, int LoopStart, int End, float Ducks)
{
    /// <summary>Music makes way for fanfares and takes its time to end.</summary>
    public bool IsMusic { get; init; }

    public bool Loops => Again.Length > 0;

    /// <summary>Until it ends, or begins again; what still rings then is not counted.</summary>
    public float Seconds => End * Block.Seconds;
}
