using System;
using System.Numerics;

namespace Engine;

public static class RectLayoutExtensions
{
    /// <summary>Places at once what this frame's layout step would: where sizes are needed in the very same call.</summary>
    public static void LayoutNow(this RectTransform rect)
    {
        if (!rect.IsDestroyed)
        {
            EngineHost.Current.Layout.Run();
        }
    }

    /// <summary>What its components would like along an axis; its present size where none of them says.</summary>
    internal static float GetPreferredSize(this RectTransform rect, int axis)
    {
        if (rect.GetComponent<LayoutElement>() is { IsRunning: true } own && own.PreferredSize[axis] >= 0)
        {
            return own.PreferredSize[axis];
        }

        float size = -1;
        foreach (Component component in rect.GameObject.ComponentList)
        {
            if (component is ILayoutElement element && component.IsRunning)
            {
                size = float.Max(size, Ask(component, element)[axis]);
            }
        }

        return size < 0 ? rect.Rect.Size[axis] : size;
    }

    /// <summary>One that fails doesn't say.</summary>
    private static Vector2 Ask(Component component, ILayoutElement element)
    {
        try
        {
            return element.PreferredSize;
        }
        catch (Exception exception)
        {
            Log.Failure(component, nameof(ILayoutElement), exception);
            return new Vector2(-1);
        }
    }

    /// <summary>Gives it a size along an axis, whatever its anchors are.</summary>
    internal static void Resize(this RectTransform rect, int axis, float size)
    {
        Vector2 delta = rect.SizeDelta;
        delta[axis] += size - rect.Rect.Size[axis];
        rect.SizeDelta = delta;
    }

    /// <summary>Puts it as far from its parent's left (axis 0) or upper edge (axis 1), whatever its anchors are.</summary>
    internal static void MoveTo(this RectTransform rect, int axis, float distance)
    {
        Rect own = rect.Rect;
        Rect around = ((RectTransform)rect.Parent!).Rect;
        Vector2 position = rect.AnchoredPosition;
        position[axis] += axis == 0
            ? distance - (rect.LocalPosition.X + own.X - around.X)
            : around.YMax - distance - (rect.LocalPosition.Y + own.YMax);
        rect.AnchoredPosition = position;
    }

    /// <summary>The axis along which bars run: 0 for wide ones, 1 for high ones.</summary>
    internal static int GetLongerAxis(this RectTransform rect) => rect.Rect.Height > rect.Rect.Width ? 1 : 0;

    /// <summary>Spans a part of its parent along an axis, given in shares.</summary>
    internal static void Span(this RectTransform rect, int axis, float from, float to)
    {
        rect.Pin(axis, from, to);
        Vector2 size = rect.SizeDelta;
        size[axis] = 0;
        rect.SizeDelta = size;
    }

    /// <summary>Hangs it at a share of its parent along an axis; it keeps its own length there.</summary>
    internal static void Pin(this RectTransform rect, int axis, float at) => rect.Pin(axis, at, at);

    private static void Pin(this RectTransform rect, int axis, float from, float to)
    {
        (Vector2 min, Vector2 max, Vector2 position) = (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition);
        min[axis] = from;
        max[axis] = to;
        position[axis] = 0;
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (min, max, position);
    }
}
