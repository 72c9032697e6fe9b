using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Fwk.Audio;
using Fwk.Core;

namespace App.Sound;

/// <summary>The game's one entry point for sound.</summary>
public sealed partial class SoundManager : Singleton<SoundManager>
{
    private const int MAX_3D_SE = 16;
    private const string SOUND_DIRECTORY_RESIDENT = "Sound/Resident/Android/";
    private const string SOUND_DIRECTORY_NON_RESIDENT = "Sound/NonResident/Android/";

    /// <summary>Seconds in which one piece of music makes way for the next.</summary>
    private const float MusicChange = 0.6f;

    private readonly List<SoundSource> m_3DSESourceList = [];
    private readonly HashSet<string> m_ResidentCueSheetHashSet = [];
    private KitAudioManager? m_KitAudioManager;
    private SoundSource? m_SESource;
    private SoundSource? m_VoiceSource;
    private SoundSource? m_BGMSource;
    private string m_AcfFileName = string.Empty;
    private float m_MasterVolume = 1;

    /// <summary>Makes ready what the game brings with it.</summary>
    /// <param name="residentACF">The file with the categories.</param>
    /// <param name="residentCueSheetList">The sheets that are built in.</param>
    public void Initialize(string residentACF, string[] residentCueSheetList)
    {
        if (m_KitAudioManager is not null || KitAudioManager.instance is not { } manager)
        {
            return;
        }

        m_KitAudioManager = manager;
        m_MasterVolume = 1;
        foreach (string sheet in residentCueSheetList)
        {
            m_ResidentCueSheetHashSet.Add(sheet);
            manager.LoadCueSheet(SOUND_DIRECTORY_RESIDENT + sheet, null);
        }

        m_BGMSource = CreateSource(Category.BGM);
        m_BGMSource.CrossFade = MusicChange;
        m_SESource = CreateSource(Category.SE);
        m_VoiceSource = CreateSource(Category.VOICE);
        m_AcfFileName = residentACF;
        RegisterACF(residentACF, true);
    }

    public void Release()
    {
        if (m_KitAudioManager is not { } manager)
        {
            return;
        }

        manager.UnregisterACF();
        manager.UnloadAllCueSheet();
        m_ResidentCueSheetHashSet.Clear();
        foreach (SoundSource? source in (SoundSource?[])[m_SESource, m_BGMSource, m_VoiceSource, .. m_3DSESourceList])
        {
            Utilities.Destroy(source?.GameObject);
        }

        (m_SESource, m_BGMSource, m_VoiceSource) = (null, null, null);
        m_3DSESourceList.Clear();
        m_Binder.UnbindAll();
        m_KitAudioManager = null;
    }

    public IKitAudioHandle? Play(string _id) => Play(_id, true);

    /// <summary>Nothing for an id that no sound has.</summary>
    /// <param name="_id">The sound's id in the master data.</param>
    /// <param name="_ignoreAlreadyPlaying">False lets a sound that plays already go on, and answers its handle.</param>
    public IKitAudioHandle? Play(string _id, bool _ignoreAlreadyPlaying) =>
        PlayFrom(GetSource, _id, _ignoreAlreadyPlaying);

    /// <summary>Plays at a place in the world.</summary>
    public IKitAudioHandle? Play(string _id, Vector3 targetPosition, bool _ignoreAlreadyPlaying) =>
        PlayFrom((_, _) => Get3DSESource(null, targetPosition), _id, _ignoreAlreadyPlaying);

    /// <summary>Plays where an object is, wherever it goes.</summary>
    public IKitAudioHandle? Play(string _id, Transform? target, bool _ignoreAlreadyPlaying) =>
        PlayFrom((_, _) => Get3DSESource(target, null), _id, _ignoreAlreadyPlaying);

    /// <summary>Plays a cue of a sheet that is ready, on any source.</summary>
    public IKitAudioHandle Play(string _cueName, string _cueSheetName, SoundSource _source, bool _ignoreAlreadyPlaying) =>
        m_KitAudioManager is not { } manager ? new NullHandle()
            : !_ignoreAlreadyPlaying && _source.IsPlaying && manager.GetPlayingHandle(_cueName, _cueSheetName) is { } playing ? playing
            : manager.Play(_cueName, _cueSheetName, _source);

    public void Stop()
    {
        StopSE();
        StopBGM();
        StopVoice();
    }

    public void StopSE() => m_SESource?.Stop();

    public void StopBGM() => m_BGMSource?.Stop();

