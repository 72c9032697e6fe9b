using System;

namespace Engine;

/// <summary>What can't be played as it is written, and where it stands.</summary>
internal sealed class ScoreException(FilePlace place, string what) : FormatException(what)
{
    public FilePlace Place => place;
}
