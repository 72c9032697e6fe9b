/*
 * Answers what a playing action asks of its surroundings: places that can be hit, results of
 * blows, nodes and the model's animation. Each place is drawn as a shape and kept in m_Collisions
 * until it is deactivated or DestroyCollisions clears them all. Nodes are looked up either in the
 * model itself or among the virtual nodes that Setup fills in. The animator, the speed and the
 * layers are shared with the rest of the class.
 */
using System.Collections.Generic;
using App.ActionData;
using App.UI;
using Engine;
using Fwk.Core;
using PrimitiveType = App.UI.PrimitiveRenderer.PrimitiveType;

namespace App.Sequence.Viewer.ActionViewer;

// What actions ask of the stage of a fight.
public sealed partial class ActionPlayer
{
    private const string Screen = Battle.IScreenplay.VirtualNodeNameOfScreen;

    private static readonly Dictionary<string, PrimitiveType> s_PrimitiveDictionary = new()
    {
        ["SPHERE"] = PrimitiveType.SPHERE,
        ["BOX"] = PrimitiveType.BOX,
        ["CAPSULE"] = PrimitiveType.CAPSULE,
    };

    private readonly Dictionary<CollisionParameter, PrimitiveRenderer> m_Collisions = [];
    /// <summary>
    /// Kept apart from the shapes, so that one activated later starts out as the switch was last
    /// set.
    /// </summary>
    private bool m_DisplayCollision = true;

    /// <summary>Whether places that can be hit show their edges.</summary>
    public bool displayCollision
    {
        set
        {
            m_DisplayCollision = value;
            foreach (PrimitiveRenderer shape in m_Collisions.Values)
            {
                shape.Enabled = value;
            }
        }
    }

    /// <summary>
    /// True only inside Release, while the executor is let go. An action that ends by itself leaves
    /// it false.
    /// </summary>
    public bool isEnd { get; private set; }

    public void ActivateMonsterCollision(CollisionParameter collisionParameter)
    {
        // Types other than these three are passed over without a shape.
        if (!s_PrimitiveDictionary.TryGetValue(collisionParameter.collisionType, out PrimitiveType type))
        {
            return;
        }

        // An earlier shape of the same parameter has to go first. Its entry is overwritten below,
        // and nothing could then find its object to destroy it.
        DeactivateMonsterCollision(collisionParameter);
        GameObject target = new(collisionParameter.name) { Layer = m_LayerMonster };
        // The parent comes before the place, rotation and scale, which are meant relative to the
        // part's node.
        target.Transform.SetParent(GetMonsterNodeTransform(collisionParameter.partName), false);
        target.Transform.LocalPosition = collisionParameter.position;
        target.Transform.LocalRotation = collisionParameter.rotation;
        target.Transform.LocalScale = collisionParameter.scale;
        PrimitiveRenderer shape = target.AddComponent<PrimitiveRenderer>();
        (shape.center, shape.size, shape.primitiveType, shape.Enabled) = (collisionParameter.center, collisionParameter.size, type, m_DisplayCollision);
        shape.lineColor = collisionParameter.name switch
        {
            "DAMAGE_UP" => new Color(1, 0, 0),
            "DAMAGE_DOWN" => new Color(0, 0, 1),
            _ => shape.lineColor,
        };
        m_Collisions[collisionParameter] = shape;
    }

    public void DeactivateMonsterCollision(CollisionParameter collisionParameter)
    {
        // The entry goes even when the shape was already destroyed, as happens when the model it
        // hangs on is gone.
        if (m_Collisions.Remove(collisionParameter, out PrimitiveRenderer? shape) && !shape.IsDestroyed)
        {
            shape.GameObject.Destroy();
        }
    }

    public void CalculateMonsterAttack(out bool success, out string effectName, out string soundName) => (success, effectName, soundName) = (true, "", "");

    public void CalculatePlayerAttack(out bool success, out string effectName, out string soundName) => (success, effectName, soundName) = (true, "", "");

    public Transform? GetCharacterNodeTransform(string nodeName) => m_Animator.IsNull() ? null : m_Animator.Transform.FindRecursively(nodeName);

    public Transform? GetMonsterNodeTransform(string nodeName) => GetCharacterNodeTransform(nodeName);

    public Transform? GetVirtualNodeTransform(string nodeName) => m_VirtualNodeDictionary.GetValueOrDefault(nodeName);

    /// <summary>
    /// Names other than the screen's get the monsters' layer, whether or not such a node exists.
    /// </summary>
    public int GetVirtualNodeLayer(string nodeName) => nodeName == Screen ? m_LayerScreenEffect : m_LayerMonster;

    public void PlayMonsterAnimation(string name)
    {
        if (m_Animator.IsNull())
        {
            return;
        }

        // Without interpolation the model is held at 0, and the method returns before any flag or
        // trigger is set.
        m_Animator.Speed = m_InterpolateAnimation ? m_Speed : 0;
        if (name is "Walk" or "Idle")
        {
            // A parameter of the animator, not the speed at which it plays: 1 for Walk, 0 for
            // Idle. Other names leave it as it was.
            m_Animator.SetNumber("Speed", name == "Walk" ? 1 : 0);
        }

        if (!m_InterpolateAnimation)
        {
            return;
        }

        // Set for each name, so that the next other animation also ends the bad condition.
        m_Animator.SetFlag("BadConditionState", name == "BadCondition");
        switch (name)
        {
            case "BadCondition":
                m_Animator.SetTrigger("BadConditionTrigger");
                break;

            case "Appeal_1":
                m_Animator.Play("Appeal");
                break;

            default:
                // Walk and Idle share the trigger "Idle"; the number set above tells them apart.
                m_Animator.SetTrigger(name == "Walk" ? "Idle" : name);
                break;
        }
    }

    public void FinishMonsterAnimation(string name)
    {
    }

    public void SetParticle(GameObject? go, string argument)
    {
    }

    public void SetStringEvent(string name)
    {
    }

    private void DestroyCollisions()
    {
        // Goes through a copy of the keys, since each call removes an entry from the dictionary.
        foreach (CollisionParameter parameter in new List<CollisionParameter>(m_Collisions.Keys))
        {
            DeactivateMonsterCollision(parameter);
        }
    }
}
