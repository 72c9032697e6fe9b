/*
 * Lets the other camera draw into a texture and blits it over this camera's picture with a
 * material that holds the ratio. OnCreate has to run before Operate, as it finds the camera and
 * makes the material. The textures are made at the first real blend, replaced when the screen size
 * changes, and destroyed with the component.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.ImageEffect;

/// <summary>Blends the picture of the camera on its object with that of another one.</summary>
public sealed class Crossfade : Component
{
    [Authored] private Shader? m_Shader;

    private Camera m_Camera = null!;
    private Material? m_Material;
    private RenderTexture? m_RenderTexture;
    private RenderTexture? m_Depth;

    public Camera camera => m_Camera;

    /// <summary>0 shows this camera's picture alone, 1 the other's.</summary>
    public void Operate(Camera camera, float ratio)
    {
        // Each call adds its own blit, so without this they would pile up.
        m_Camera.Commands.Clear();
        // At 0.3 both cameras run; at 0 or 1 only one does.
        camera.Enabled = ratio > 0;
        m_Camera.Enabled = ratio < 1;
        // Without a material nothing can be blended, so the other camera draws to its default
        // target.
        if (ratio >= 1 || m_Material is null)
        {
            camera.SetTarget(null);
        }
        else if (ratio > 0)
        {
            FitTexture();
            camera.SetTarget(m_RenderTexture, m_Depth);
            m_Material.SetTexture("_SubTex", m_RenderTexture);
            m_Material.SetFloat("_Ratio", ratio);
            m_Camera.Commands.AddBlit(null, null, m_Material);
        }
    }

    protected override void OnCreate()
    {
        m_Camera = GetComponent<Camera>()!;
        if (m_Shader is null)
        {
            Enabled = false;
        }
        else
        {
            m_Material = new Material(m_Shader);
        }
    }

    protected override void OnDestroy()
    {
        m_Camera.Commands.Clear();
        m_Material?.Destroy();
        m_RenderTexture?.Destroy();
        m_Depth?.Destroy();
    }

    /// <summary>The other picture is as large as the screen, whose size a player may change.</summary>
    private void FitTexture()
    {
        Vector2 size = EngineHost.Current.Screen.Size;
        (int width, int height) = ((int)size.X, (int)size.Y);
        // Before the first blend the width is null, which differs from any number, so the textures
        // are made here too.
        if (m_RenderTexture?.Width != width || m_RenderTexture.Height != height)
        {
            m_RenderTexture?.Destroy();
            m_Depth?.Destroy();
            m_RenderTexture = new RenderTexture(width, height);
            m_Depth = new RenderTexture(width, height, TextureFormat.Depth);
        }
    }
}
