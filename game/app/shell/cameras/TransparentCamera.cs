using Engine;

namespace App.General;

/// <summary>Draws what is see-through over the composed picture, which then is complete and goes to the screen.</summary>
public sealed class TransparentCamera : FieldCamera
{
    private readonly Material m_Material = new(Shader.Plain);

    public void SetCullingMask(int mask) => m_Camera.Layers = mask;

    public override void OnChangeTargetBuffers(RenderTextureManager manager, bool set)
    {
        SetTarget(manager, set, RenderTextureManager.Kind.Prop, RenderTextureManager.Kind.DepthFull);
        m_Camera.Commands.Clear();
        if (set)
        {
            m_Camera.Commands.AddBlitToScreen(manager.GetRenderTexture(RenderTextureManager.Kind.Prop), m_Material);
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_Material.Destroy();
    }
}
