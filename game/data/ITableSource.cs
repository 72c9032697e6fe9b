using System;

namespace App.Data;

/// <summary>Gives the files of the master-data server.</summary>
internal interface ITableSource
{
    /// <summary>Calls exactly one of the two, on a later frame.</summary>
    void Download(string file, Action<byte[]> onSuccess, Action<Exception> onError);
}
