namespace App.General;

/// <summary>Draws where props must not hide the player.</summary>
public sealed class MaskCamera : FieldCamera
{
    public override void OnChangeTargetBuffers(RenderTextureManager manager, bool set) =>
        SetTarget(manager, set, RenderTextureManager.Kind.Mask, RenderTextureManager.Kind.DepthSmall);
}
