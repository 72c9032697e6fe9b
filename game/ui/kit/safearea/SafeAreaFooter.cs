using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>Makes a bar at the bottom higher by what the display's cut-outs take from it.</summary>
public sealed class SafeAreaFooter : Component
{
    protected override void OnStart()
    {
        float inset = SafeAreaBounds.GetSafeArea().Y;
        ((RectTransform)Transform).SizeDelta += new Vector2(0, inset / GameObject.GetComponentInParent<Canvas>(true)!.ScaleFactor);
    }
}
