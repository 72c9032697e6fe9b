/*
 * Queues one blit from the main picture into the prop picture, through a material that reads the
 * mask and both depth pictures. The blit is rebuilt when the target buffers change, while its area
 * is taken anew in each late update from MaskMesh, which must have run before.
 */
using Engine;

namespace App.General;

/// <summary>Cuts the props open that would hide the player. It sees nothing itself.</summary>
[ExecutionOrder(MaskMesh.kExecutionOrder + 1)]
public sealed class FinalCamera : FieldCamera
{
    [Authored] private Shader m_ShaderSuperimpose = null!;

    private Material m_MaterialSuperimpose = null!;

    public override void OnChangeTargetBuffers(RenderTextureManager manager, bool set)
    {
        // Cleared in either case, so that blits don't pile up and none keeps pictures that are
        // gone.
        m_Camera.Commands.Clear();
        if (set)
        {
            m_MaterialSuperimpose.SetTexture(ShaderPropertyId.maskTexId, manager.GetRenderTexture(RenderTextureManager.Kind.Mask));
            m_MaterialSuperimpose.SetTexture(ShaderPropertyId.depthTexId, manager.GetRenderTexture(RenderTextureManager.Kind.DepthFull));
            m_MaterialSuperimpose.SetTexture(ShaderPropertyId.maskDepthTexId, manager.GetRenderTexture(RenderTextureManager.Kind.DepthSmall));
            m_Camera.Commands.AddBlit(
                manager.GetRenderTexture(RenderTextureManager.Kind.Main), manager.GetRenderTexture(RenderTextureManager.Kind.Prop), m_MaterialSuperimpose);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_MaterialSuperimpose = new Material(m_ShaderSuperimpose);
    }

    protected override void OnLateUpdate() => m_Camera.Commands.Area = MaskMesh.instance?.area ?? default;

    protected override void OnDestroy()
    {
        // The base stops listening first, so no buffer change can reach the destroyed material.
        base.OnDestroy();
        m_MaterialSuperimpose.Destroy();
    }
}
