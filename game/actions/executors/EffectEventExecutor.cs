/*
 * Shows one effect through the receiver, which gets the same slot by reference at start and end.
 * Release takes the same way as OnFinish, so the receiver may meet an empty slot.
 */
using Engine;

namespace App.ActionData.EventExecutors;

/// <summary>Shows an effect, and ends it.</summary>
public sealed class EffectEventExecutor(EffectEventEntity entity, IReceiver receiver) : EventExecutor(entity, receiver)
{
    private readonly EffectParameter m_EffectParameter = new(entity);
    private readonly string m_NodeName = entity.partName;
    private GameObject? m_EffectObject;

    /// <summary>
    /// The receiver may have put another name in during an earlier run; the entity still has the
    /// first one.
    /// </summary>
    public override void Prepare() => m_EffectParameter.name = entity.name;

    public override void Release() => OnFinish();

    public override void OnStart() => receiver.NotifyEffectStart(ref m_EffectObject, m_EffectParameter, m_NodeName);

    public override void OnFinish() => receiver.NotifyEffectFinish(ref m_EffectObject);
}
