using System.IO;
using System.Linq;
using Engine;
using Fwk.Core;

namespace App.PackedFile;

/// <summary>Keeps downloaded archives on the device, a folder for each version. Routines that install something run on it.</summary>
public sealed class FileSystemManager : SingletonBehaviour<FileSystemManager>
{
    private const string FILE_SYSTEM_DIRECTORY = "PackedFileSystem";

    public static string installTargetPath => Path.Combine(EngineHost.Current.Options.CacheFolder, FILE_SYSTEM_DIRECTORY);

    public bool isInitialized { get; private set; }

    /// <summary>Where an archive of a version belongs. A server names versions: whatever it says, the path stays inside the folder.</summary>
    public static string GenerateInstallPath(string version, string relativePath) => Path.Combine(installTargetPath, GetFolderName(version), relativePath);

    /// <summary>Whether anything of a version is installed.</summary>
    public static bool ExistVersion(string version) => version.Length > 0 && Directory.Exists(GenerateInstallPath(version, string.Empty));

    /// <summary>Deletes all versions but one; without a version it keeps all.</summary>
    public static void ClearOldCache(string currentVersion)
    {
        if (currentVersion.Length > 0)
        {
            DeleteFolders(GetFolderName(currentVersion));
        }
    }

    public static void ClearCache() => DeleteFolders(string.Empty);

    public void Initialize() => isInitialized = true;

    /// <summary>Abandons what is under way, without an answer.</summary>
    public void Release()
    {
        isInitialized = false;
        StopAllRoutines();
    }

    private static string GetFolderName(string version) =>
        string.Concat(version.Select(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' ? letter : '_'));

    private static void DeleteFolders(string kept)
    {
        foreach (DirectoryInfo folder in new DirectoryInfo(installTargetPath) is { Exists: true } all ? all.GetDirectories() : [])
        {
            if (folder.Name != kept)
            {
                Guard.Call(() => folder.Delete(recursive: true));
            }
        }
    }
}
