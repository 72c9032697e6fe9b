using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>The camera of the field. Whoever owns the view places it each frame; its modes say what is drawn, and in how many steps.</summary>
public sealed partial class MainCamera : SingletonBehaviour<MainCamera>
{
    private Camera m_MainCamera = null!;
    private RayCaster m_PhysicsRaycaster = null!;
    private Action<MainCamera>? m_OnLateUpdate;
    private Mode m_Mode;

    [Flags]
    public enum Mode
    {
        None = 0,

        /// <summary>The picture of the device's camera lies behind.</summary>
        AugmentedReality = 1,
        Battle = 2,

        /// <summary>The map is seen from high above.</summary>
        Flight = 4,

        /// <summary>The map is drawn scaled down, and blocks show how much of them was visited.</summary>
        Percent = 8,
        PlayerCreation = 16,
        RankBossAppearance = 32,
    }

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

    public void SetMode(Mode mode, bool on) => m_Mode = on ? m_Mode | mode : m_Mode & ~mode;

    /// <summary>Whether any of them is on.</summary>
    public bool IsMode(Mode mode) => (m_Mode & mode) != 0;

    public Mode GetMode() => m_Mode;

    protected override void OnCreateSingleton()
    {
        m_MainCamera = GetComponent<Camera>()!;
        m_PhysicsRaycaster = GetComponent<RayCaster>()!;
    }

    protected override void OnLateUpdate() => m_OnLateUpdate?.Invoke(this);
}
