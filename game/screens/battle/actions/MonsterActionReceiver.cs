/*
 * Connects the base's handling of action events to the monster's side of the screenplay:
 * animations, collisions, string events, attacks and nodes are each passed on to it.
 */
using App.ActionData;
using Engine;

namespace App.Sequence.Battle.Actions;

/// <summary>Does what the monster's actions ask for. Its blows show before the player's eyes.</summary>
public sealed class MonsterActionReceiver(IScreenplay screenplay) : ActionReceiver(screenplay)
{
    public override void NotifyAnimationStart(string name) => screenplay.PlayMonsterAnimation(name);

    public override void NotifyAnimationFinish(string name) => screenplay.FinishMonsterAnimation(name);

    public override void NotifyCollisionStart(CollisionParameter collisionParameter) => screenplay.ActivateMonsterCollision(collisionParameter);

    public override void NotifyCollisionFinish(CollisionParameter collisionParameter) => screenplay.DeactivateMonsterCollision(collisionParameter);

    public override void NotifyString(string name) => screenplay.SetStringEvent(name);

    /// <summary>
    /// The base calls this from NotifyHitStart, and shows and plays nothing if success comes back
    /// false.
    /// </summary>
    protected override void CalculateAttack(out bool success, out string effectName, out string soundName) =>
        screenplay.CalculateMonsterAttack(out success, out effectName, out soundName);

    protected override Transform? GetNode(string nodeName) => screenplay.GetMonsterNodeTransform(nodeName);

    /// <summary>
    /// Asked only if the action names no effect; its own node is then ignored. The base looks for
    /// this name in the monster's model first, then among the fight's nodes.
    /// </summary>
    protected override string ChooseNodeOfHit(string nodeName) => IScreenplay.VirtualNodeNameOfScreen;
}
