/*
 * Builds dictionaries from packed binary tables, whose asset names come from the record type.
 * LoadFile and LoadFileAsync both end in AnalyzeBinary, which reads the asset and lets
 * MakeDictionary parse a row count and then that many records. The direct way reports a missing
 * table as false and throws on a damaged one; the routine logs either case and calls onError.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using Engine;
using Fwk.Core;

namespace App.Data;

/// <summary>Reads the binary tables that are packed with the game.</summary>
public static class Loader
{
    private const string Folder = "MasterData/";

    public static string MakeClassName(Type classType)
    {
        string name = classType.FullName ?? classType.Name;
        // Cuts off the namespace: App.Data.Skin becomes Skin. Without a dot LastIndexOf gives -1,
        // so the cut starts at 0 and keeps the whole name.
        return name[(name.LastIndexOf('.') + 1)..];
    }

    /// <summary>Fills the dictionary at once; false when the game has no such table.</summary>
    public static bool LoadFile<TKey, TValue>(Dictionary<TKey, TValue> dictionary)
        where TKey : notnull
        where TValue : class, IRecord<TKey>, new() => AnalyzeBinary(dictionary, typeof(TValue));

    public static bool AnalyzeBinary<TKey, TValue>(Dictionary<TKey, TValue> dictionary, Type classType)
        where TKey : notnull
        where TValue : class, IRecord<TKey>, new()
    {
        if (EngineHost.Current.Content.Read($"{Folder}{MakeClassName(classType)}.bytes") is not { } asset)
        {
            return false;
        }

        MakeDictionary(dictionary, classType, asset);
        return true;
    }

    /// <summary>The steps of a load that tells one of the two how it ended.</summary>
    public static IEnumerator LoadFileAsync<TKey, TValue>(Action<Dictionary<TKey, TValue>>? onFinish, Action? onError)
        where TKey : notnull
        where TValue : class, IRecord<TKey>, new() => AnalyzeBinaryAsync(typeof(TValue), onFinish, onError);

    /// <summary>
    /// Has no wait inside: the whole table is read and parsed in the routine's first step.
    /// </summary>
    public static IEnumerator AnalyzeBinaryAsync<TKey, TValue>(Type classType, Action<Dictionary<TKey, TValue>>? onFinish, Action? onError)
        where TKey : notnull
        where TValue : class, IRecord<TKey>, new()
    {
        Dictionary<TKey, TValue> dictionary = [];
        try
        {
            if (!AnalyzeBinary(dictionary, classType))
            {
                // Thrown only to reach the catch below, so missing and damaged tables end alike.
                throw new InvalidDataException($"{Folder}{MakeClassName(classType)} is missing");
            }
        }
        catch (Exception exception)
        {
            Log.Error(exception.Message);
            onError.Call();
            yield break;
        }

        // Stands outside the try, so a failure in the callback isn't reported as a failed load and
        // onError isn't called too.
        onFinish.Call(dictionary);
    }

    /// <summary>Adds every record of a table's bytes. A damaged table fails with its name and row.</summary>
    public static void MakeDictionary<TKey, TValue>(Dictionary<TKey, TValue> dictionary, Type classType, byte[] asset)
        where TKey : notnull
        where TValue : class, IRecord<TKey>, new()
    {
        using MemoryStream stream = new(asset, writable: false);
        using BinaryReader reader = new(stream);
        int row = 0;
        try
        {
            Header header = new();
            header.ReadBinary(reader);
            while (row < header.count)
            {
                // Raised before reading, so an error names the row counted from 1; row 0 means the
                // header itself failed.
                row++;
                TValue record = new();
                record.ReadBinary(reader);
                // A repeated key throws ArgumentException, which the catch turns into a damaged
                // table. Rows added before the failure stay in the caller's dictionary.
                dictionary.Add(record.Key, record);
            }
        }
        catch (Exception exception) when (exception is IOException or FormatException or ArgumentException)
        {
            throw new InvalidDataException($"{Folder}{MakeClassName(classType)}, row {row}: {exception.Message}", exception);
        }
    }
}
