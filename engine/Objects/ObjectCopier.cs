using System;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

/// <summary>Copies trees of objects: authored fields only, references inside the tree to the copies, all others kept.</summary>
internal static class ObjectCopier
{
    public static GameObject Instantiate(GameObject original, Transform? parent)
    {
        Dictionary<EngineObject, EngineObject> copies = [];
        GameObject copy = Copy(original, copies);
        CopyFields(copies);
        if (parent is null)
        {
            copy.Name += "(Clone)";
            EngineHost.Current.Scenes.Active.Add(copy);
        }
        else
        {
            copy.Transform.Hang(parent);
        }

        ObjectLife.Wake(copy);
        return copy;
    }

    /// <summary>Copies several trees that name each other, then wakes them in order, under their own names.</summary>
    public static void InstantiateTogether(IReadOnlyList<GameObject> originals)
    {
        Dictionary<EngineObject, EngineObject> copies = [];
        List<GameObject> roots = [];
        foreach (GameObject original in originals)
        {
            roots.Add(Copy(original, copies));
        }

        CopyFields(copies);
        foreach (GameObject root in roots)
        {
            EngineHost.Current.Scenes.Active.Add(root);
        }

        foreach (GameObject root in roots)
        {
            ObjectLife.Wake(root);
        }
    }

    private static GameObject Copy(GameObject original, Dictionary<EngineObject, EngineObject> copies)
    {
        GameObject copy = GameObject.CreateCopy(original.Name, original.Transform is RectTransform);
        copy.SetActiveSilently(original.ActiveSelf);
        copy.Layer = original.Layer;
        copy.Transform.TakePlace(original.Transform);
        copies.Add(original, copy);
        copies.Add(original.Transform, copy.Transform);
        foreach (Component component in original.Components)
        {
            if (component is not Transform && !component.IsDestroyed)
            {
                Component twin = (Component)Activator.CreateInstance(component.GetType(), true)!;
                twin.SetEnabledSilently(component.Enabled);
                copy.AddSleeping(twin);
                copies.Add(component, twin);
            }
        }

        foreach (Transform child in original.Transform.Children)
        {
            Copy(child.GameObject, copies).Transform.Hang(copy.Transform);
        }

        return copy;
    }

    private static void CopyFields(Dictionary<EngineObject, EngineObject> copies)
    {
        foreach ((EngineObject original, EngineObject copy) in copies)
        {
            for (Type? type = original.GetType(); type is not null && original is Component; type = type.BaseType)
            {
                foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                {
                    if (field.IsDefined(typeof(AuthoredAttribute)))
                    {
                        object? value = field.GetValue(original);
                        field.SetValue(copy, value is EngineObject key && copies.TryGetValue(key, out EngineObject? twin) ? twin : value);
                    }
                }
            }
        }
    }
}
