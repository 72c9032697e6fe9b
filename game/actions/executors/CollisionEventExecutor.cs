namespace App.ActionData.EventExecutors;

/// <summary>Opens a place that can be hit, and closes it.</summary>
public sealed class CollisionEventExecutor(CollisionEventEntity entity, IReceiver receiver) : EventExecutor(entity, receiver)
{
    private readonly CollisionParameter m_CollisionParameter = new(entity);

    public override void Release() => OnFinish();

    public override void OnStart() => receiver.NotifyCollisionStart(m_CollisionParameter);

    public override void OnFinish() => receiver.NotifyCollisionFinish(m_CollisionParameter);
}
