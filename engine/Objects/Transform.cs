using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Place, turn and size of an object relative to its parent, and its children. Left-handed, y up, z forward, degrees.</summary>
public class Transform : Component
{
    private readonly List<Transform> m_Children = [];
    private List<ITransformWatcher>? m_Watchers;
    private protected Vector3 m_LocalPosition;
    private Quaternion m_LocalRotation = Quaternion.Identity;
    private Vector3 m_LocalScale = Vector3.One;
    private Matrix4x4 m_World = Matrix4x4.Identity;
    private bool m_IsStale = true;

    public Transform? Parent { get; private set; }

    public Transform Root => Parent is null ? this : Parent.Root;

    public ChildList Children => new(m_Children);

    public int ChildCount => m_Children.Count;

    public virtual Vector3 LocalPosition
    {
        get => m_LocalPosition;
        set
        {
            if (m_LocalPosition != value && !IsDestroyed)
            {
                m_LocalPosition = value;
                MarkStale();
            }
        }
    }

    public Quaternion LocalRotation
    {
        get => m_LocalRotation;
        set
        {
            if (m_LocalRotation != value && !IsDestroyed)
            {
                m_LocalRotation = value;
                MarkStale();
            }
        }
    }

    /// <summary>Degrees about x, y and z, each from 0 to 360, applied in the order z, x, y.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(LocalRotation);
        set => LocalRotation = Rotations.Euler(value);
    }

    public Vector3 LocalScale
    {
        get => m_LocalScale;
        set
        {
            if (m_LocalScale != value && !IsDestroyed)
            {
                m_LocalScale = value;
                MarkStale();
            }
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? LocalRotation : Parent.Rotation * LocalRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.Euler(value);
    }

    /// <summary>The size that its parents' scales add up to, right as long as none of them is skewed.</summary>
    public Vector3 WorldScale => Parent is null ? LocalScale : Parent.WorldScale * LocalScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>From this object's space to the world's; row vectors, as System.Numerics has them.</summary>
    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (m_IsStale)
            {
                Vector3 position = LocalPosition;
                Matrix4x4 local = Matrix4x4.CreateScale(m_LocalScale) * Matrix4x4.CreateFromQuaternion(m_LocalRotation);
                local.Translation = position;
                m_World = Parent is null ? local : local * Parent.WorldMatrix;
                m_IsStale = false;
            }

            return m_World;
        }
    }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is { } siblings && siblings.Remove(this))
            {
                siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
                Parent!.OnChildrenChanged();
                TellRehung();
            }
        }
    }

    private List<Transform>? Siblings => Parent?.m_Children;

    public Transform GetChild(int index) => m_Children[index];

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>A descendant by its path ("Panel/Icon"), or by its name among the children.</summary>
    public Transform? Find(string path)
    {
        int slash = path.IndexOf('/', StringComparison.Ordinal);
        ReadOnlySpan<char> name = slash < 0 ? path : path.AsSpan(0, slash);
        foreach (Transform child in m_Children)
        {
            if (name.SequenceEqual(child.GameObject.Name))
            {
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);
            }
        }

        return null;
    }

    public bool IsChildOf(Transform other)
    {
        for (Transform? at = this; at is not null; at = at.Parent)
        {
            if (at == other)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Hangs the object elsewhere, keeping its place in the world or its local numbers; without a parent it belongs to the scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (IsDestroyed || GameObject.HasEnded || (parent?.IsDestroyed ?? false) || (parent is not null && parent.IsChildOf(this)))
        {
            return;
        }

        if (parent == Parent && (parent is not null || GameObject.OwnScene is not null) && Life == Life.Alive)
        {
            return;
        }

        Vector3 position = default;
        Quaternion rotation = default;
        Vector3 scale = default;
        if (keepWorld)
        {
            (position, rotation, scale) = (Position, Rotation, WorldScale);
        }

        Detach();
        Hang(parent);
        if (parent is null && !GameObject.IsTemplate)
        {
            EngineHost.Current.Scenes.Active.Add(GameObject);
        }

        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            LocalScale = parent is null ? scale : Divide(scale, parent.WorldScale);
        }

        if (GameObject.IsTemplate)
        {
            return;
        }

        if (Life == Life.Ending)
        {
            ObjectLife.Revive(GameObject);
        }

        ObjectLife.RefreshTree(GameObject);
        TellRehung();
    }

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>From the world into this object's space; an axis scaled to zero gives zero.</summary>
    public Vector3 InverseTransformPoint(Vector3 world)
    {
        Vector3 inParent = Parent is null ? world : Parent.InverseTransformPoint(world);
        return Divide(Vector3.Transform(inParent - LocalPosition, Quaternion.Inverse(LocalRotation)), LocalScale);
    }

    public void LookAt(Vector3 target) => Rotation = Rotations.Look(target - Position, Vector3.UnitY);

    /// <summary>Calls the watcher once when the place changes, and again only after the world matrix was read.</summary>
    internal void Watch(ITransformWatcher watcher) => (m_Watchers ??= []).Add(watcher);

    internal void Unwatch(ITransformWatcher watcher) => m_Watchers?.Remove(watcher);

    /// <summary>Hangs it below a parent without waking anything: for the copier and the binder.</summary>
    internal void Hang(Transform? parent)
    {
        Parent = parent;
        if (parent is not null)
        {
            parent.m_Children.Add(this);
            parent.OnChildrenChanged();
        }

        OnParentChanged();
        MarkStale();
    }

    /// <summary>The same local place as another, before either lives.</summary>
    internal virtual void TakePlace(Transform other)
    {
        m_LocalPosition = other.m_LocalPosition;
        m_LocalRotation = other.m_LocalRotation;
        m_LocalScale = other.m_LocalScale;
    }

    internal void Detach()
    {
        if (Parent is { } parent)
        {
            parent.m_Children.Remove(this);
            parent.OnChildrenChanged();
        }
        else
        {
            GameObject.OwnScene?.Remove(GameObject);
        }
    }

    /// <summary>Its world matrix and all below it must be worked out anew when asked.</summary>
    private protected void MarkStale()
    {
        if (m_IsStale)
        {
            return;
        }

        m_IsStale = true;
        if (m_Watchers is not null)
        {
            foreach (ITransformWatcher watcher in m_Watchers)
            {
                watcher.OnMoved();
            }
        }

        foreach (Transform child in m_Children)
        {
            child.MarkStale();
        }
    }

    private void TellRehung()
    {
        List<Component> components = GameObject.ComponentList;
        for (int i = 0; i < components.Count; i++)
        {
            components[i].OnRehung();
        }

        foreach (Transform child in m_Children)
        {
            child.TellRehung();
        }
    }

    private protected virtual void OnParentChanged()
    {
    }

    /// <summary>A child came, went or changed its place in the order.</summary>
    private protected virtual void OnChildrenChanged()
    {
    }

    private static Vector3 Divide(Vector3 value, Vector3 by) =>
        new(by.X == 0 ? 0 : value.X / by.X, by.Y == 0 ? 0 : value.Y / by.Y, by.Z == 0 ? 0 : value.Z / by.Z);

    /// <summary>The children, for foreach without allocation. Changing them meanwhile is a fault, as in a list.</summary>
    public readonly struct ChildList(List<Transform> children)
    {
        public List<Transform>.Enumerator GetEnumerator() => children.GetEnumerator();
    }
}
