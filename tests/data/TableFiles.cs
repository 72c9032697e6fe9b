using System;
using System.IO;
using App.Data;
using Engine;

namespace Tests;

/// <summary>Serves the master-data server's files from where the build has put them.</summary>
internal sealed class TableFiles : ITableSource
{
    public static string Folder => Path.Combine(AppContext.BaseDirectory, "tables");

    public void Download<T>(string file, Func<byte[], T> read, Action<T> onSuccess)
        where T : class
    {
        T table = read(File.ReadAllBytes(Path.Combine(Folder, file)));
        EngineHost.Current.Post(() => onSuccess(table));
    }
}
