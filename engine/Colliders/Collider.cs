using System.Numerics;

namespace Engine;

/// <summary>Base of the shapes that touches, rays and other colliders meet. None is ever in the way of anything.</summary>
public abstract class Collider : Component, ITransformWatcher
{
    private ColliderSystem? m_System;

    /// <summary>Where the system keeps it while it is switched on.</summary>
    internal int Slot { get; set; } = -1;

    /// <summary>Its place among those that the system still has to look at; -1 when it hasn't moved.</summary>
    internal int QueuePlace { get; set; } = -1;

    /// <summary>Its place, its size or its mesh has changed: it is looked at once, before anything meets it again.</summary>
    public void OnMoved() => m_System?.QueueMoved(this);

    /// <summary>Works out where it is in the world: the corners of the upright box around it.</summary>
    internal abstract (Vector3 Min, Vector3 Max) Place();

    /// <summary>How far a ray goes until it enters the shape; for ever or not a number when it doesn't.</summary>
    internal abstract float Hit(Vector3 origin, Vector3 direction);

    /// <summary>Whether it and a body have any point in common; rays alone meet a mesh.</summary>
    internal virtual bool Meets(in RoundBox body) => false;

    protected override void OnEnable()
    {
        m_System = EngineHost.Current.Colliders;
        m_System.Add(this);
        Transform.Watch(this);
        OnMoved();
    }

    protected override void OnDisable()
    {
        Transform.Unwatch(this);
        m_System?.Remove(this);
        m_System = null;
    }

    internal override void OnLayerChanged() => m_System?.SetLayer(this);
}
