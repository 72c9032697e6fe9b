using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>The camera of the field. Whoever owns the view places it each frame; its modes say what is drawn, and in how many steps.</summary>
[ExecutionOrder(kExecutionOrder)]
public sealed partial class MainCamera : SingletonBehaviour<MainCamera>
{
    /// <summary>What needs the place of the camera in late updates comes after this.</summary>
    public const int kExecutionOrder = 1000;

    [Authored] private PropCamera m_PropCamera = null!;
    [Authored] private MaskCamera m_MaskCamera = null!;
    [Authored] private FinalCamera m_FinalCamera = null!;
    [Authored] private TransparentCamera m_TransparentCamera = null!;
    [Authored] private CrossFadeCamera m_CrossFadeCamera = null!;

    private readonly Material m_Copy = new(Shader.Plain);
    private Camera m_MainCamera = null!;
    private RayCaster m_PhysicsRaycaster = null!;
    private Action<MainCamera>? m_OnLateUpdate;
    private Color m_Land;
    private Color m_Sea;
    private bool m_IsOverSea;

    public Transform cacheTransform => Transform;

    public Camera cacheCamera => m_MainCamera;

    /// <summary>Lets touches reach what stands on the field.</summary>
    public RayCaster physicsRaycaster => m_PhysicsRaycaster;

    /// <summary>The one listener is called each frame after all updates, to place the camera. It takes the place of any before.</summary>
    public static void SetListenerOfLateUpdate(Action<MainCamera>? listener)
    {
        if (instance is { } camera)
        {
            camera.m_OnLateUpdate = listener;
        }
    }

    public static void ResetListenerOfLateUpdate() => SetListenerOfLateUpdate(null);

    public static Action<MainCamera>? GetListenerOfLateUpdate() => instance?.m_OnLateUpdate;

    /// <summary>Stands where a viewpoint is, for this frame.</summary>
    /// <param name="viewpoint">The place, and which way it looks.</param>
    /// <param name="fieldOfView">In degrees.</param>
    /// <param name="takesTouches">Touches reach what stands on the field.</param>
    public void ShowFrom(Transform viewpoint, float fieldOfView, bool takesTouches = true)
    {
        Transform.Position = viewpoint.Position;
        Transform.Rotation = viewpoint.Rotation;
        m_MainCamera.FieldOfView = fieldOfView;
        m_PhysicsRaycaster.Enabled = takesTouches;
    }

    /// <param name="manager">Has the pictures.</param>
    /// <param name="set">Whether there are any to draw into.</param>
    public void OnChangeTargetBuffers(RenderTextureManager manager, bool set)
    {
        // Over the device's camera and in a fight others draw on the same screen.
        bool isSmall = m_IsMainCameraOnly && RenderTextureManager.isLowResolution && !IsMode(Mode.AugmentedReality | Mode.Battle);
        bool hasPicture = set && (!m_IsMainCameraOnly || isSmall);
        m_MainCamera.SetTarget(
            hasPicture ? manager.GetRenderTexture(RenderTextureManager.Kind.Main) : null,
            hasPicture ? manager.GetRenderTexture(RenderTextureManager.Kind.DepthFull) : null);
        m_MainCamera.Commands.Clear();
        if (set && isSmall)
        {
            m_MainCamera.Commands.AddBlitToScreen(manager.GetRenderTexture(RenderTextureManager.Kind.Main), m_Copy);
        }
    }

    public void SetGround(Color land, Color sea)
    {
        (m_Land, m_Sea) = (land, sea);
        ShowGround();
    }

    public void SetOverSea(bool value)
    {
        m_IsOverSea = value;
        ShowGround();
    }

    protected override void OnCreateSingleton()
    {
        m_MainCamera = GetComponent<Camera>()!;
        m_PhysicsRaycaster = GetComponent<RayCaster>()!;
        m_CullingMaskDefault = m_MainCamera.Layers;
        m_Land = m_Sea = m_MainCamera.Background;
    }

    protected override void OnStart()
    {
        RenderTextureManager.AddChangeTargetBuffers(OnChangeTargetBuffers);
        SetMode(Mode.None, true);
    }

    protected override void OnLateUpdate()
    {
        m_OnLateUpdate?.Invoke(this);
        if (!m_IsMainCameraOnly)
        {
            m_PropCamera.SetCameraParam(m_MainCamera);
            m_MaskCamera.SetCameraParam(m_MainCamera);
            m_TransparentCamera.SetCameraParam(m_MainCamera);
        }
    }

    protected override void OnDestroySingleton()
    {
        RenderTextureManager.RemoveOnChangeTargetBuffers(OnChangeTargetBuffers);
        m_Copy.Destroy();
    }

    private void ShowGround() => m_MainCamera.Background = m_IsOverSea ? m_Sea : m_Land;
}
