/*
 * Holds an unchanging id and name, and the id as culture-independent text for searches.
 */
using System.Globalization;

namespace App.Sequence.Viewer;

/// <summary>Something that a viewer lists.</summary>
public class Entry(int id, string name)
{
    public int id { get; } = id;

    public string name { get; } = name;

    public string idText { get; } = id.ToString(CultureInfo.InvariantCulture);
}
