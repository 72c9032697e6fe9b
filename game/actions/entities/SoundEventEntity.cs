namespace App.ActionData;

/// <summary>Plays a sound.</summary>
public sealed class SoundEventEntity : EventEntity
{
    /// <summary>A sound's id in the master data.</summary>
    public string soundId { get; set; } = "";
}
