namespace Fwk.Audio;

/// <summary>Stands for a sound where there is no sound yet.</summary>
public sealed class NullHandle : IKitAudioHandle
{
    public string name => string.Empty;

    public string sheetName => string.Empty;

    public ushort[] categories => [];

    public uint playBack => 0;

    public void Stop()
    {
    }

    public void Pause()
    {
    }

    public void Resume()
    {
    }
}
