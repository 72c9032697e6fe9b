using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>A named thing in the world: a place in the tree, an active switch, a layer and its components.</summary>
public sealed class GameObject : EngineObject
{
    private readonly List<Component> m_Components = [];
    private bool m_ActiveSelf = true;
    private int m_Layer;

    /// <summary>A new active object in the current scene, or below <paramref name="parent"/>.</summary>
    public GameObject(string name, Transform? parent = null, bool isRect = false)
        : this(name, isRect, isTemplate: false)
    {
        if (parent is null)
        {
            EngineHost.Current.Scenes.Active.Add(this);
            ObjectLife.Wake(this);
        }
        else
        {
            Transform.Hang(parent);
            ObjectLife.Wake(this);
        }
    }

    private GameObject(string name, bool isRect, bool isTemplate)
    {
        Name = name;
        IsTemplate = isTemplate;
        Transform = isRect ? new RectTransform() : new Transform();
        Transform.GameObject = this;
        m_Components.Add(Transform);
    }

    public Transform Transform { get; }

    /// <summary>Its own switch. See <see cref="IsActive"/> for whether it shows.</summary>
    public bool ActiveSelf => m_ActiveSelf;

    /// <summary>It and all above it are switched on, in a scene.</summary>
    public bool IsActive { get; internal set; }

    /// <summary>Read and copied, but never woken.</summary>
    public bool IsTemplate { get; private set; }

    public int Layer
    {
        get => m_Layer;
        set
        {
            if (m_Layer != value)
            {
                m_Layer = value;
                foreach (Component component in m_Components)
                {
                    component.OnLayerChanged();
                }
            }
        }
    }

    public IReadOnlyList<Component> Components => m_Components;

    /// <summary>The path from the outermost object, for messages.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.GameObject.Path}/{Name}" : Name;

    /// <summary>Set on outermost objects only.</summary>
    internal Scene? OwnScene { get; set; }

    internal List<Component> ComponentList => m_Components;

    /// <summary>One of its components has heard OnDestroy: too late to move it out of what ends.</summary>
    internal bool HasEnded { get; set; }

    /// <summary>An object that is only read and copied.</summary>
    public static GameObject CreateTemplate(string name, bool isRect) => new(name, isRect, isTemplate: true);

    /// <summary>A copy of a template or of a live object, under <paramref name="parent"/> with its own local placement.</summary>
    public static GameObject Instantiate(GameObject original, Transform? parent = null) => ObjectCopier.Instantiate(original, parent);

    public static T Instantiate<T>(T original, Transform? parent = null)
        where T : Component
    {
        // A copy leaves out what is destroyed.
        int index = original.GameObject.m_Components.TakeWhile(component => component != original).Count(component => !component.IsDestroyed);
        return (T)Instantiate(original.GameObject, parent).m_Components[index];
    }

    /// <summary>The first active object of that name in the scenes, or none.</summary>
    public static GameObject? Find(string name) => EngineHost.Current.Scenes.Find(name);

    public void SetActive(bool active)
    {
        if (m_ActiveSelf == active || IsDestroyed)
        {
            return;
        }

        m_ActiveSelf = active;
        if (!IsTemplate)
        {
            ObjectLife.OnSwitched(this);
        }
    }

    public void SetLayer(int layer, bool withChildren)
    {
        Layer = layer;
        if (withChildren)
        {
            foreach (Transform child in Transform.Children)
            {
                child.GameObject.SetLayer(layer, true);
            }
        }
    }

    public T AddComponent<T>()
        where T : Component, new() => (T)Add(new T());

    public Component AddComponent(Type type) => Add((Component)Activator.CreateInstance(type, true)!);

    /// <summary>The first component that is or implements <typeparamref name="T"/>, or none.</summary>
    public T? GetComponent<T>()
        where T : class
    {
        foreach (Component component in m_Components)
        {
            if (component is T found && !component.IsDestroyed)
            {
                return found;
            }
        }

        return null;
    }

    public T? GetComponentInParent<T>(bool includeInactive = false)
        where T : class
    {
        for (Transform? at = Transform; at is not null; at = at.Parent)
        {
            if ((includeInactive || at.GameObject.IsActive) && at.GameObject.GetComponent<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Looks at this object first, then down the tree, depth first.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if ((includeInactive || IsActive) && GetComponent<T>() is { } own)
        {
            return own;
        }

        foreach (Transform child in Transform.Children)
        {
            if (child.GameObject.GetComponentInChildren<T>(includeInactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false)
        where T : class
    {
        List<T> found = [];
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds them to a list that the caller keeps, in the order of the tree.</summary>
    public void GetComponentsInChildren<T>(List<T> into, bool includeInactive = false)
        where T : class
    {
        if (includeInactive || IsActive)
        {
            foreach (Component component in m_Components)
            {
                if (component is T found && !component.IsDestroyed)
                {
                    into.Add(found);
                }
            }
        }

        foreach (Transform child in Transform.Children)
        {
            child.GameObject.GetComponentsInChildren(into, includeInactive);
        }
    }

    public override void Destroy() => ObjectLife.Destroy(this);

    /// <summary>The switch as a template or a copy sets it, before the object lives.</summary>
    internal void SetActiveSilently(bool active) => m_ActiveSelf = active;

    /// <summary>A sleeping object that the copier fills and then wakes.</summary>
    internal static GameObject CreateCopy(string name, bool isRect) => new(name, isRect, isTemplate: false);

    /// <summary>Hangs a component on an object that doesn't live yet.</summary>
    internal void AddSleeping(Component component)
    {
        component.GameObject = this;
        m_Components.Add(component);
    }

    private Component Add(Component component)
    {
        AddSleeping(component);
        if (IsDestroyed)
        {
            component.Life = Life.Gone;
        }
        else if (!IsTemplate && m_ActiveSelf)
        {
            ObjectLife.Create(component);
            ObjectLife.Refresh(component);
        }

        return component;
    }
}
