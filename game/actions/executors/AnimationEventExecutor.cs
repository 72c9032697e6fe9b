/*
 * Passes a movement's start and end to the receiver. The end can be reached through OnFinish and
 * again through Release, so a flag lets one through per Prepare.
 */
namespace App.ActionData.EventExecutors;

/// <summary>Starts a movement, and tells once that it is over.</summary>
public sealed class AnimationEventExecutor(AnimationEventEntity entity, IReceiver receiver) : EventExecutor(entity, receiver)
{
    private readonly string m_Name = entity.name;
    /// <summary>
    /// False until an end was told, so a Release without any start still tells one.
    /// </summary>
    private bool m_Finished;

    public override void Prepare() => m_Finished = false;

    public override void Release() => OnFinish();

    public override void OnStart() => receiver.NotifyAnimationStart(m_Name);

    public override void OnFinish()
    {
        if (!m_Finished)
        {
            receiver.NotifyAnimationFinish(m_Name);
            m_Finished = true;
        }
    }
}
