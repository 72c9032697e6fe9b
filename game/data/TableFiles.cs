/*
 * Reads a file from the folder on a worker thread, then posts its bytes or the read error to the
 * engine host.
 */
using System;
using System.IO;
using System.Threading.Tasks;
using Engine;

namespace App.Data;

/// <summary>Serves the master-data server's files from a folder.</summary>
internal sealed class TableFiles(string folder) : ITableSource
{
    public void Download(string file, Action<byte[]> onSuccess, Action<Exception> onError)
    {
        // Taken before the task starts, so the result goes to the host that was current at the
        // call.
        EngineHost host = EngineHost.Current;
        Task.Run(() =>
        {
            try
            {
                byte[] content = File.ReadAllBytes(Path.Combine(folder, file));
                host.Post(() => onSuccess(content));
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                host.Post(() => onError(exception));
            }
        });
    }
}
