using System.Reflection;

namespace Engine;

/// <summary>What a host is started with.</summary>
public sealed record EngineOptions
{
    /// <summary>The folder of all that is shown and heard.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>More content, whose files stand before those of the content folder: what a program brings beside the game's own.</summary>
    public string? MoreContentFolder { get; init; }

    /// <summary>Where the player's data are kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Where things are kept that can be made again.</summary>
    public required string CacheFolder { get; init; }

    /// <summary>Loads run beside the frames. Without it, as in tests, each is ready in the frame after its call.</summary>
    public bool LoadsOffFrame { get; init; }

    /// <summary>Where the components are that content may name beside the engine's own.</summary>
    public Assembly? Game { get; init; }

    public int RandomSeed { get; init; }

    /// <summary>Where the player finds pictures that the game has taken; without one, beside his data.</summary>
    public string? PictureFolder { get; init; }

    /// <summary>Where the player is at the very first start.</summary>
    public GeoPlace Home { get; init; }
}
