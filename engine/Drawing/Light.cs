using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Colours the solids on its layers. From where it falls belongs to the look; several lights add up, and what none reaches keeps its colours.</summary>
public sealed class Light : Component
{
    [Authored] private Color m_Color = Color.White;
    [Authored] private LayerMask m_Layers = -1;

    public Color Color { get => m_Color; set => m_Color = value; }

    /// <summary>One bit a layer.</summary>
    public int Layers { get => m_Layers; set => m_Layers = value; }

    protected override void OnEnable() => EngineHost.Current.Drawing.Lights.Add(this);

    protected override void OnDisable() => EngineHost.Current.Drawing.Lights.Remove(this);

    /// <summary>What all lights together make of white, layer by layer.</summary>
    internal static LayerColors Mix(List<Light> lights)
    {
        LayerColors mixed = default;
        for (int layer = 0; layer < 32; layer++)
        {
            mixed[layer] = Mix(lights, 1 << layer);
        }

        return mixed;
    }

    private static Vector3 Mix(List<Light> lights, int layer)
    {
        Vector3 sum = Vector3.Zero;
        bool isLit = false;
        foreach (Light light in lights)
        {
            if ((light.m_Layers & layer) != 0)
            {
                isLit = true;
                sum += PartsOf(light.m_Color);
            }
        }

        return isLit ? Vector3.Min(sum + PartsOf(EngineHost.Current.Surroundings.Ambient), Vector3.One) : Vector3.One;
    }

    private static Vector3 PartsOf(Color color) => new(color.R, color.G, color.B);
}
