using System;
using System.Linq;

namespace App.Sequence.Viewer.MonsterViewer;

/// <summary>Monsters are numbered by families of a thousand; the first of each is its 001.</summary>
internal static class ModelNumbers
{
    private const int Family = 1000;

    /// <summary>The same variant of the next family that has one, or that family's first. After the last family comes the first.</summary>
    /// <param name="numbers">All there are.</param>
    /// <param name="current">One of them; stays when there is no other way.</param>
    /// <param name="way">1 for the next family, -1 for the one before.</param>
    public static int FindFamily(int[] numbers, int current, int way)
    {
        int variant = current % Family;
        for (int number = current + (way * Family); ; number += way * Family)
        {
            bool wraps = number < numbers.Min() || number > numbers.Max();
            if (wraps)
            {
                number = ((way > 0 ? numbers.Min() : numbers.Max()) / Family * Family) + variant;
            }

            int first = (number / Family * Family) + 1;
            if (Array.Find([number, first], numbers.Contains) is > 0 and int found)
            {
                return found;
            }

            if (wraps)
            {
                return current;
            }
        }
    }
}
