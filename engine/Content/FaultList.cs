using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Collects all faults of the content, each once, however often its file is used.</summary>
internal sealed class FaultList
{
    private readonly HashSet<ContentFault> m_Known = [];
    private readonly List<ContentFault> m_Faults = [];

    public IReadOnlyList<ContentFault> All => m_Faults;

    public void Add(FilePlace place, string message)
    {
        ContentFault fault = new(place.File, place.Line, place.Column, message);
        if (m_Known.Add(fault))
        {
            m_Faults.Add(fault);
        }
    }

    /// <summary>Adds the likeliest of the words that would have been right.</summary>
    public void Add(FilePlace place, string message, string word, IEnumerable<string> candidates) =>
        Add(place, Likeliest(word, candidates) is { } likeliest ? $"{message}; did you mean '{likeliest}'?" : message);

    private static string? Likeliest(string word, IEnumerable<string> candidates)
    {
        string? best = null;
        int least = ((word.Length + 1) / 2) + 1;
        foreach (string candidate in candidates)
        {
            int distance = Distance(word.ToUpperInvariant(), candidate.ToUpperInvariant());
            if (distance < least)
            {
                (best, least) = (candidate, distance);
            }
        }

        return best;
    }

    /// <summary>How many letters must be put in, taken out or changed to make one word of the other.</summary>
    private static int Distance(string from, string to)
    {
        int[] line = new int[to.Length + 1];
        for (int k = 0; k < line.Length; k++)
        {
            line[k] = k;
        }

        for (int i = 1; i <= from.Length; i++)
        {
            int diagonal = line[0];
            line[0] = i;
            for (int k = 1; k <= to.Length; k++)
            {
                int changed = diagonal + (from[i - 1] == to[k - 1] ? 0 : 1);
                diagonal = line[k];
                line[k] = Math.Min(changed, Math.Min(line[k], line[k - 1]) + 1);
            }
        }

        return line[to.Length];
    }
}
