using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using Engine;
using Fwk.Graphics;

namespace Fwk.Core;

/// <summary>What screens and managers do with engine objects all the time: releasing what a variable holds, making copies of templates.</summary>
public static class Utilities
{
    /// <summary>Also true for what was destroyed.</summary>
    public static bool IsNull([NotNullWhen(false)] object? target) => target is null or EngineObject { IsDestroyed: true };

    public static void Destroy(EngineObject? target)
    {
        if (!target.IsNull())
        {
            target.Destroy();
        }
    }

    /// <summary>Destroys the object and empties the variable; one that holds a destroyed object keeps it.</summary>
    public static void SafeDestroy(ref GameObject? target)
    {
        if (!target.IsNull())
        {
            target.Destroy();
            target = null;
        }
    }

    /// <summary>Destroys the component's whole object and empties the variable.</summary>
    public static void SafeDestroy<T>(ref T? component)
        where T : Component
    {
        if (!component.IsNull())
        {
            component.GameObject.Destroy();
            component = null;
        }
    }

    /// <summary>Destroys at once what the renderer shows.</summary>
    public static void DestroyMesh(MeshRenderer renderer)
    {
        renderer.Mesh?.Destroy();
        renderer.Mesh = null;
    }

    /// <summary>Destroys at once what the collider is made of.</summary>
    public static void DestroyMesh(MeshCollider collider)
    {
        collider.Mesh?.Destroy();
        collider.Mesh = null;
    }

    /// <summary>A copy under the parent with the template's own placement; none of none.</summary>
    public static GameObject? Instantiate(GameObject? template, Transform? parent) =>
        template.IsNull() ? null : GameObject.Instantiate(template, parent);

    public static T? Instantiate<T>(GameObject? template, Transform? parent = null)
        where T : class => Instantiate(template, parent)?.GetComponent<T>();

    /// <summary>A copy under one of the roots of <see cref="UIRoot"/>.</summary>
    public static GameObject? InstantiateUI(GameObject? template, string rootName) =>
        Instantiate(template, UIRoot.instance?.FindRoot(rootName)?.Transform);

    public static T? InstantiateUI<T>(GameObject? template, string rootName)
        where T : class => InstantiateUI(template, rootName)?.GetComponent<T>();

    /// <summary>Templates are told from objects of a screen by having no parent.</summary>
    public static bool IsPrefab(GameObject target) => target.Transform.Parent is null;

    public static void SetLayerAll(Transform transform, int layer) => transform.GameObject.SetLayer(layer, withChildren: true);

    /// <summary>Only for the objects of the tree that have such a component.</summary>
    public static void SetLayerAll<T>(Transform transform, int layer)
        where T : class
    {
        if (transform.GetComponent<T>() is not null)
        {
            transform.GameObject.Layer = layer;
        }

        foreach (Transform child in transform.Children)
        {
            SetLayerAll<T>(child, layer);
        }
    }

    public static bool IsPointerOverEventSystem(int fingerId) => EngineHost.Current.Input.IsOverInterface(fingerId);

    /// <summary>Gives the object this one click listener, in place of any that was set here before.</summary>
    public static void AddPointerClickListener(GameObject target, Action<PointerEventData> onClick) =>
        (target.GetComponent<PointerClickListener>() ?? target.AddComponent<PointerClickListener>()).onClick = onClick;

    public static void SafeClear<TKey, TValue>(ref Dictionary<TKey, TValue>? dictionary)
        where TKey : notnull
    {
        dictionary?.Clear();
        dictionary = null;
    }

    public static void SafeClear<T>(ref HashSet<T>? set)
    {
        set?.Clear();
        set = null;
    }

    public static void SafeClear<T>(ref List<T>? list)
    {
        list?.Clear();
        list = null;
    }

    public static void SafeClear<T>(ref Queue<T>? queue)
    {
        queue?.Clear();
        queue = null;
    }

    public static void SafeClear<T>(ref Stack<T>? stack)
    {
        stack?.Clear();
        stack = null;
    }

    public static void CreateArray<T>(out T[] array, int count)
        where T : new()
    {
        array = new T[count];
        for (int i = 0; i < count; i++)
        {
            array[i] = new T();
        }
    }

    public static void CreateJaggedArray<T>(out T[][] array, int rows, int columns)
        where T : new()
    {
        array = new T[rows][];
        for (int i = 0; i < rows; i++)
        {
            CreateArray(out array[i], columns);
        }
    }

    public static void CreateRectangularArray<T>(out T[,] array, int rows, int columns)
        where T : new()
    {
        array = new T[rows, columns];
        for (int i = 0; i < rows; i++)
        {
            for (int k = 0; k < columns; k++)
            {
                array[i, k] = new T();
            }
        }
    }
}
