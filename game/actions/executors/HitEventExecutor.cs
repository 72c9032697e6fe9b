/*
 * Tells the receiver of a blow and then has its sound played. The effect's slot is lent by
 * reference at both ends, and Release ends it like OnFinish.
 */
using Engine;

namespace App.ActionData.EventExecutors;

/// <summary>Lets a blow land.</summary>
public sealed class HitEventExecutor(HitEventEntity entity, IReceiver receiver) : EventExecutor(entity, receiver)
{
    private readonly EffectParameter m_EffectParameter = new(entity);
    private readonly string m_NodeName = entity.nodeName;
    private readonly string m_SoundId = entity.soundId;
    private GameObject? m_EffectObject;

    /// <summary>
    /// An empty name leaves the choice to the receiver, so a choice from the last run must not
    /// stay.
    /// </summary>
    public override void Prepare() => m_EffectParameter.name = entity.effectName;

    public override void Release() => OnFinish();

    public override void OnStart()
    {
        receiver.NotifyHitStart(ref m_EffectObject, m_EffectParameter, m_NodeName, m_SoundId);
        // NotifyHitStart gets the id too, but playing it there would sound it twice.
        receiver.NotifyPlaySound(m_SoundId);
    }

    public override void OnFinish() => receiver.NotifyHitFinish(ref m_EffectObject);
}
