using Engine;

namespace App.General;

/// <summary>Puts the pictures with and without props together, so that none hides the player. It sees nothing itself.</summary>
public sealed class FinalCamera : FieldCamera
{
    [Authored] private Shader m_ShaderSuperimpose = null!;

    private Material m_MaterialSuperimpose = null!;

    public override void OnChangeTargetBuffers(RenderTextureManager manager, bool set)
    {
        m_Camera.Commands.Clear();
        if (set)
        {
            m_MaterialSuperimpose.SetTexture(ShaderPropertyId.baseTexId, manager.GetRenderTexture(RenderTextureManager.Kind.Main));
            m_MaterialSuperimpose.SetTexture(ShaderPropertyId.maskTexId, manager.GetRenderTexture(RenderTextureManager.Kind.Mask));
            m_MaterialSuperimpose.SetTexture(ShaderPropertyId.depthTexId, manager.GetRenderTexture(RenderTextureManager.Kind.DepthFull));
            m_MaterialSuperimpose.SetTexture(ShaderPropertyId.maskDepthTexId, manager.GetRenderTexture(RenderTextureManager.Kind.DepthSmall));
            m_Camera.Commands.AddBlit(
                manager.GetRenderTexture(RenderTextureManager.Kind.Prop), manager.GetRenderTexture(RenderTextureManager.Kind.Superimpose), m_MaterialSuperimpose);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_MaterialSuperimpose = new Material(m_ShaderSuperimpose);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_MaterialSuperimpose.Destroy();
    }
}
