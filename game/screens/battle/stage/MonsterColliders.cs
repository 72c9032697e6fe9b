using System.Collections.Generic;
using App.ActionData;
using Engine;

namespace App.Sequence.Battle;

/// <summary>
/// The places at which strokes meet the monster. Where one of its actions follows another, they would be gone for a frame and a stroke would miss: so
/// a place goes only when no action has asked for it again two frames later.
/// </summary>
internal sealed class MonsterColliders
{
    private const int FramesToStay = 2;

    private readonly int m_Layer = Layers.Find("BattleInputCollision");
    private readonly Dictionary<CollisionParameter, Place> m_Places = new(4);

    /// <param name="parameter">The place.</param>
    /// <param name="node">On what it hangs.</param>
    public void Activate(CollisionParameter parameter, Transform? node)
    {
        if (!m_Places.TryGetValue(parameter, out Place? place))
        {
            if (Create(parameter) is not { } made)
            {
                return;
            }

            (made.Name, made.Layer) = (parameter.name, m_Layer);
            made.Transform.SetParent(node, false);
            (made.Transform.LocalPosition, made.Transform.LocalRotation, made.Transform.LocalScale) = (parameter.position, parameter.rotation, parameter.scale);
            m_Places[parameter] = place = new Place(made);
        }

        place.LastFrame = int.MaxValue;
        place.Target.SetActive(true);
    }

    public void Deactivate(CollisionParameter parameter)
    {
        if (m_Places.TryGetValue(parameter, out Place? place) && place.LastFrame == int.MaxValue)
        {
            place.LastFrame = Time.Frame + FramesToStay;
        }
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        foreach (Place place in m_Places.Values)
        {
            if (Time.Frame > place.LastFrame)
            {
                place.Target.SetActive(false);
            }
        }
    }

    public void Destroy()
    {
        foreach (Place place in m_Places.Values)
        {
            place.Target.Destroy();
        }

        m_Places.Clear();
    }

    private static GameObject? Create(CollisionParameter parameter)
    {
        GameObject target = new(parameter.collisionType);
        switch (parameter.collisionType)
        {
            case "BOX":
                BoxCollider box = target.AddComponent<BoxCollider>();
                (box.Center, box.Size) = (parameter.center, parameter.size);
                return target;

            case "CAPSULE":
                CapsuleCollider capsule = target.AddComponent<CapsuleCollider>();
                (capsule.Center, capsule.Height, capsule.Radius) = (parameter.center, parameter.size.Y, parameter.size.X);
                return target;

            case "SPHERE":
                SphereCollider sphere = target.AddComponent<SphereCollider>();
                (sphere.Center, sphere.Radius) = (parameter.center, parameter.size.X);
                return target;

            default:
                target.Destroy();
                return null;
        }
    }

    private sealed class Place(GameObject target)
    {
        public GameObject Target { get; } = target;

        /// <summary>The last one in which it is there.</summary>
        public int LastFrame { get; set; }
    }
}
