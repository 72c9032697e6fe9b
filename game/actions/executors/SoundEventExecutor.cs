/*
 * Asks for the sound when the event starts. Release and OnFinish stay empty, so breaking off the
 * action sends no stop.
 */
namespace App.ActionData.EventExecutors;

/// <summary>Plays a sound.</summary>
public sealed class SoundEventExecutor(SoundEventEntity entity, IReceiver receiver) : EventExecutor(entity, receiver)
{
    private readonly string m_SoundId = entity.soundId;

    public override void OnStart() => receiver.NotifyPlaySound(m_SoundId);
}
