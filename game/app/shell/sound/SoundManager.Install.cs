using System;
using System.Collections;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json;
using App.Network;
using App.Network.Service;
using App.PackedFile;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Fwk.Serialization;

namespace App.Sound;

/// <remarks>The sound archives: a small one that tells how many packs there are, and the packs.</remarks>
public sealed partial class SoundManager
{
    private const string CPK_CONFIG_FILE = "config.cpk";
    private const string ConfigPath = SOUND_DIRECTORY_NON_RESIDENT + "config.txt";
    private const float TimeoutTime = 120;

    /// <summary>No version has more; a wrong number must not keep the game fetching.</summary>
    private const int MaxPackCount = 100;

    /// <summary>The archives to play from, in the order in which they were installed.</summary>
    private Binder m_Binder = new();

    /// <summary>Makes a sheet of the installed archives ready ahead of its first sound; nothing when they lack it.</summary>
    public CueSheet? LoadCueSheet(string _cueSheet) =>
        m_KitAudioManager?.LoadCueSheet(SOUND_DIRECTORY_NON_RESIDENT + _cueSheet, m_Binder.archives);

    public void UnloadCueSheet(string _cueSheet) => m_KitAudioManager?.UnloadCueSheet(SOUND_DIRECTORY_NON_RESIDENT + _cueSheet);

    /// <summary>Fetches what is missing of the sound archives of UserData.soundVersion and makes them ready to play from.</summary>
    /// <param name="onFinish">All are ready.</param>
    /// <param name="download">Brings one of them to the disk; without it the game's queue does.</param>
    public void Install(Action? onFinish, Func<UriAndFilePath, IEnumerator>? download = null) =>
        FileSystemManager.instance?.StartRoutine(InstallAll(UserData.instance.soundVersion, download ?? Download, onFinish));

    /// <summary>Deletes all installed archives. What was loaded from them still plays.</summary>
    public void ClearCache(Action? onFinish)
    {
        m_Binder.UnbindAll();
        FileSystemManager.ClearCache();
        onFinish.Call();
    }

    private static CPKConfig ReadConfig(Binder binder)
    {
        if (binder.LoadFile(ConfigPath) is { } bytes)
        {
            try
            {
                using StreamReader text = new(new MemoryStream(bytes), Encoding.Unicode);
                return new Json<CPKConfig>().Deserialize(text.ReadToEnd()) ?? new CPKConfig();
            }
            catch (JsonException exception)
            {
                Log.Warning($"The configuration of the sounds can't be read: {exception.Message}");
            }
        }

        return new CPKConfig();
    }

    private IEnumerator InstallAll(string version, Func<UriAndFilePath, IEnumerator> download, Action? onFinish)
    {
        FileSystemManager.ClearOldCache(version);
        Binder binder = new();

        // A version that is a hash is that of the configuration, which has the hashes of the packs.
        string? hash = version.Length == 32 && version.All(char.IsAsciiHexDigitLower) ? version : null;
        yield return Fetch(Locate(version, CPK_CONFIG_FILE), hash, download, binder);
        CPKConfig config = ReadConfig(binder);
        for (int i = 1; i <= Math.Min(config.packCount, MaxPackCount); i++)
        {
            yield return Fetch(Locate(version, $"pack{i}.cpk"), config.packHashes.ElementAtOrDefault(i - 1), download, binder);
        }

        m_Binder = binder;
        RegisterACF(m_AcfFileName, false);
        onFinish.Call();
    }

    private static UriAndFilePath Locate(string version, string name) => new(
        $"{NetworkConfig.GetSoundDataEndpoint()}/android/{Uri.EscapeDataString(version)}/{name}", FileSystemManager.GenerateInstallPath(version, name));

    /// <summary>Opens an archive on the disk. A missing one is downloaded first, a damaged or wrong one again, until there is one or the game ends.</summary>
    private static IEnumerator Fetch(UriAndFilePath file, string? hash, Func<UriAndFilePath, IEnumerator> download, Binder binder)
    {
        bool wasDownloaded = false;
        while (true)
        {
            if (file.IsExistFile())
            {
                string? error = null;
                yield return binder.Bind(file.installPath, told => error = told, hash);
                if (error is null)
                {
                    yield break;
                }

                Log.Warning($"{Path.GetFileName(file.installPath)} is fetched again: {error}");
                File.Delete(file.installPath);
            }

            if (wasDownloaded)
            {
                bool isAnswered = false;
                ShowRetryWindow(file.uri, () => isAnswered = true);
                yield return Wait.Until(() => isAnswered);
            }

            yield return download(file);
            wasDownloaded = true;
        }
    }

    private static IEnumerator Download(UriAndFilePath file)
    {
        bool isDone = false;
        ConnectionManager.instance?.File(
            file.uri, RequestHeader.CreateCommonHeader, null, file.installPath, _ => isDone = true, _ => isDone = true, null, TimeoutTime);
        yield return Wait.Until(() => isDone);
    }

    private static void ShowRetryWindow(string url, Action onRetry) => NetworkWindow.Entry(
        new BaseRequest.ErrorInfo(url, "Get", (int)BaseRequest.Error.SoundData, false, null, null)
        {
            message = Texts.Get("ERROR_GET_11003"),
        },
        NetworkWindow.Type.Retry,
        onRetry);

    private void RegisterACF(string acfFileName, bool isResident)
    {
        if (m_KitAudioManager is not { } manager || acfFileName.Length == 0)
        {
            return;
        }

        Stop();
        string path = (isResident ? SOUND_DIRECTORY_RESIDENT : SOUND_DIRECTORY_NON_RESIDENT) + acfFileName;
        if (manager.GetACF() != path)
        {
            manager.RegisterACF(path, isResident ? null : m_Binder.archives);
        }
    }
}
