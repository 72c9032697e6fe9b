/*
 * Turns CSV text into typed rows for a record class. The first CSV record names the columns, and
 * each later one becomes an array indexed by field position, so columns may stand in any order.
 * Bad columns, cells and ids are added to the caller's list while reading goes on, so a table
 * comes back even when faults were found.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

namespace Tables;

/// <summary>A table's rows, each with its values in the order of the record's fields.</summary>
internal sealed record Table(RecordClass Class, IReadOnlyList<object[]> Rows)
{
    /// <summary>Reads a table from its CSV file; what is wrong in it goes to <paramref name="faults"/>, each with its line.</summary>
    public static Table Read(RecordClass type, string path, List<string> faults)
    {
        List<object[]> rows = [];
        HashSet<object> ids = [];
        RecordField?[]? columns = null;
        foreach ((int line, List<string> cells) in Csv.Read(File.ReadAllText(path)))
        {
            if (columns is null)
            {
                // Entry i is the field that cell i fills, or null for a remark or unknown column,
                // whose cells are then skipped.
                columns = [.. cells.Select(FieldOf)];
                continue;
            }

            if (cells.Count != columns.Length)
            {
                Fault($"{cells.Count} cells under {columns.Length} columns");
                continue;
            }

            // Parsing an empty cell gives each field a default of its own type, which stays if the
            // field has no column or its cell fails to parse.
            object[] row = [.. type.Fields.Select(field => Parse(field.Type, ""))];
            for (int i = 0; i < columns.Length; i++)
            {
                if (columns[i] is not { } field)
                {
                    continue;
                }

                try
                {
                    // With fields id, name and a header of name, id, cell 0 lands in row[1].
                    row[type.IndexOf(field)] = Parse(field.Type, cells[i]);
                }
                catch (Exception exception) when (exception is FormatException or OverflowException)
                {
                    Fault($"{field.Name}: \"{cells[i]}\" is no {field.Type}");
                }
            }

            // The first field is the key. Boxed values compare by content, so a second 5 is
            // caught, and so is a second empty numeric id, since both read as 0. The row is still
            // added.
            if (!ids.Add(row[0]))
            {
                Fault($"the id {row[0]} is taken already");
            }

            rows.Add(row);

            void Fault(string what) => faults.Add($"{path}({line}): error: {what}");
        }

        return new Table(type, rows);

        // A column that begins with # is a remark for people.
        RecordField? FieldOf(string name)
        {
            RecordField? field = type.Fields.FirstOrDefault(field => field.Name == name);
            if (field is null && !name.StartsWith('#'))
            {
                faults.Add($"{path}(1): error: {type.Name} has no field {name}");
            }

            return field;
        }
    }

    /// <summary>An empty cell is 0, false or no text.</summary>
    private static object Parse(string type, string cell)
    {
        CultureInfo culture = CultureInfo.InvariantCulture;
        // Numeric parsers reject empty text, so "0" stands in for it. Out of range text, such as
        // 200 for int8, throws an OverflowException that Read turns into a fault.
        string number = cell.Length > 0 ? cell : "0";
        return type switch
        {
            "string" => cell,
            "bool" => cell.Length > 0 && bool.Parse(cell),
            "int8" => (object)sbyte.Parse(number, culture),
            "int16" => short.Parse(number, culture),
            "int32" => int.Parse(number, culture),
            "int64" => long.Parse(number, culture),
            "float32" => float.Parse(number, culture),
            _ => double.Parse(number, culture),
        };
    }
}
