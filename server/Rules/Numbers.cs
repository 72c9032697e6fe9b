using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Tables;

namespace Server.Rules;

/// <summary>How much of something an event brings, drawn evenly from one end to the other, and how often in a hundred times.</summary>
public readonly record struct Amount(int From, int To, double Percent)
{
    public int Draw(Random luck) => luck.NextDouble() * 100 < Percent ? luck.Next(From, To + 1) : 0;
}

/// <summary>The rules' constants that no master table holds; Server.csv says what each is for.</summary>
public sealed class Numbers
{
    private readonly Dictionary<(string Event, string Of, string What), Amount> m_Amounts = [];

    /// <param name="own">Rows like those of Server.csv, which stand in for them.</param>
    public Numbers(string own = "")
    {
        using StreamReader reader = new(typeof(Numbers).Assembly.GetManifestResourceStream("Server.csv")!);
        foreach ((int _, List<string> cells) in Csv.Read(reader.ReadToEnd()).Skip(1).Concat(Csv.Read(own)))
        {
            double from = Read(cells[3]) ?? 1;
            m_Amounts[(cells[0], cells[1], cells[2])] = new Amount((int)from, (int)(Read(cells[4]) ?? from), Read(cells[5]) ?? 100);
        }
    }

    /// <summary>A plain number.</summary>
    public int this[string happening, string what] => this[happening, "", what];

    /// <inheritdoc cref="this[string, string]"/>
    public int this[string happening, string of, string what] => m_Amounts[(happening, of, what)].From;

    /// <summary>How often in a hundred times something happens.</summary>
    public double Percent(string happening, string what) => m_Amounts[(happening, "", what)].Percent;

    /// <summary>All that an event brings.</summary>
    public IEnumerable<(string What, Amount Amount)> All(string happening, string of) =>
        m_Amounts.Where(row => row.Key.Event == happening && row.Key.Of == of).Select(row => (row.Key.What, row.Value));

    private static double? Read(string cell) => cell.Length > 0 ? double.Parse(cell, CultureInfo.InvariantCulture) : null;
}
