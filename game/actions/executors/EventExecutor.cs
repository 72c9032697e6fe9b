namespace App.ActionData.EventExecutors;

/// <summary>Tells the receiver of one event while an action plays.</summary>
public abstract class EventExecutor(EventEntity entity, IReceiver receiver)
{
    public float beginTime { get; } = entity.beginTime;

    public float endTime { get; } = entity.endTime;

    protected IReceiver receiver { get; } = receiver;

    /// <summary>Its action begins, perhaps not for the first time.</summary>
    public virtual void Prepare()
    {
    }

    /// <summary>The action is over or was broken off, whether the event has begun or not.</summary>
    public virtual void Release()
    {
    }

    public virtual void OnStart()
    {
    }

    public virtual void OnFinish()
    {
    }
}
