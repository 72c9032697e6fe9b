using System.Numerics;
using Engine;

namespace Tests;

/// <summary>Base of tests that build a small interface in a canvas of 1080 by 1920.</summary>
public abstract class InterfaceTest : EngineTest
{
    protected InterfaceTest()
    {
        GameObject canvas = new("Canvas", null, isRect: true);
        canvas.AddComponent<Canvas>();
        Canvas = (RectTransform)canvas.Transform;
    }

    protected RectTransform Canvas { get; }

    /// <summary>An empty object, placed from the middle of its parent or of the canvas.</summary>
    protected RectTransform Make(string name, float width, float height, Transform? parent = null, float x = 0, float y = 0)
    {
        RectTransform rect = (RectTransform)new GameObject(name, parent ?? Canvas, isRect: true).Transform;
        rect.SizeDelta = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, y);
        return rect;
    }

    /// <summary>The same with a picture that takes touches.</summary>
    protected RectTransform MakeImage(string name, float width, float height, Transform? parent = null, float x = 0, float y = 0)
    {
        RectTransform rect = Make(name, width, height, parent, x, y);
        rect.GameObject.AddComponent<Image>();
        return rect;
    }
}

internal static class InterfaceTestExtensions
{
    public static RectTransform With<T>(this RectTransform rect)
        where T : Component, new()
    {
        rect.GameObject.AddComponent<T>();
        return rect;
    }
}
