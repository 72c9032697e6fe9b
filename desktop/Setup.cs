using System;
using Engine;

namespace Desktop;

/// <summary>What another program that runs the game has otherwise than this one.</summary>
public sealed record Setup
{
    /// <summary>Names the folders of the player's data, so that two programs don't meet each other's players.</summary>
    public string FolderName { get; init; } = "machimekuri";

    /// <summary>Stands before the game's own content.</summary>
    public string? MoreContentFolder { get; init; }

    /// <summary>The game's own, if it isn't another one.</summary>
    public string? FirstScreen { get; init; }

    /// <summary>Players may give themselves things.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Called once the game has started, before its first frame.</summary>
    public Action<EngineHost>? Started { get; init; }
}
