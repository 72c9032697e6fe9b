/*
 * Carries out the player's action in a fight by handing it on to the screenplay. Attack results
 * and node transforms come straight from there, while a particle first goes through the base
 * class. Notifications of animations, collisions and strings throw a NotSupportedException with
 * the name of the entry, so action data for a player must not contain them.
 */
using System;
using App.ActionData;
using Engine;

namespace App.Sequence.Battle.Actions;

/// <summary>Does what the player's actions ask for. Nobody sees him fight: he has neither movements nor places to be hit.</summary>
public sealed class PlayerActionReceiver(IScreenplay screenplay) : ActionReceiver(screenplay)
{
    public override void NotifyAnimationStart(string name) => throw Refuse(name);

    public override void NotifyAnimationFinish(string name) => throw Refuse(name);

    public override void NotifyCollisionStart(CollisionParameter collisionParameter) => throw Refuse(collisionParameter.name);

    public override void NotifyCollisionFinish(CollisionParameter collisionParameter) => throw Refuse(collisionParameter.name);

    public override void NotifyParticleStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string argument)
    {
        // The base goes first because it can set effectObject through the ref; the screenplay then
        // gets whatever was left there, which may be null.
        base.NotifyParticleStart(ref effectObject, effectParameter, nodeName, argument);
        screenplay.SetParticle(effectObject, argument);
    }

    public override void NotifyString(string name) => throw Refuse(name);

    protected override void CalculateAttack(out bool success, out string effectName, out string soundName) =>
        screenplay.CalculatePlayerAttack(out success, out effectName, out soundName);

    protected override Transform? GetNode(string nodeName) => screenplay.GetCharacterNodeTransform(nodeName);

    /// <summary>
    /// Only builds the exception; the callers throw it.
    /// </summary>
    private static NotSupportedException Refuse(string name) => new($"A player's action can't have '{name}'.");
}