    /// <summary>Sets how long music takes to fade out, in milliseconds; stops nothing.</summary>
    public void StopBGM(int ms)
    {
        if (m_BGMSource is not null)
        {
            m_BGMSource.CrossFade = ms / 1000f;
        }
    }

    public void StopVoice() => m_VoiceSource?.Stop();

    public void Pause(bool sw)
    {
        PauseSE(sw);
        PauseBGM(sw);
        PauseVoice(sw);
    }

    public void PauseSE(bool sw) => Pause(m_SESource, sw);

    public void PauseBGM(bool sw) => Pause(m_BGMSource, sw);

    public void PauseVoice(bool sw) => Pause(m_VoiceSource, sw);

    /// <summary>From 0 to 1.</summary>
    public void SetVolume(Category _category, float _volume) => m_KitAudioManager?.SetVolume(GetCategoryName(_category), _volume);

    public float GetVolume(Category _category) => m_KitAudioManager?.GetVolume(GetCategoryName(_category)) ?? 0;

    /// <summary>From 0 to 1, for all but sounds at places.</summary>
    public void SetMasterVolume(float _volume)
    {
        m_MasterVolume = Math.Clamp(_volume, 0, 1);
        foreach (SoundSource? source in (SoundSource?[])[m_SESource, m_BGMSource, m_VoiceSource])
        {
            if (source is not null)
            {
                source.Volume = m_MasterVolume;
            }
        }
    }

    private static string GetCategoryName(Category category) => category.ToString();

    private static void Pause(SoundSource? source, bool sw)
    {
        if (source is not null)
        {
            source.IsPaused = sw;
        }
    }

    private IKitAudioHandle? PlayFrom(Func<string, string, SoundSource> getSource, string id, bool ignoreAlreadyPlaying)
    {
        if (m_KitAudioManager is null)
        {
            return new NullHandle();
        }

        if (!GetSoundData(id, out string cueName, out string cueSheetName))
        {
            return null;
        }

        return Play(cueName, cueSheetName, getSource(cueName, cueSheetName), ignoreAlreadyPlaying);
    }

    /// <summary>Finds the cue of a sound and loads its sheet if need be.</summary>
    private bool GetSoundData(string id, out string cueName, out string cueSheetName)
    {
        if (!SoundUtilities.TryGetCueFromDatabase(id, out cueName, out string sheet))
        {
            cueSheetName = string.Empty;
            return false;
        }

        bool isResident = m_ResidentCueSheetHashSet.Contains(sheet);
        cueSheetName = (isResident ? SOUND_DIRECTORY_RESIDENT : SOUND_DIRECTORY_NON_RESIDENT) + sheet;
        return m_KitAudioManager?.GetCueSheet(cueSheetName) is not null || (!isResident && LoadCueSheet(sheet) is not null);
    }

    private SoundSource CreateSource(Category category)
    {
        SoundSource source = m_KitAudioManager!.CreateSource(GetCategoryName(category));
        source.Volume = m_MasterVolume;
        return source;
    }

    /// <summary>The source of the cue's category; a sound that belongs to several is an effect first.</summary>
    private SoundSource GetSource(string cueName, string cueSheetName)
    {
        IReadOnlyList<string> categories = m_KitAudioManager!.GetCueSheet(cueSheetName)?.FindCategories(cueName) ?? [];
        return Has(Category.SE) ? m_SESource! : Has(Category.BGM) ? m_BGMSource! : Has(Category.VOICE) ? m_VoiceSource! : m_SESource!;

        bool Has(Category category) => categories.Contains(GetCategoryName(category));
    }

    /// <summary>One that is silent, or a new one; when there are enough, the first has to change over.</summary>
    private SoundSource Get3DSESource(Transform? target, Vector3? position)
    {
        SoundSource? source = m_3DSESourceList.Find(one => !one.IsPlaying) ?? (m_3DSESourceList.Count < MAX_3D_SE ? null : m_3DSESourceList[0]);
        if (source is null)
        {
            source = CreateSource(Category.SE);
            source.GameObject.Name += "3D";
            source.IsPlaced = true;
            source.GameObject.AddComponent<SoundTransformSyncer>().Setup(source);
            m_3DSESourceList.Add(source);
        }

        SoundTransformSyncer syncer = source.GetComponent<SoundTransformSyncer>()!;
        syncer.target = target;
        syncer.UpdateTransform();
        source.Transform.Position = position ?? source.Transform.Position;
        return source;
    }
}
