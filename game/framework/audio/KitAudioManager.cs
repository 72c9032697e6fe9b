using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Fwk.Core;

namespace Fwk.Audio;

/// <summary>Cue sheets by name, the sources that play them, and a handle for each cue that plays.</summary>
public sealed class KitAudioManager : SingletonBehaviour<KitAudioManager>
{
    private const string BuiltInFolder = "Sounds/";
    private const string CueSheetPrefix = "CueSheet_";

    private readonly List<KitAudioHandle> m_playingAudioHandles = [];
    private readonly List<SoundSource> m_pausedSources = [];
    private readonly Dictionary<string, CueSheet> m_cueSheetDictionary = [];
    private SoundSource? m_temporarySource;
    private string m_ACF = string.Empty;

    /// <summary>Tells of each cue that has ended or was stopped.</summary>
    public event Action<KitAudioHandle>? onAudioStopped;

    /// <summary>Nothing sounds while the game is in the background.</summary>
    public bool autoPause { get; set; } = true;

    /// <summary>Makes a sheet available; nothing when there is none of that name.</summary>
    /// <param name="_cueSheetName">Its folder.</param>
    /// <param name="binder">The archives that have it; without them it is built in.</param>
    public CueSheet? LoadCueSheet(string _cueSheetName, IReadOnlyList<Archive>? binder)
    {
        if (GetCueSheet(_cueSheetName) is { } loaded)
        {
            return loaded;
        }

        (string Path, byte[] Content)[] files = binder is null
            ? EngineHost.Current.Content.ReadFolder(GetBuiltInPath(_cueSheetName))
            : [.. binder.SelectMany(archive => archive.List(_cueSheetName))];
        return files.Length == 0 ? null : m_cueSheetDictionary[_cueSheetName] = EngineHost.Current.Sound.LoadSheet(files);
    }

    public CueSheet? GetCueSheet(string _name) => m_cueSheetDictionary.GetValueOrDefault(_name);

    public void UnloadCueSheet(string _cueSheetName) => m_cueSheetDictionary.Remove(_cueSheetName);

    public void UnloadAllCueSheet() => m_cueSheetDictionary.Clear();

    /// <summary>Some sheet isn't ready yet. Whoever asks for a cue of it waits.</summary>
    public bool IsLoadingAllCueSheet() => m_cueSheetDictionary.Values.Any(static sheet => !sheet.IsLoaded);

    /// <summary>Reads the list of categories.</summary>
    public void RegisterACF(string _acfPath, IReadOnlyList<Archive>? binder)
    {
        if (string.IsNullOrEmpty(_acfPath))
        {
            return;
        }

        m_ACF = _acfPath;
        byte[]? text = binder is null
            ? EngineHost.Current.Content.Read(GetBuiltInPath(_acfPath))
            : binder.Select(archive => archive.Find(_acfPath)).FirstOrDefault(found => found is not null);
        EngineHost.Current.Sound.SetCategories(_acfPath, text);
    }

    public void UnregisterACF()
    {
        m_ACF = string.Empty;
        EngineHost.Current.Sound.SetCategories(string.Empty, null);
    }

    /// <summary>Where the list of categories came from.</summary>
    public string GetACF() => m_ACF;

    public SoundCategory? GetCategoryInfo(string _name) => EngineHost.Current.Sound.Categories.FirstOrDefault(category => category.Name == _name);

    public SoundSource CreateSource(string _name)
    {
        GameObject target = new(_name);
        target.Transform.SetParent(Transform, false);
        return target.AddComponent<SoundSource>();
    }

    /// <summary>Starts a cue. One that its sheet lacks ends with the next frame.</summary>
    public KitAudioHandle Play(string _cueName, string _cueSheetName, SoundSource _source)
    {
        uint playBack = GetCueSheet(_cueSheetName) is { } sheet ? _source.Play(sheet, _cueName) : 0;
        KitAudioHandle handle = new(_cueName, _cueSheetName, GetCategories(_cueName, _cueSheetName), playBack);
        m_playingAudioHandles.Add(handle);
        return handle;
    }

