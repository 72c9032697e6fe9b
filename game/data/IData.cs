using System.IO;
using Google.Protobuf.Collections;

namespace App.Data;

/// <summary>What reads itself from a local binary table.</summary>
public interface IData
{
    void ReadBinary(BinaryReader reader);
}

/// <summary>A row of a master table, found by its id.</summary>
public interface IRecord<out TKey> : IData
{
    TKey Key { get; }
}

/// <summary>A row that also comes from the master-data server.</summary>
public interface IServerRecord<TContainer, TRow> : IRecord<int>
{
    static abstract RepeatedField<TRow> RowsOf(TContainer container);

    void CopyFrom(TRow row);
}
