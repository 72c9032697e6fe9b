using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace App.Data;

public sealed partial class Database
{
    private const float kRetrySeconds = 1;

    /// <summary>Where the server's tables come from.</summary>
    internal static ITableSource tableSource { get; set; } = new TableFiles(Path.Combine(AppContext.BaseDirectory, "tables"));

    private void DownloadPbfDictionary<TContainer, TRow, TValue>(Action<Dictionary<int, TValue>> onFinish)
        where TContainer : class, IMessage<TContainer>, new()
        where TValue : class, IServerRecord<TContainer, TRow>, new()
    {
        string file = $"{typeof(TContainer).Name}.pbf";
        m_RequestCount++;
        Request();

        void Request() => tableSource.Download(file, Receive, Fail);

        void Receive(byte[] content)
        {
            if (IsDestroyed)
            {
                return;
            }

            Dictionary<int, TValue> table;
            try
            {
                table = CopyRows<TContainer, TRow, TValue>(content);
            }
            catch (Exception exception)
            {
                Fail(exception);
                return;
            }

            onFinish(table);
            m_LoadedCount++;
        }

        // The pass waits until the table has come whole: the game can't run without it.
        void Fail(Exception exception)
        {
            if (!IsDestroyed)
            {
                Log.Error($"{file}: {exception.Message}");
                StartRoutine(Retry(Request));
            }
        }
    }

    private static IEnumerator Retry(Action request)
    {
        yield return Wait.Seconds(kRetrySeconds);
        request();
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