    /// <summary>Starts a cue that needs no source of its own.</summary>
    public KitAudioHandle Play(string _cueName, string _cueSheetName)
    {
        if (m_temporarySource.IsNull())
        {
            m_temporarySource = new GameObject("Temporary Audio Souce").AddComponent<SoundSource>();
        }

        return Play(_cueName, _cueSheetName, m_temporarySource);
    }

    /// <summary>Lets all cues end, wherever they were started.</summary>
    public void Stop() => Stop(static _ => true);

    /// <summary>Lets the cues of a category end, also those that belong to others besides.</summary>
    public void Stop(string _category)
    {
        if (GetCategoryInfo(_category) is { } category)
        {
            Stop(category.Id);
        }
    }

    public void Stop(ushort _categoryID) => Stop(handle => HasCategory(handle, _categoryID));

    /// <summary>Holds all sources made here, or lets them go on.</summary>
    public void Pause(bool _sw)
    {
        foreach (SoundSource source in GameObject.GetComponentsInChildren<SoundSource>(true))
        {
            source.IsPaused = _sw;
        }
    }

    public void SetVolume(string _category, float _volume) => EngineHost.Current.Sound.SetVolume(_category, _volume);

    public float GetVolume(string _category) => EngineHost.Current.Sound.GetVolume(_category);

    /// <summary>The ids of the categories that a cue belongs to; none when there is no such cue.</summary>
    public ushort[] GetCategories(string _cueName, string _cueSheetName) =>
        [.. (GetCueSheet(_cueSheetName)?.FindCategories(_cueName) ?? []).Select(GetCategoryInfo).OfType<SoundCategory>().Select(category => category.Id)];

    public bool HasCategory(string _cueName, string _cueSheetName, ushort _categoryID) => GetCategories(_cueName, _cueSheetName).Contains(_categoryID);

    public bool HasCategory(IKitAudioHandle _handle, ushort _categoryID) => _handle.categories.Contains(_categoryID);

    public bool IsPlaying(string _cueName, string _cueSheetName) => GetPlayingHandle(_cueName, _cueSheetName) is not null;

    /// <summary>The oldest of that cue that still plays.</summary>
    public KitAudioHandle? GetPlayingHandle(string _cueName, string _cueSheetName) =>
        m_playingAudioHandles.Find(handle => handle.name == _cueName && handle.sheetName == _cueSheetName && !IsOver(handle));

    protected override void OnUpdate()
    {
        for (int i = m_playingAudioHandles.Count - 1; i >= 0; i--)
        {
            KitAudioHandle handle = m_playingAudioHandles[i];
            if (IsOver(handle))
            {
                m_playingAudioHandles.RemoveAt(i);
                onAudioStopped?.Invoke(handle);
            }
        }
    }

    /// <summary>What was silent already stays so when the game comes back.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused && autoPause)
        {
            m_pausedSources.AddRange(GameObject.GetComponentsInChildren<SoundSource>(true).Where(source => !source.IsPaused));
        }

        foreach (SoundSource source in m_pausedSources)
        {
            source.IsPaused = paused;
        }

        if (!paused)
        {
            m_pausedSources.Clear();
        }
    }

    private void Stop(Predicate<KitAudioHandle> isMeant)
    {
        foreach (KitAudioHandle handle in m_playingAudioHandles.FindAll(isMeant))
        {
            EngineHost.Current.Sound.Stop(handle.playBack);
        }
    }

    private static bool IsOver(KitAudioHandle handle) => EngineHost.Current.Sound.IsOver(handle.playBack);

    /// <summary>What is built in lies in the content folder, under the last part of its name.</summary>
    private static string GetBuiltInPath(string name) => BuiltInFolder + name[(name.LastIndexOf('/') + 1)..].Replace(CueSheetPrefix, string.Empty, StringComparison.Ordinal);
}
