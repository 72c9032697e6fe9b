/*
 * Finds the measurements by reflection, runs them and turns their figures into an exit code. With
 * no name or several, it starts itself once for each name, and the child with its single name
 * measures and prints. The codes go back up to the parent, which returns the highest: 0 when the
 * figures keep their limits, 1 when one doesn't, 2 for an unknown name. EmptyWindow's argument
 * skips all this and opens the window that Start compares with.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Reflection;

namespace Bench;

/// <summary>Prints a line a figure: name, value, limit. Ends with 1 when one is over its limit.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (arguments is [EmptyWindow.Argument])
        {
            return EmptyWindow.Run();
        }

        SortedDictionary<string, Func<IEnumerable<Figure>>> measurements = FindMeasurements();
        // Null, and so no complaint, when each name is known and also when none is given.
        if (arguments.FirstOrDefault(name => !measurements.ContainsKey(name)) is { } unknown)
        {
            Console.Error.WriteLine($"No measurement is named {unknown}. There are: {string.Join(", ", measurements.Keys)}");
            return 2;
        }

        // A single name has to be measured here: MeasureAlone passes on just one, so a child that
        // called it again would start processes without end.
        return arguments is [{ } only] ? Measure(measurements[only]) : (arguments.Length > 0 ? arguments : [.. measurements.Keys]).Max(MeasureAlone);
    }

    private static int Measure(Func<IEnumerable<Figure>> measurement)
    {
        bool isOver = false;
        foreach (Figure figure in measurement())
        {
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name,-50} {figure.Value,10:0.###} {figure.Limit,10:0.###}{(figure.IsOver ? "  OVER" : "")}"));
            // A ratio that isn't a number counts as over, too, since IsOver negates Value <=
            // Limit.
            isOver |= figure.IsOver;
        }

        return isOver ? 1 : 0;
    }

    /// <summary>In a process of its own: what others have left behind would count, too.</summary>
    private static int MeasureAlone(string name)
    {
        using Process process = Process.Start(Environment.ProcessPath!, [name]);
        process.WaitForExit();
        return process.ExitCode;
    }

    /// <summary>Every class of this program with a static method <c>Measure</c>, by its name.</summary>
    private static SortedDictionary<string, Func<IEnumerable<Figure>>> FindMeasurements()
    {
        SortedDictionary<string, Func<IEnumerable<Figure>>> found = new(StringComparer.OrdinalIgnoreCase);
        foreach (Type type in typeof(Program).Assembly.GetTypes())
        {
            if (type.GetMethod("Measure", BindingFlags.Static | BindingFlags.Public, []) is { } method && method.ReturnType == typeof(IEnumerable<Figure>))
            {
                found.Add(type.Name, method.CreateDelegate<Func<IEnumerable<Figure>>>());
            }
        }

        return found;
    }
}
