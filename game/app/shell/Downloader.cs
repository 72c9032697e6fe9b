using System.Collections;
using Fwk.Core;

namespace App.General;

/// <summary>Prepares what the game downloads before the title. Nothing yet.</summary>
public sealed class Downloader : SingletonBehaviour<Downloader>
{
    /// <summary>How many tables, bundles and archives this start needs; 0 until <see cref="LoadDataStart"/>.</summary>
    public int totalCount { get; private set; }

    public int loadedCount => 0;

    /// <summary>Makes the local parts that every start needs.</summary>
    public IEnumerator Create()
    {
        yield return null;
    }

    public bool IsLoadLocalEnd() => true;

    /// <summary>Waits for the cache of downloads, and empties it first when that was asked for.</summary>
    public IEnumerator WaitCache()
    {
        yield break;
    }

    /// <summary>Fetches the list of all bundles.</summary>
    public void LoadFirst()
    {
    }

    public bool IsLoadFirstEnd() => true;

    /// <summary>Starts all downloads together.</summary>
    public void LoadDataStart() => totalCount = 0;

    public bool IsLoadDataEnd() => true;

    /// <summary>Ends what was made here; the next start makes it anew.</summary>
    public new void Destroy()
    {
    }
}
