using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>Fits its rectangle to what the display's cut-outs leave free.</summary>
public sealed class SafeAreaBounds : Component
{
    /// <summary>In pixels; asked of the device at every call.</summary>
    public static Rect GetSafeArea()
    {
        ISafeArea device = EngineHost.Current.Devices.SafeArea;
        return new Rect(device.X, 0, device.Width, device.Height);
    }

    protected override void OnStart()
    {
        Rect area = GetSafeArea();
        Vector2 screen = EngineHost.Current.Screen.Size;
        RectTransform rect = (RectTransform)Transform;
        rect.AnchorMin = area.Min / screen;
        rect.AnchorMax = area.Max / screen;
    }
}
