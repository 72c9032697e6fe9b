using Fwk.Core;

namespace App.General;

/// <summary>Owns the game's lifetime within the process, and what its start asks of the next one.</summary>
public sealed class AppManager : SingletonBehaviour<AppManager>
{
    /// <summary>Asks the next start-up to empty the download caches.</summary>
    public bool clearCache { get; set; }

    /// <summary>Starts the game anew from the logo, from wherever it is.</summary>
    public void HotReset()
    {
    }

    /// <summary>Destroys what the field keeps for reuse; there is no field yet.</summary>
    public void DestroyFieldObjects()
    {
    }
}
