/*
 * Walks a transform tree and returns the first node whose name passes a test, or null when none
 * does. The public searches differ only in the test they hand to Find. For A with children B and
 * C, and D below B, names are tested in the order A, B, D, C.
 */
using System;
using Engine;

namespace Fwk.Core;

/// <summary>Searches of a tree by name: the transform itself first, then depth first; case counts.</summary>
public static class TransformExtensions
{
    public static Transform? FindRecursively(this Transform transform, string name) =>
        Find(transform, name, static (candidate, name) => candidate == name);

    /// <summary>Finds a name that has the input among the parts between its separators.</summary>
    public static Transform? MatchRecursively(this Transform transform, string input, string[] separator) =>
        Find(transform, (input, separator), static (candidate, wanted) =>
            Array.IndexOf(candidate.Split(wanted.separator, StringSplitOptions.RemoveEmptyEntries), wanted.input) >= 0);

    public static Transform? StartsWithRecursively(this Transform transform, string name) =>
        Find(transform, name, static (candidate, name) => candidate.StartsWith(name, StringComparison.Ordinal));

    public static Transform? EndsWithRecursively(this Transform transform, string name) =>
        Find(transform, name, static (candidate, name) => candidate.EndsWith(name, StringComparison.Ordinal));

    /// <summary>
    /// What is wanted travels as an argument, so the tests can be static lambdas that capture
    /// nothing and need no new delegate per search.
    /// </summary>
    private static Transform? Find<T>(Transform transform, T wanted, Func<string, T, bool> isMatch)
    {
        if (isMatch(transform.Name, wanted))
        {
            return transform;
        }

        foreach (Transform child in transform.Children)
        {
            // A hit deep in one child wins over a later sibling, even one nearer the root.
            if (Find(child, wanted, isMatch) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
