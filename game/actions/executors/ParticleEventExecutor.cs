/*
 * Shows an effect with its argument and flight through the receiver, and ends it by the same slot
 * from OnFinish or Release.
 */
using Engine;

namespace App.ActionData.EventExecutors;

/// <summary>Shows an effect that may fly, and ends it.</summary>
public sealed class ParticleEventExecutor(ParticleEventEntity entity, IReceiver receiver) : EventExecutor(entity, receiver)
{
    /// <summary>
    /// Built by the overload for particles, the one that adds a MovingSetting. It is reused for
    /// each run, and only its name can change.
    /// </summary>
    private readonly EffectParameter m_EffectParameter = new(entity);
    private readonly string m_NodeName = entity.partName;
    private readonly string m_Argument = entity.argument;
    private GameObject? m_EffectObject;

    public override void Prepare() => m_EffectParameter.name = entity.name;

    public override void Release() => OnFinish();

    public override void OnStart() => receiver.NotifyParticleStart(ref m_EffectObject, m_EffectParameter, m_NodeName, m_Argument);

    public override void OnFinish() => receiver.NotifyParticleFinish(ref m_EffectObject);
}
