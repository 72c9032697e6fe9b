using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Sounds and music that are loaded together. Whoever asks for one while it still loads waits for it.</summary>
public sealed class CueSheet
{
    private readonly Task<Dictionary<string, Score>> m_Scores;

    internal CueSheet(Func<Dictionary<string, Score>> read, bool isOffFrame) =>
        m_Scores = isOffFrame ? Task.Run(read) : Task.FromResult(read());

    /// <summary>Nobody has to wait for it any more.</summary>
    public bool IsLoaded => m_Scores.IsCompleted;

    /// <summary>The names of the categories that a cue belongs to; none when the sheet lacks the cue.</summary>
    public IReadOnlyList<string>? FindCategories(string cue) => Find(cue)?.Categories;

    internal IEnumerable<Score> Scores => m_Scores.Result.Values;

    internal Score? Find(string cue) => m_Scores.Result.GetValueOrDefault(cue);
}
