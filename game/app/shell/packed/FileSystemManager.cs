using Fwk.Core;

namespace App.PackedFile;

/// <summary>Keeps downloaded archives on the device, a folder for each version.</summary>
public sealed class FileSystemManager : SingletonBehaviour<FileSystemManager>
{
    public bool isInitialized { get; private set; }

    public void Initialize() => isInitialized = true;

    /// <summary>Abandons what is under way, without an answer.</summary>
    public void Release()
    {
        isInitialized = false;
        StopAllRoutines();
    }
}
