using System;

namespace Engine;

/// <summary>How a letter is drawn beside its size and colour.</summary>
[Flags]
internal enum LetterStyle : byte
{
    Plain = 0,

    /// <summary>With a round stroke of its own colour.</summary>
    Stroked = 1,
    Slanted = 2,
}
