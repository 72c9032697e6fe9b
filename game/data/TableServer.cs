/*
 * Passes each download on to a new MasterPbf for that file, with the caller's parser and callback.
 */
using System;
using App.Network.Service.Masters;

namespace App.Data;

/// <summary>The master-data server itself.</summary>
internal sealed class TableServer : ITableSource
{
    public void Download<T>(string file, Func<byte[], T> read, Action<T> onSuccess)
        where T : class => new MasterPbf(file).Download(read, onSuccess);
}
