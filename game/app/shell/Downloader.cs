using System.Collections;
using Fwk.Core;

namespace App.General;

/// <summary>Prepares what the game downloads before the title. Nothing yet.</summary>
public sealed class Downloader : SingletonBehaviour<Downloader>
{
    /// <summary>Makes the local parts that every start needs.</summary>
    public IEnumerator Create()
    {
        yield return null;
    }
}
