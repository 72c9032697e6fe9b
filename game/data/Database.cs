using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using Engine;
using Fwk.Core;
using Fwk.Scene;
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace App.Data;

/// <summary>Holds the game's master tables from the logo screen until the game is finalised.</summary>
public sealed partial class Database : SingletonBehaviour<Database>
{
    private Dictionary<string, DebugBlockAttribute>? m_DebugBlockAttributeDictionary;
    private Dictionary<string, Sound>? m_SoundDictionary;
    private Dictionary<string, TextColorDefine>? m_TextColorDefineDictionary;

    private int m_LoadedCount;
    private int m_RequestCount;
    private bool m_Ready;
    private bool m_ReadyLocal;

    /// <summary>Where the server's tables come from.</summary>
    internal static ITableSource tableSource { get; set; } = new TableServer();

    /// <summary>Every master table is in and indexed.</summary>
    public bool ready => m_Ready;

    /// <summary>The tables that always come with the game are in.</summary>
    public bool readyLocal => m_ReadyLocal;

    public int loadedCount => m_LoadedCount;

    public int requestCount => m_RequestCount;

    /// <summary>Makes the store and starts to load its local tables, unless there is one.</summary>
    public static void Create()
    {
        if (instance is not null)
        {
            return;
        }

        GameObject target = new("Database");
        EngineHost.Current.Scenes.KeepResident(target);
        target.AddComponent<Database>();
    }

    public static new void Destroy() => instance?.GameObject.Destroy();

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

    /// <summary>Requests every master table at once; call it once a store, when <see cref="readyLocal"/> is true.</summary>
    public void LoadMasterData() => StartRoutine(LoadMasterTables());

    public void Unload()
    {
        m_Ready = false;
        m_ReadyLocal = false;
        m_LoadedCount = 0;
        m_RequestCount = 0;
        Clear(ref m_DebugBlockAttributeDictionary);
        Clear(ref m_SoundDictionary);
        Clear(ref m_TextColorDefineDictionary);
        ClearTables();
        ClearIndexes();
    }

    protected override void OnCreateSingleton() => StartRoutine(LoadLocalTables());

    protected override void OnDestroySingleton() => Unload();

    private static void Clear<TKey, TValue>(ref Dictionary<TKey, TValue>? table)
        where TKey : notnull
    {
        table?.Clear();
        table = null;
    }

    private IEnumerator LoadLocalTables()
    {
        BeginPass();
        StartRoutine(LoadDictionary<string, DebugBlockAttribute>(table => m_DebugBlockAttributeDictionary = table));
        StartRoutine(LoadDictionary<string, Sound>(table => m_SoundDictionary = table));
        StartRoutine(LoadDictionary<string, TextColorDefine>(table => m_TextColorDefineDictionary = table));
        yield return Wait.Until(IsPassComplete);
        m_ReadyLocal = true;
    }

    private IEnumerator LoadMasterTables()
    {
        BeginPass();
        LoadTables();
        yield return Wait.Until(IsPassComplete);
        m_Ready = true;
        LoadPost();
    }

    private void BeginPass()
    {
        m_LoadedCount = 0;
        m_RequestCount = 0;
    }

    private bool IsPassComplete() => m_RequestCount == m_LoadedCount;

    private void LoadTable<TContainer, TRow, TValue>(Action<Dictionary<int, TValue>> onFinish)
        where TContainer : class, IMessage<TContainer>, new()
        where TValue : class, IServerRecord<TContainer, TRow>, new()
    {
        if (DebugSetting.useLocalMasterData || SequenceManager.instance is { debugNoCommunication: true })
        {
            StartRoutine(LoadDictionary<int, TValue>(onFinish));
        }
        else
        {
            DownloadPbfDictionary<TContainer, TRow, TValue>(onFinish);
        }
    }

    private IEnumerator LoadDictionary<TKey, TValue>(Action<Dictionary<TKey, TValue>> onFinish)
        where TKey : notnull
        where TValue : class, IRecord<TKey>, new()
    {
        m_RequestCount++;

        // A table that can't be read counts as an empty one: the loader has logged why, and waiting for it would never end.
        return Loader.LoadFileAsync<TKey, TValue>(Finish, () => Finish([]));

        void Finish(Dictionary<TKey, TValue> table)
        {
            onFinish(table);
            m_LoadedCount++;
        }
    }

    private void DownloadPbfDictionary<TContainer, TRow, TValue>(Action<Dictionary<int, TValue>> onFinish)
        where TContainer : class, IMessage<TContainer>, new()
        where TValue : class, IServerRecord<TContainer, TRow>, new()
    {
        m_RequestCount++;
        tableSource.Download($"{typeof(TContainer).Name}.pbf", CopyRows<TContainer, TRow, TValue>, table =>
        {
            if (!IsDestroyed)
            {
                onFinish(table);
                m_LoadedCount++;
            }
        });
    }

    /// <summary>Switches of the developer settings.</summary>
    public static class DebugSetting
    {
        /// <summary>The next pass reads the tables packed with the game in place of the server's.</summary>
        public static bool useLocalMasterData { get; set; }
    }
}
