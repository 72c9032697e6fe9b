using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>Makes a bar at the top higher by what the display's cut-outs take from it.</summary>
public sealed class SafeAreaHeader : Component
{
    protected override void OnStart()
    {
        float inset = EngineHost.Current.Screen.Size.Y - SafeAreaBounds.GetSafeArea().YMax;
        ((RectTransform)Transform).SizeDelta += new Vector2(0, inset / GameObject.GetComponentInParent<Canvas>(true)!.ScaleFactor);
    }
}
