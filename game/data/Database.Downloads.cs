/*
 * Fetches one server table and hands it on as a dictionary by id. DownloadPbfDictionary gives
 * CopyRows to the table source as its parser and passes the parsed table to the caller's callback.
 * It shares its two counters with the local loads, and a pass ends once they are equal.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace App.Data;

public sealed partial class Database
{
    /// <summary>Where the server's tables come from.</summary>
    internal static ITableSource tableSource { get; set; } = new TableServer();

    private void DownloadPbfDictionary<TContainer, TRow, TValue>(Action<Dictionary<int, TValue>> onFinish)
        where TContainer : class, IMessage<TContainer>, new()
        where TValue : class, IServerRecord<TContainer, TRow>, new()
    {
        // Counted before the download starts, so IsPassComplete can't find the counters equal
        // while this table is still on its way.
        m_RequestCount++;
        tableSource.Download($"{typeof(TContainer).Name}.pbf", CopyRows<TContainer, TRow, TValue>, table =>
        {
            // The answer comes on a later frame, when the database may be gone and its tables
            // already unloaded.
            if (!IsDestroyed)
            {
                onFinish(table);
                // Raised after onFinish, so a finished pass means that the table is stored.
                m_LoadedCount++;
            }
        });
    }

    /// <summary>The rows of a server table by id, in its order.</summary>
    internal static Dictionary<int, TValue> CopyRows<TContainer, TRow, TValue>(byte[] content)
        where TContainer : class, IMessage<TContainer>, new()
        where TValue : class, IServerRecord<TContainer, TRow>, new()
    {
        TContainer container = new();
        container.MergeFrom(content);
        RepeatedField<TRow> rows = TValue.RowsOf(container);
        Dictionary<int, TValue> table = new(rows.Count);
        for (int i = 0; i < rows.Count; i++)
        {
            TValue record = new();
            try
            {
                record.CopyFrom(rows[i]);
            }
            catch (InvalidDataException exception)
            {
                throw new InvalidDataException($"row {i + 1}: {exception.Message}", exception);
            }

            if (!table.TryAdd(record.Key, record))
            {
                throw new InvalidDataException($"row {i + 1}: the id {record.Key} is taken already");
            }
        }

        return table;
    }
}
