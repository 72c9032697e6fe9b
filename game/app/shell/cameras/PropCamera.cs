using System;
using System.Numerics;
using Engine;

namespace App.General;

/// <summary>Draws the props over the main picture, which lies on a sheet right before it.</summary>
public sealed class PropCamera : FieldCamera
{
    /// <summary>So much larger than the view is the sheet: far from the origin nothing stands exactly where it ought to, and black would show beside it.</summary>
    private const float Margin = 2;

    /// <summary>Fills the view at a scale of one.</summary>
    [Authored] private Renderer m_Sheet = null!;

    public override void SetCameraParam(Camera camera)
    {
        base.SetCameraParam(camera);
        float distance = m_Camera.Near + 1;
        float height = Margin * distance * MathF.Tan(m_Camera.FieldOfView * (MathF.PI / 360));
        m_Sheet.Transform.LocalPosition = new Vector3(0, 0, distance);
        m_Sheet.Transform.LocalScale = new Vector3(height * m_Camera.PixelSize.X / m_Camera.PixelSize.Y, height, 1);
    }

    public override void OnChangeTargetBuffers(RenderTextureManager manager, bool set)
    {
        SetTarget(manager, set, RenderTextureManager.Kind.Prop, RenderTextureManager.Kind.DepthFull);
        m_Sheet.SetTexture(ShaderPropertyId.mainTexId, set ? manager.GetRenderTexture(RenderTextureManager.Kind.Main) : null);
        m_Sheet.Enabled = set;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Sheet.Enabled = false;
    }
}
