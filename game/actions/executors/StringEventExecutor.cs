/*
 * Hands the event's name to the receiver at its start; its end is not told.
 */
namespace App.ActionData.EventExecutors;

/// <summary>Says a word.</summary>
public sealed class StringEventExecutor(StringEventEntity entity, IReceiver receiver) : EventExecutor(entity, receiver)
{
    private readonly string m_Name = entity.name;

    public override void OnStart() => receiver.NotifyString(m_Name);
}
