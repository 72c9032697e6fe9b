/*
 * Serves as the receiver of its own actions: GetReceiver hands out this view, and the
 * notifications become animator triggers, effects at named nodes and sounds. Collisions, hits,
 * plain strings and the end of an animation have no effect here. When the body is there,
 * CreatedObject reads the length of the appeal clip, which SetTriggerForAppeal1 later returns.
 */
using System;
using App.ActionData;
using App.Field.Effects;
using App.Sound;
using Engine;
using Fwk.Core;

namespace App.Field.Models;

/// <summary>The body of a monster. On the map it does what its actions tell by itself.</summary>
public sealed class MonsterModelView : BaseModelView, IReceiver
{
    private const string AnimationOfAppeal1 = "Appeal_1";

    /// <summary>In seconds.</summary>
    private float m_LengthOfAppeal1 = 1;

    public void SetBoolForBadCondition(bool value)
    {
        // Entering fires a trigger besides setting the state; leaving only clears the state.
        // Passing true again fires the trigger again.
        if (value)
        {
            SetTrigger("BadConditionTrigger");
        }

        SetBool("BadConditionState", value);
    }

    /// <summary>Shows itself off, and tells how many seconds that takes.</summary>
    public float SetTriggerForAppeal1()
    {
        PlayAction("APPEAL");
        // Stays at 1 second when no clip matched, and is returned even if there is no action
        // player to play anything.
        return m_LengthOfAppeal1;
    }

    public void NotifyAnimationStart(string name) => SetTrigger(name);

    public void NotifyAnimationFinish(string name)
    {
    }

    public void NotifyCollisionStart(CollisionParameter collisionParameter)
    {
    }

    public void NotifyCollisionFinish(CollisionParameter collisionParameter)
    {
    }

    public void NotifyEffectStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName)
    {
        // An end node is looked up only for an effect that takes time to move; otherwise the
        // effect gets none.
        Transform? end = effectParameter.movingSetting is { time: > 0 } moving ? FindNode(moving.endNodeName) : null;
        EffectManager.CreateEffect(ref effectObject, effectParameter, FindNode(nodeName), end, -1);
    }

    public void NotifyEffectFinish(ref GameObject? effectObject) => EffectManager.DestroyEffect(ref effectObject, true);

    /// <summary>There is nobody to be hit.</summary>
    public void NotifyHitStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string soundId) => effectObject = null;

    public void NotifyHitFinish(ref GameObject? effectObject)
    {
    }

    public void NotifyParticleStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string argument) =>
        NotifyEffectStart(ref effectObject, effectParameter, nodeName);

    public void NotifyParticleFinish(ref GameObject? effectObject) => NotifyEffectFinish(ref effectObject);

    public void NotifyPlaySound(string soundId)
    {
        if (soundId.Length > 0)
        {
            SoundManager.instance.Play(soundId);
        }
    }

    public void NotifyString(string name)
    {
    }

    protected override string GetBodyModelDirectory() => "Prefabs/Objects/Monsters/";

    protected override IReceiver GetReceiver() => this;

    protected override bool IsNeedShadowModel() => true;

    protected override void CreatedObject(Animator? animator)
    {
        // Without an animator or controller the list is empty and the initial length stands.
        foreach (AnimationClip clip in animator?.Controller?.Clips ?? [])
        {
            // Compares the end of the name, so a prefix is allowed while "Appeal_10" doesn't
            // match. The first match wins.
            if (clip.Name.EndsWith(AnimationOfAppeal1, StringComparison.Ordinal))
            {
                m_LengthOfAppeal1 = clip.Length;
                return;
            }
        }
    }

    /// <summary>
    /// An empty name means no node and is not searched for.
    /// </summary>
    private Transform? FindNode(string nodeName) => nodeName.Length == 0 ? null : Transform.FindRecursively(nodeName);
}
