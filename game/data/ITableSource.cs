using System;

namespace App.Data;

/// <summary>Gives the files of the master-data server.</summary>
internal interface ITableSource
{
    /// <param name="file">The table's, such as Skin.pbf.</param>
    /// <param name="read">Makes a table of the file, beside the frames.</param>
    /// <param name="onSuccess">Gets the table on a later frame; until then it is asked for again and again.</param>
    void Download<T>(string file, Func<byte[], T> read, Action<T> onSuccess)
        where T : class;
}
