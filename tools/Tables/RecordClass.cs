using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Tables;

/// <summary>One record class as records.txt describes it.</summary>
internal sealed record RecordClass(string Name, string Container, string Summary, IReadOnlyList<RecordField> Fields)
{
    /// <summary>Server tables are keyed by number, local ones by text.</summary>
    public bool IsLocalOnly => Fields[0].Type == "string";

    public string Row => char.ToLowerInvariant(Container[0]) + Container[1..] + "Record";

    public int IndexOf(RecordField field) => Fields.TakeWhile(other => other != field).Count();

    public static IReadOnlyList<RecordClass> Read(string path)
    {
        List<RecordClass> classes = [];
        string summary = "";
        foreach (string line in File.ReadLines(path))
        {
            if (line.StartsWith('#'))
            {
                summary = line[1..].Trim();
            }
            else if (line.Length > 0)
            {
                string[] parts = line.Split(": ");
                string[] names = parts[0].Split(" from ");
                classes.Add(new RecordClass(names[0], names[^1], summary, [.. parts[1].Split(", ").Select(RecordField.Parse)]));
            }
        }

        return classes;
    }
}

/// <summary>A field's type is one of int8, int16, int32, int64, float32, float64, bool and string.</summary>
internal sealed record RecordField(string Type, string Name)
{
    public static RecordField Parse(string text)
    {
        string[] parts = text.Split(' ');
        return parts.Length == 2 ? new RecordField(parts[0], parts[1]) : throw new FormatException($"\"{text}\" is no field.");
    }
}
