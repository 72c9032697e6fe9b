using Engine;

namespace App.General;

/// <summary>Base of the cameras that draw beside the main one: they see as it does, into pictures of the <see cref="RenderTextureManager"/>.</summary>
public abstract class FieldCamera : Component
{
    protected Camera m_Camera = null!;

    public virtual void SetCameraParam(Camera camera)
    {
        m_Camera.FieldOfView = camera.FieldOfView;
        m_Camera.Near = camera.Near;
        m_Camera.Far = camera.Far;
    }

    /// <param name="manager">Has the pictures.</param>
    /// <param name="set">Whether there are any to draw into.</param>
    public abstract void OnChangeTargetBuffers(RenderTextureManager manager, bool set);

    protected override void OnCreate() => m_Camera = GetComponent<Camera>()!;

    protected override void OnStart() => RenderTextureManager.AddChangeTargetBuffers(OnChangeTargetBuffers);

    protected override void OnDestroy() => RenderTextureManager.RemoveOnChangeTargetBuffers(OnChangeTargetBuffers);

    /// <summary>Draws into one picture with the depths of another, or to the screen while there are none.</summary>
    protected void SetTarget(RenderTextureManager manager, bool set, RenderTextureManager.Kind color, RenderTextureManager.Kind depth) =>
        m_Camera.SetTarget(set ? manager.GetRenderTexture(color) : null, set ? manager.GetRenderTexture(depth) : null);
}
