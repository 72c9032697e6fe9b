using System.Numerics;
using Engine;

namespace App.Field.Icons;

/// <summary>Base of the icons that stand for things of the map when it is seen from above.</summary>
public abstract class IconRenderer : Component, IBlock
{
    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);

    /// <summary>Once a frame.</summary>
    internal virtual void UpdateIcon(Quaternion rotation) => Transform.Rotation = rotation;
}
