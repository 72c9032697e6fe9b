using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Draws what its object shows once more with another material, such as its shadow on the ground (shader Shadow) or the white edge of a figure
/// that is cut out of paper (Rim).
/// </summary>
public sealed class Underlay : Renderer
{
    private Renderer? m_Upper;
    private Action? m_OnPlaced;

    internal override ReadOnlySpan<Vector4> Nodes => m_Upper is null ? default : m_Upper.Nodes;

    internal override ReadOnlySpan<Vector4> Copies => m_Upper is null ? default : m_Upper.Copies;

    internal override Matrix4x4 Place => m_Upper?.Place ?? Transform.WorldMatrix;

    protected override void OnEnable()
    {
        foreach (Component component in GameObject.ComponentList)
        {
            if (component is Renderer { IsDestroyed: false } and not Underlay)
            {
                m_Upper = (Renderer)component;
                m_Upper.Placed += m_OnPlaced ??= OnMoved;
                break;
            }
        }

        base.OnEnable();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        m_Upper?.Placed -= m_OnPlaced;
        m_Upper = null;
    }

    private protected override Vector4 FindSphere()
    {
        ShownMesh = m_Upper is { IsRunning: true } ? m_Upper.ShownMesh : null;

        // Shadows fall about as far as a thing is high.
        return m_Upper is null ? default : m_Upper.Sphere * new Vector4(1, 1, 1, 2);
    }
}
