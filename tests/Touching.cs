using System;
using System.Numerics;
using Engine;

namespace Tests;

/// <summary>Plays the interface as a player does: finds an object by name, and fails when something else lies over it.</summary>
internal static class Touching
{
    /// <summary>Touches the middle of an object and lifts, over as many frames as that takes.</summary>
    /// <param name="host">What runs the interface.</param>
    /// <param name="name">An active object's, or "Panel/YesButton" for the one somewhere inside Panel.</param>
    public static void Tap(this EngineHost host, string name)
    {
        host.Press(name);
        host.Release();
    }

    /// <summary>An object of that name shows, nothing lies over it, and if it can be switched off it isn't.</summary>
    public static bool CanTap(string name) => Find(name) is { } target && target.GetComponent<Selectable>() is not { IsInteractable: false }
        && HitTest.Find(GetPlace(target))?.GameObject.Transform.IsChildOf(target.Transform) == true;

    public static void Press(this EngineHost host, string name)
    {
        GameObject target = host.FindShown(name);
        Vector2 place = GetPlace(target);
        GameObject? hit = HitTest.Find(place)?.GameObject;
        if (hit is null || !hit.Transform.IsChildOf(target.Transform))
        {
            throw new InvalidOperationException($"{target.Path} can't be touched at {place}: {(hit is null ? "nothing takes touches there" : $"{hit.Path} lies over it")}.");
        }

        host.Input.Press(0, place);
        host.Step();
    }

    /// <summary>Moves the pressed finger by so many canvas units, spread over some frames.</summary>
    public static void Drag(this EngineHost host, float x, float y, int frames = 4)
    {
        Vector2 start = host.Input.Fingers[0].Position;
        Vector2 way = new Vector2(x, y) * (host.Screen.Size.Y / Canvas.ReferenceSize.Y);
        for (int frame = 1; frame <= frames; frame++)
        {
            host.Input.Move(0, start + (way * frame / frames));
            host.Step();
        }
    }

    /// <summary>Moves the pressed finger onto an object.</summary>
    public static void DragTo(this EngineHost host, string name)
    {
        host.Input.Move(0, GetPlace(host.FindShown(name)));
        host.Step();
    }

    public static void Release(this EngineHost host)
    {
        host.Input.Release(0, host.Input.Fingers[0].Position);
        host.Step();
    }

    /// <summary>Presses and lifts a key.</summary>
    public static void Hit(this EngineHost host, Key key)
    {
        host.Input.KeyDown(key);
        host.Input.KeyUp(key);
        host.Step();
    }

    /// <summary>The active object of that name, or path of names.</summary>
    public static GameObject FindShown(this EngineHost host, string name) =>
        Find(name) ?? throw new InvalidOperationException($"No active object is named {name}; scene '{host.Scenes.Active.Name}'.");

    /// <summary>Where the middle of an object is on the screen.</summary>
    public static Vector2 GetPlace(GameObject target)
    {
        RectTransform rect = (RectTransform)target.Transform;
        return CanvasPlane.WorldToScreen(rect.TransformPoint(new Vector3(rect.Rect.Center, 0)), target.GetComponentInParent<Canvas>()?.Camera);
    }

    private static GameObject? Find(string name)
    {
        string[] names = name.Split('/');
        GameObject? found = GameObject.Find(names[0]);
        for (int i = 1; i < names.Length && found is not null; i++)
        {
            found = found.GetComponentsInChildren<Transform>().Find(inner => inner.Name == names[i])?.GameObject;
        }

        return found;
    }
}
