using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Colours all solids. From where it falls belongs to the look and is the same everywhere; several lights add up, none is white.</summary>
public sealed class Light : Component
{
    [Authored] private Color m_Color = Color.White;

    public Color Color { get => m_Color; set => m_Color = value; }

    protected override void OnEnable() => EngineHost.Current.Drawing.Lights.Add(this);

    protected override void OnDisable() => EngineHost.Current.Drawing.Lights.Remove(this);

    /// <summary>What all lights together make of white.</summary>
    internal static Vector3 Mix(List<Light> lights)
    {
        if (lights.Count == 0)
        {
            return Vector3.One;
        }

        Vector3 sum = Vector3.Zero;
        foreach (Light light in lights)
        {
            sum += new Vector3(light.m_Color.R, light.m_Color.G, light.m_Color.B);
        }

        return Vector3.Min(sum, Vector3.One);
    }
}
