using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Bench;

/// <summary>Prints a line a figure: name, value, limit. Ends with 1 when one is over its limit.</summary>
internal static class Program
{
    /// <summary>Every measurement by name; each gives its figures.</summary>
    private static readonly SortedDictionary<string, Func<IEnumerable<Figure>>> s_Measurements = new(StringComparer.Ordinal)
    {
        ["tables"] = MasterTables.Measure,
    };

    private static int Main(string[] arguments)
    {
        string[] names = [.. s_Measurements.Keys.Where(name => arguments.Length == 0 || arguments.Contains(name))];
        if (names.Length == 0)
        {
            Console.Error.WriteLine($"No such measurement. There are: {string.Join(", ", s_Measurements.Keys)}");
            return 2;
        }

        bool isOver = false;
        foreach (Figure figure in names.SelectMany(name => s_Measurements[name]()))
        {
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name,-50} {figure.Value,10:0.###} {figure.Limit,10:0.###}{(figure.IsOver ? "  OVER" : "")}"));
            isOver |= figure.IsOver;
        }

        return isOver ? 1 : 0;
    }
}
