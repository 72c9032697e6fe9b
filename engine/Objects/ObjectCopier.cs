/*
 * Builds whole trees of sleeping twins first and fills component fields second, so that a
 * reference to an object copied later already has its twin. Copy walks down a tree and SetTwin
 * notes each pair in s_Originals, which CopyTogether reads for the second pass and empties at the
 * end. Callers then place the copies in the scene or under a parent, and wake them last.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Copies trees of objects: authored fields only, references inside the tree to the copies, all others kept.</summary>
internal static class ObjectCopier
{
    /// <summary>What is being copied. Nothing wakes before it is empty again, so one list does.</summary>
    private static readonly List<EngineObject> s_Originals = [];

    public static GameObject Instantiate(GameObject original, Transform? parent)
    {
        GameObject copy = CopyTogether(original)[0];
        if (parent is null)
        {
            copy.Name += "(Clone)";
            EngineHost.Current.Scenes.Active.Add(copy);
        }
        else
        {
            copy.Transform.Hang(parent);
        }

        // Must follow the placing: Wake reads the parent or the scene to decide whether the copy
        // is active.
        ObjectLife.Wake(copy);
        return copy;
    }

    /// <summary>Copies several trees that name each other, then wakes them in order, under their own names.</summary>
    public static void InstantiateTogether(IReadOnlyList<GameObject> originals)
    {
        GameObject[] copies = CopyTogether([.. originals]);
        foreach (GameObject copy in copies)
        {
            EngineHost.Current.Scenes.Active.Add(copy);
        }

        // A second loop, so that callbacks of the first copy run when the last one is already
        // placed.
        foreach (GameObject copy in copies)
        {
            ObjectLife.Wake(copy);
        }
    }

    private static GameObject[] CopyTogether(params ReadOnlySpan<GameObject> originals)
    {
        try
        {
            GameObject[] copies = new GameObject[originals.Length];
            for (int i = 0; i < copies.Length; i++)
            {
                copies[i] = Copy(originals[i]);
            }

            // Only now does everything have its twin.
            foreach (EngineObject original in s_Originals)
            {
                // Transforms got their placement from TakePlace and their parent from Hang.
                if (original is Component component and not Transform)
                {
                    component.Type.CopyFields(component, component.Twin!);
                }
            }

            return copies;
        }
        finally
        {
            // Runs after a failure too, or twins left behind would mix with the next copy.
            foreach (EngineObject original in s_Originals)
            {
                original.Twin = null;
            }

            s_Originals.Clear();
        }
    }

    private static GameObject Copy(GameObject original)
    {
        GameObject copy = GameObject.CreateCopy(original.Name, original.Transform is RectTransform);
        copy.SetActiveSilently(original.ActiveSelf);
        copy.Layer = original.Layer;
        copy.Transform.TakePlace(original.Transform);
        SetTwin(original, copy);
        SetTwin(original.Transform, copy.Transform);
        foreach (Component component in original.ComponentList)
        {
            // The constructor has already made the Transform. The others keep their order, which
            // the generic GameObject.Instantiate counts on: with Transform, a destroyed component
            // and B, B is at index 1 in the copy.
            if (component is not Transform && !component.IsDestroyed)
            {
                Component twin = component.Type.Create();
                twin.SetEnabledSilently(component.Enabled);
                copy.AddSleeping(twin);
                SetTwin(component, twin);
            }
        }

        foreach (Transform child in original.Transform.Children)
        {
            Copy(child.GameObject).Transform.Hang(copy.Transform);
        }

        return copy;
    }

    private static void SetTwin(EngineObject original, EngineObject copy)
    {
        original.Twin = copy;
        s_Originals.Add(original);
    }
}
