using System;

namespace App.UI;

/// <summary>As long as one is kept, the lines and counters before the map wait: what shows now needs the whole picture.</summary>
public sealed class HeldFeeds : IDisposable
{
    public HeldFeeds() => SetActive(false);

    public void Dispose() => SetActive(true);

    private static void SetActive(bool value)
    {
        AcquisitionLogManager.instance?.GameObject.SetActive(value);
        InformationLogManager.instance?.GameObject.SetActive(value);
    }
}
