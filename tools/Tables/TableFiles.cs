/*
 * Serialises a table either as a compact binary stream or as a protobuf message built through
 * reflection. Both keep the row order and depend on each value having the exact runtime type that
 * Table.Read gave it. Server needs the row message and fields that FindMissing looks for, so check
 * with that first.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Tables;

/// <summary>The two forms in which the game reads a table.</summary>
internal static class TableFiles
{
    /// <summary>The table as it is packed with the game: the number of rows, then every field in the record's order.</summary>
    public static byte[] Local(Table table)
    {
        using MemoryStream stream = new();
        using BinaryWriter writer = new(stream);
        // The count takes four bytes. No names or type marks follow, so a reader must know the
        // field order and widths: an int8 and an int32 make a five-byte row.
        writer.Write(table.Rows.Count);
        foreach (object[] row in table.Rows)
        {
            foreach (object value in row)
            {
                Write(writer, value);
            }
        }

        return stream.ToArray();
    }

    /// <summary>What a record has and its server table lacks.</summary>
    public static IEnumerable<string> FindMissing(RecordClass type) =>
        MasterData.MasterDataReflection.Descriptor.FindTypeByName<MessageDescriptor>(type.Row) is { } row
            ? type.Fields.Where(field => row.FindFieldByName(field.Name) is null).Select(field => $"{type.Row}.{field.Name}")
            : [type.Row];

    /// <summary>The table as the master-data server gives it.</summary>
    public static byte[] Server(Table table)
    {
        IMessage container = New(table.Class.Container);
        // Field 1 of the container must be the repeated row field. The accessor returns the
        // message's own list, so adding to it fills the container.
        IList rows = (IList)container.Descriptor.FindFieldByNumber(1).Accessor.GetValue(container);
        foreach (object[] values in table.Rows)
        {
            IMessage row = New(table.Class.Row);
            for (int i = 0; i < values.Length; i++)
            {
                // Protobuf has no 8-bit or 16-bit integers. The setter unboxes to int, which would
                // throw on a boxed sbyte or short, so these are widened first.
                object value = values[i] is sbyte or short ? Convert.ToInt32(values[i]) : values[i];
                row.Descriptor.FindFieldByName(table.Class.Fields[i].Name).Accessor.SetValue(row, value);
            }

            rows.Add(row);
        }

        return container.ToByteArray();
    }

    /// <summary>
    /// Parsing zero bytes yields a new message with default values, so only its name is needed, not
    /// its generated class.
    /// </summary>
    private static IMessage New(string name) =>
        MasterData.MasterDataReflection.Descriptor.FindTypeByName<MessageDescriptor>(name).Parser.ParseFrom(ByteString.Empty);

    /// <summary>
    /// The runtime type picks the overload and so the width written. Strings get a length prefix
    /// from BinaryWriter.
    /// </summary>
    private static void Write(BinaryWriter writer, object value)
    {
        switch (value)
        {
            case sbyte number: writer.Write(number); break;
            case short number: writer.Write(number); break;
            case int number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case bool flag: writer.Write(flag); break;
            default: writer.Write((string)value); break;
        }
    }
}
