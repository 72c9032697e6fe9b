using System;
using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace Fwk.Resource;

/// <summary>Loads what is built in, once for all who ask for the same path, and keeps it until the last of them gives it back.</summary>
public sealed class ResourceLoader : SingletonBehaviour<ResourceLoader>
{
    private readonly Dictionary<string, LoadedAsset> m_LoadedAssetDictionary = [];
    private readonly Dictionary<string, Request> m_LoadingInfoDictionary = [];
    private readonly List<Request> m_RequestList = [];
    private readonly List<Waiting> m_OperationList = [];
    private readonly List<Waiting> m_Answered = [];
    private int m_LoadedCount;
    private int m_RequestCount;

    /// <summary>Told every update whether anything is still loading.</summary>
    public Event<bool> onLoad { get; } = new();

    /// <summary>Told while loading how many loads of the running batch are done, of how many, and the share of the whole from 0 to 1.</summary>
    public Event<int, int, float> onProgress { get; } = new();

    /// <summary>Hands over the asset at the next update after it was loaded; nothing when it is missing or something else.</summary>
    public void Load<T>(string filepath, Action<T?>? onFinish)
        where T : class
    {
        Enabled = true;
        if (m_LoadedAssetDictionary.TryGetValue(filepath, out LoadedAsset? loaded))
        {
            loaded.referencedCount++;
        }
        else if (m_LoadingInfoDictionary.TryGetValue(filepath, out Request? loading))
        {
            loading.requestCount++;
        }
        else
        {
            Operation<T> operation = EngineHost.Current.Content.LoadAsync<T>(filepath);
            Request request = new(filepath, operation, () => new LoadedAsset(operation.Result, () => Forget(filepath, operation.Result)));
            m_LoadingInfoDictionary.Add(filepath, request);
            m_RequestList.Add(request);
            m_RequestCount++;
        }

        m_OperationList.Add(new Waiting(filepath, asset => onFinish.Call(asset as T)));
    }

    /// <summary>Gives back one load; answers whether it was the last.</summary>
    public bool Unload(string filepath)
    {
        if (!m_LoadedAssetDictionary.TryGetValue(filepath, out LoadedAsset? loaded) || --loaded.referencedCount > 0)
        {
            return false;
        }

        m_LoadedAssetDictionary.Remove(filepath);
        loaded.forget();
        return true;
    }

    /// <summary>Forgets everything, also who still waits.</summary>
    public void UnloadAll()
    {
        m_RequestList.Clear();
        m_OperationList.Clear();
        m_LoadingInfoDictionary.Clear();
        m_LoadedAssetDictionary.Clear();
    }

    protected override void OnCreateSingleton() => Enabled = false;

    protected override void OnUpdate()
    {
        // Whoever asks for something from here on switches it on again.
        Enabled = m_LoadingInfoDictionary.Count > 0;
        onLoad.Invoke(Enabled);
        float progress = TakeLoaded();
        Answer();
        if (m_LoadingInfoDictionary.Count > 0)
        {
            onProgress.Invoke(m_LoadedCount, m_RequestCount, (progress + m_LoadedCount) / m_RequestCount);
        }
        else
        {
            m_LoadedCount = 0;
            m_RequestCount = 0;
        }
    }

    protected override void OnDestroySingleton() => UnloadAll();

    /// <summary>Templates stay: the next copy comes soon, and live ones draw with what they hold.</summary>
    private static void Forget<T>(string filepath, T? asset)
        where T : class
    {
        if (asset is not (null or Engine.GameObject) && EngineHost.Current.Content.Unload<T>(filepath))
        {
            (asset as Texture)?.Destroy();
        }
    }

    /// <summary>Keeps what has arrived; gives the progress of the others, added up.</summary>
    private float TakeLoaded()
    {
        float progress = 0;
        foreach (Request request in m_RequestList)
        {
            if (request.operation.IsDone)
            {
                m_LoadedCount++;
                m_LoadingInfoDictionary.Remove(request.filepath);
                LoadedAsset loaded = request.getLoaded();
                loaded.referencedCount = request.requestCount;
                m_LoadedAssetDictionary.Add(request.filepath, loaded);
            }
            else
            {
                progress += request.operation.Progress;
            }
        }

        m_RequestList.RemoveAll(static request => request.operation.IsDone);
        return progress;
    }

    private void Answer()
    {
        // Callbacks may ask for more: that waits for the next update.
        m_Answered.AddRange(m_OperationList.FindAll(waiting => m_LoadedAssetDictionary.ContainsKey(waiting.filepath)));
        m_OperationList.RemoveAll(waiting => m_LoadedAssetDictionary.ContainsKey(waiting.filepath));
        foreach (Waiting waiting in m_Answered)
        {
            Guard.Call(waiting.onFinish, m_LoadedAssetDictionary.GetValueOrDefault(waiting.filepath)?.asset);
        }

        m_Answered.Clear();
    }

    private sealed class LoadedAsset(object? asset, Action forget)
    {
        public object? asset { get; } = asset;

        public Action forget { get; } = forget;

        public int referencedCount { get; set; }
    }

    private sealed class Request(string filepath, Operation operation, Func<LoadedAsset> getLoaded)
    {
        public string filepath { get; } = filepath;

        public Operation operation { get; } = operation;

        public Func<LoadedAsset> getLoaded { get; } = getLoaded;

        public int requestCount { get; set; } = 1;
    }

    private sealed record Waiting(string filepath, Action<object?> onFinish);
}
