using System;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>Places the camera over the map. It doesn't move yet.</summary>
public sealed partial class CameraController : SingletonBehaviour<CameraController>
{
    [Authored] private Transform m_RootTransform = null!;
    [Authored] private Transform m_PivotTransform = null!;
    [Authored] private Transform m_ViewpointTransform = null!;
    [Authored] private Camera m_SubCamera = null!;

    private Transform? m_LookAtTransform;

    public enum TouchPhase
    {
        NONE,
        ONE,
        TWO,
    }

    /// <summary>Stands on the ground at the point looked at.</summary>
    public Transform root => m_RootTransform;

    /// <summary>Holds pitch and yaw.</summary>
    public Transform pivot => m_PivotTransform;

    /// <summary>Where the camera is.</summary>
    public Transform viewpoint => m_ViewpointTransform;

    /// <summary>Shows labels on the field.</summary>
    public Camera subCamera => m_SubCamera;

    public bool compassAndGyroMode { get; set; }

    /// <summary>With the compass on, the view turns with whom it follows.</summary>
    public bool followUpMode { get; set; }

    /// <summary>A scene is played: it moves slowly and may leave the map.</summary>
    public bool stagedMode { get; set; }

    /// <summary>Seen from above, two fingers never turn the view.</summary>
    public bool topViewMode { get; set; }

    /// <summary>The map is drawn scaled down around the root.</summary>
    public bool relativeMode => false;

    public bool isRootStopped => true;

    public bool isViewpointStopped => true;

    public TouchPhase touchPhase => TouchPhase.NONE;

    /// <summary>A tap still counts as one: no finger has dragged.</summary>
    public bool IsClickEnable => true;

    public bool isLookAtMode => lookAtTransform is not null;

    public Transform? lookAtTransform => m_LookAtTransform.IsNull() ? null : m_LookAtTransform;

    public int zoomLevelIndex => 10;

    public int maxZoomLevelIndex => 13;

    public int minZoomLevelIndex => 0;

    /// <summary>As near as the player may go.</summary>
    public bool isZoomLevelMax => false;

    public bool isZoomLevelMin => false;

    /// <summary>How far that view has been moved; zero otherwise.</summary>
    public Vector3 rootRelativePosition => default;

    /// <summary>The distance from which the map is seen, a negative number.</summary>
    public float viewPointParam_AmountZ => -140;

    /// <param name="enabled">Whether it places the camera.</param>
    /// <param name="input">Whether fingers move it.</param>
    public void SetEnabled(bool enabled, bool input)
    {
    }

    /// <summary>One step nearer or farther.</summary>
    public void ChangeZoomLevel(bool up)
    {
    }

    public void SetZoomLevelIndex(int zoomLevelIndex)
    {
    }

    /// <summary>Keeps the camera far enough off to see the blocks from above.</summary>
    public void SetNearViewLock(bool value, bool force)
    {
    }

    /// <summary>Follows someone until a finger pans.</summary>
    /// <param name="lookAtTransform">Whom.</param>
    /// <param name="followUpTransform">Whose heading the compass takes.</param>
    /// <param name="pivotRotationThresholdTransform">Above it on the screen, a drag turns the view the other way.</param>
    /// <param name="pivotOffsetEnable">Looks above the ground, such as at a face.</param>
    public void LookAt(Transform? lookAtTransform, Transform? followUpTransform, Transform? pivotRotationThresholdTransform, bool pivotOffsetEnable) =>
        m_LookAtTransform = lookAtTransform;

    /// <summary>Follows nobody.</summary>
    public void LookAt() => m_LookAtTransform = null;

    /// <summary>Looks at a place at once.</summary>
    /// <param name="position">Where.</param>
    /// <param name="shift">Also moves the view of a map that is scaled down.</param>
    public void SetRootAmount(Vector3 position, bool shift) => m_RootTransform.Position = position;

    /// <summary>Pitch and yaw, as they are now.</summary>
    public Vector2 GetPivotAngle() => default;

    /// <summary>Turns there.</summary>
    public void SetPivotAngle(Vector2 angle)
    {
    }

    /// <summary>Turns north to the top.</summary>
    public void ResetRotation()
    {
    }

    /// <summary>The one listener gets pitch and yaw, now and whenever they change.</summary>
    public void SetRotationChangedListener(Action<Vector2>? call) => call.Call(GetPivotAngle());

    public static void ResetRotationChangedListener() => instance?.SetRotationChangedListener(null);

    /// <summary>Where the compass points.</summary>
    public void SetViewRotation(Quaternion rotation)
    {
    }

    public void PlayShake()
    {
    }

    public void StopShake()
    {
    }
}
