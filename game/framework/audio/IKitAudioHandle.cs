namespace Fwk.Audio;

/// <summary>One cue that was started.</summary>
public interface IKitAudioHandle
{
    string name { get; }

    string sheetName { get; }

    /// <summary>The ids of the categories that the cue belongs to.</summary>
    ushort[] categories { get; }

    /// <summary>The id by which the host's sounds know it; 0 is none.</summary>
    uint playBack { get; }

    void Stop();

    void Pause();

    void Resume();
}
