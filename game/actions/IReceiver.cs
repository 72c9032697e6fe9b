using Engine;

namespace App.ActionData;

/// <summary>
/// Does what an action's events ask for. An end may come without a start, and twice: of an action that was broken off, and of one whose event was
/// over before it. The slot of an effect belongs to the event: filled at the start, emptied at the end.
/// </summary>
public interface IReceiver
{
    void NotifyAnimationStart(string name);

    /// <summary>Comes once.</summary>
    void NotifyAnimationFinish(string name);

    void NotifyCollisionStart(CollisionParameter collisionParameter);

    void NotifyCollisionFinish(CollisionParameter collisionParameter);

    void NotifyEffectStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName);

    void NotifyEffectFinish(ref GameObject? effectObject);

    /// <summary>The event's own sound is played by itself.</summary>
    void NotifyHitStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string soundId);

    void NotifyHitFinish(ref GameObject? effectObject);

    void NotifyParticleStart(ref GameObject? effectObject, EffectParameter effectParameter, string nodeName, string argument);

    void NotifyParticleFinish(ref GameObject? effectObject);

    void NotifyPlaySound(string soundId);

    void NotifyString(string name);
}
