/*
 * Carries out the events of an action: effects, hits and particles all pass through CreateEffect,
 * which finds their node and hands them to EffectManager. Subclasses say whose attack is
 * calculated and whose model has the nodes; the screenplay answers for the fight itself. The
 * object made goes back through the ref parameter, and the caller passes it in again to the
 * matching finish method.
 */
using App.ActionData;
using App.Field.Effects;
using Engine;

namespace App.Sequence.Battle.Actions;

/// <summary>Base of what does what an action asks for in a fight: effects at its nodes, sounds, blows.</summary>
public abstract class ActionReceiver(IScreenplay screenplay) : IReceiver
{
    protected IScreenplay screenplay { get; } = screenplay;

    public abstract void NotifyAnimationStart(string name);

    public abstract void NotifyAnimationFinish(string name);

    public abstract void NotifyCollisionStart(CollisionParameter collisionParameter);

    public abstract void NotifyCollisionFinish(CollisionParameter collisionParameter);

    public void NotifyEffectStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName) =>
        CreateEffect(ref effectObject, effectParameter, nodeName);

    /// <summary>
    /// Once the fight has nothing left to show, isEnd forces the effect to end at once.
    /// </summary>
    public void NotifyEffectFinish(ref GameObject? effectObject) => EffectManager.DestroyEffect(ref effectObject, screenplay.isEnd);

    public void NotifyHitStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string soundId)
    {
        // Cleared first, so that after a miss the caller holds null and no earlier object.
        effectObject = null;
        // This lets the blow land or miss in the fight itself, so it has to run once for a hit,
        // even if nothing is shown.
        CalculateAttack(out bool success, out string effectName, out string soundName);
        if (!success)
        {
            return;
        }

        // Only the fight's own choice of effect may move to another node; an effect named by the
        // action stays at the action's node.
        if (effectParameter.name.Length == 0)
        {
            effectParameter.name = effectName;
            nodeName = ChooseNodeOfHit(nodeName);
        }

        CreateEffect(ref effectObject, effectParameter, nodeName);
        // Sound and effect fall back separately: an action that names only a sound keeps it beside
        // the fight's effect.
        NotifyPlaySound(soundId.Length > 0 ? soundId : soundName);
    }

    public void NotifyHitFinish(ref GameObject? effectObject) => NotifyEffectFinish(ref effectObject);

    public virtual void NotifyParticleStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string argument) =>
        CreateEffect(ref effectObject, effectParameter, nodeName);

    public void NotifyParticleFinish(ref GameObject? effectObject) => NotifyEffectFinish(ref effectObject);

    public void NotifyPlaySound(string soundId) => SoundWork.PlaySound(soundId);

    public abstract void NotifyString(string name);

    protected abstract void CalculateAttack(out bool success, out string effectName, out string soundName);

    /// <summary>A node of its own side's model.</summary>
    protected abstract Transform? GetNode(string nodeName);

    /// <summary>Where a blow shows that has no effect of its own.</summary>
    protected virtual string ChooseNodeOfHit(string nodeName) => nodeName;

    private void CreateEffect(ref GameObject? effectObject, EffectParameter parameter, string nodeName)
    {
        Transform? node = FindNode(nodeName);
        // An end node is looked up only for a movement that takes time; with a time of 0 the end
        // stays null.
        Transform? end = parameter.movingSetting is { time: > 0 } moving ? FindNode(moving.endNodeName) : null;
        EffectManager.CreateEffect(ref effectObject, parameter, node, end, screenplay.GetVirtualNodeLayer(nodeName));
        // A model's node may bear the same name, so the node found is compared with the fight's
        // own before scaling. Without the null test, two failed lookups would count as equal.
        if (node is not null && node == screenplay.GetVirtualNodeTransform(nodeName))
        {
            // The fight's own nodes are as large as the player needs to see what happens there.
            effectObject?.Transform.LocalScale *= node.WorldScale;
        }
    }

    /// <summary>
    /// The model's node comes first and hides one of the fight's with the same name. An empty name
    /// gives null without any lookup.
    /// </summary>
    private Transform? FindNode(string nodeName) =>
        nodeName.Length == 0 ? null : GetNode(nodeName) ?? screenplay.GetVirtualNodeTransform(nodeName);
}
