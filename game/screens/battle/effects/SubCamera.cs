using System.Numerics;
using App.Field;
using App.General;
using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>Leads the main camera from where the map was seen to the fight, and shakes it at blows. Whoever follows it may set off from what it shows last.</summary>
public sealed partial class SubCamera : Component
{
    [Authored] private Transform m_RootTransform = null!;
    [Authored] private Transform m_PivotTransform = null!;
    [Authored] private Transform m_ViewpointTransform = null!;
    [Authored] private TransformSetting m_RootSetting = new();
    [Authored] private TransformSetting m_PivotSetting = new();
    [Authored] private TransformSetting m_ViewpointSetting = new();
    [Authored] private ShakeSetting m_ViewpointShakeSetting = new();
    [Authored] private float m_FieldOfView = 60;

    private readonly Jolts m_Jolts = new();
    private Joint[] m_Joints = [];
    private bool m_IsShaking;
    private float m_ShakeDirection = 1;
    private Vector3 m_BackupPosition;
    private Quaternion m_BackupRotation = Quaternion.Identity;

    public Transform viewpointTransform => m_ViewpointTransform;

    /// <summary>Sets off for a new view.</summary>
    /// <param name="rootAmount">What it looks at.</param>
    /// <param name="pivotAngle">From where it looks: pitch and yaw.</param>
    /// <param name="viewpointAmount">Where it stands then.</param>
    /// <param name="viewpointAngle">How it is tilted there.</param>
    /// <param name="fieldOfView">In degrees, at once.</param>
    public void Setup(Vector3 rootAmount, Vector2 pivotAngle, Vector3 viewpointAmount, Vector2 viewpointAngle, float fieldOfView)
    {
        Vector3 pivotAmount = m_PivotTransform.LocalPosition;
        CameraBackup.LoadTransformTR(m_RootTransform, m_PivotTransform, m_ViewpointTransform);
        m_Joints =
        [
            new Joint(m_ViewpointTransform, m_ViewpointSetting, viewpointAmount, viewpointAngle),
            new Joint(m_PivotTransform, m_PivotSetting, pivotAmount, pivotAngle),
            new Joint(m_RootTransform, m_RootSetting, rootAmount, null),
        ];
        m_FieldOfView = fieldOfView;
        MainCamera.SetListenerOfLateUpdate(OnLateUpdate);
        Enabled = true;
    }

    /// <summary>While it shakes, it comes no nearer.</summary>
    public void Shake()
    {
        if (!m_IsShaking)
        {
            m_IsShaking = true;
            (m_BackupPosition, m_BackupRotation) = (m_ViewpointTransform.LocalPosition, m_ViewpointTransform.LocalRotation);
        }

        m_Jolts.Begin(m_ViewpointShakeSetting.TimeSeconds, m_ViewpointShakeSetting.TimeInterval);
    }

    protected override void OnCreate() => Enabled = false;

    protected override void OnUpdate()
    {
        if (m_IsShaking)
        {
            UpdateShake();
            return;
        }

        foreach (Joint joint in m_Joints)
        {
            joint.Update(Time.Delta);
        }
    }

    protected override void OnDestroy()
    {
        CameraBackup.SaveTransformTR(m_RootTransform, m_PivotTransform, m_ViewpointTransform);
        MainCamera.ResetListenerOfLateUpdate();
    }

    private void UpdateShake()
    {
        m_IsShaking = m_Jolts.Update(Time.Delta, m_ViewpointShakeSetting.TimeSeconds, m_ViewpointShakeSetting.TimeInterval, out float? strength);
        if (strength is { } most)
        {
            MoveViewpoint(EngineHost.Current.Random.Range(0, most) * m_ShakeDirection);
            m_ShakeDirection = -m_ShakeDirection;
        }
        else if (!m_IsShaking)
        {
            MoveViewpoint(0);
        }
    }

    /// <summary>Out of where it rests.</summary>
    private void MoveViewpoint(float jolt)
    {
        Vector3 way = Vector3.UnitY * jolt * m_ViewpointShakeSetting.PositionIntense;
        m_ViewpointTransform.LocalPosition = m_BackupPosition + Vector3.Transform(way, m_BackupRotation);
        m_ViewpointTransform.LocalRotation = m_BackupRotation * Rotations.Euler(0, 0, jolt * m_ViewpointShakeSetting.RotationIntense);
    }

    private void OnLateUpdate(MainCamera mainCamera) => mainCamera.ShowFrom(m_ViewpointTransform, m_FieldOfView, takesTouches: false);
}
