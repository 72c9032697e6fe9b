using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using Engine;
using Google.Protobuf;

namespace Tests;

/// <summary>Fills the store with a test's own rows; every other table is empty. Rows given for the same table twice are joined.</summary>
internal sealed class HandMadeTables : ITableSource, IDisposable
{
    private readonly ITableSource m_Previous = Database.tableSource;
    private readonly Dictionary<string, byte[]> m_Tables;

    private HandMadeTables(IMessage[] tables)
    {
        m_Tables = tables.GroupBy(table => $"{table.Descriptor.Name}.pbf")
            .ToDictionary(parts => parts.Key, parts => parts.SelectMany(part => part.ToByteArray()).ToArray());
    }

    public static void Load(EngineHost host, params IMessage[] tables)
    {
        using HandMadeTables source = new(tables);
        Database.tableSource = source;
        MasterTables.Load(host, local: false);
    }

    public void Download<T>(string file, Func<byte[], T> read, Action<T> onSuccess)
        where T : class => EngineHost.Current.Post(() => onSuccess(read(m_Tables.GetValueOrDefault(file, []))));

    public void Dispose() => Database.tableSource = m_Previous;
}
