namespace App.General;

/// <summary>Makes any other camera draw into the main picture.</summary>
public sealed class RenderTargetSetter : FieldCamera
{
    public override void OnChangeTargetBuffers(RenderTextureManager manager, bool set) =>
        SetTarget(manager, set, RenderTextureManager.Kind.Main, RenderTextureManager.Kind.DepthFull);
}
