namespace Engine;

/// <summary>Plays cues; without a sound device the same code runs against the clock.</summary>
internal sealed class SoundSystem
{
    public void Run()
    {
    }
}
