using System;

namespace App.Sequence.Development.SoundTest;

/// <summary>What the list shows. Cues don't say which of both they are, so either shows all.</summary>
[Flags]
public enum ShowType
{
    None = 0,
    SE = 1,
    BGM = 2,
    All = 3,
}
