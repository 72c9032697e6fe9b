/*
 * Turns finger gestures into movements of three nested parts, root, pivot and viewport, and copies
 * the viewport's pose to the main camera. The gesture handlers only note an amount; Place applies
 * and forgets the notes in UpdateCamera before it writes to the camera, so a gesture shows in the
 * same frame. The public setters change the parts directly and show at the next Place.
 */
using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.GestureRecognizers;

namespace App.Sequence.Viewer;

/// <summary>Leads the main camera around a model: one finger turns the view, two move and pinch it. What the fingers do in a frame counts once.</summary>
public sealed class CameraController : CameraLead
{
    /// <summary>What is looked at.</summary>
    [Authored] private Transform m_Root = null!;

    /// <summary>Turns about that.</summary>
    [Authored] private Transform m_Pivot = null!;

    /// <summary>The camera's seat, as far from the pivot as its z says.</summary>
    [Authored] private Transform m_Viewport = null!;
    [Authored] private float m_CoeZoom = 10;
    [Authored] private float m_CoeRotate = 10;
    [Authored] private float m_CoeMove = 10;
    /// <summary>
    /// The lower limit must stay below the upper one: Math.Clamp throws if they are swapped, and
    /// ZoomRatio divides by their difference.
    /// </summary>
    [Authored] private float m_ZoomLowerLimit = 1;
    [Authored] private float m_ZoomUpperLimit = 200;
    [Authored] private float m_UpperAngle = 90;
    [Authored] private float m_LowerAngle = -90;

    /// <summary>
    /// Null means that there was no such gesture since the last Place; a later one replaces the
    /// amount instead of adding to it.
    /// </summary>
    private float? m_ZoomAmount;
    private Vector2? m_RotateAmount;
    private Vector2? m_MoveAmount;
    private float m_FoV = 60;
    private Pose m_InitialCache;

    public float zoom
    {
        get => m_Viewport.LocalPosition.Z;
        set => m_Viewport.LocalPosition = m_Viewport.LocalPosition with { Z = Math.Clamp(value, m_ZoomLowerLimit, m_ZoomUpperLimit) };
    }

    public Quaternion pivotRotation { get => m_Pivot.LocalRotation; set => m_Pivot.LocalRotation = value; }

    /// <summary>Without perspective it sees as much at the pivot as with it.</summary>
    public bool isOrthographic { get; set; }

    /// <summary>What is looked at, from the camera's own place.</summary>
    public Vector3 rootPosition { get => m_Root.LocalPosition; set => m_Root.LocalPosition = value; }

    public Transform viewPort => m_Viewport;

    /// <summary>Keeps the pose to which <see cref="ResetCamera"/> returns.</summary>
    public void RecordCamera() => m_InitialCache = new Pose(zoom, rootPosition, pivotRotation, m_FoV);

    /// <summary>
    /// Goes by position, so the order here must match the parameters of Pose.
    /// </summary>
    public void ResetCamera() => (zoom, rootPosition, pivotRotation, m_FoV) = m_InitialCache;

    public void OnDragToPivotRotation(FingerDragGesture gesture)
    {
        if (gesture.StartSelection is null && gesture.delta != Vector2.Zero)
        {
            // The axes are swapped: a drag up or down turns about x, one sideways about y.
            m_RotateAmount = new Vector2(gesture.delta.Y, gesture.delta.X);
        }
    }

    public void OnDragToRootPosition(MapControlGesture gesture)
    {
        if (gesture.StartSelection is null && gesture.drag.delta != Vector2.Zero)
        {
            // The root goes against the drag, so that the model seems to follow the fingers.
            m_MoveAmount = -gesture.drag.delta;
        }
    }

    public void OnPinchToViewpoint(MapControlGesture gesture)
    {
        if (gesture.StartSelection is null && gesture.pinch.delta != 0)
        {
            m_ZoomAmount = 2 * gesture.pinch.delta / EngineHost.Current.Screen.PixelsPerCentimeter;
        }
    }

    protected override void Place(MainCamera camera)
    {
        UpdateCamera(Time.UnscaledDelta);
        camera.cacheTransform.Position = m_Viewport.Position;
        camera.cacheTransform.Rotation = m_Viewport.Rotation;
        camera.cacheCamera.FieldOfView = m_FoV;
        camera.cacheCamera.Orthographic = isOrthographic;
        // Half the height seen at the pivot; pi / 360 halves the angle and makes it radians. 60
        // degrees at a zoom of 10 give about 5.77.
        camera.cacheCamera.OrthographicSize = zoom * MathF.Tan(m_FoV * (MathF.PI / 360));
    }

    protected override void OnCreate()
    {
        m_FoV = MainCamera.instance?.cacheCamera.FieldOfView ?? m_FoV;
        RecordCamera();
    }

    private void UpdateCamera(float deltaTime)
    {
        if (m_ZoomAmount is { } pinch)
        {
            zoom -= ZoomRatio() * m_CoeZoom * pinch * deltaTime;
        }

        if (m_RotateAmount is { } turn)
        {
            Rotate(turn * deltaTime);
        }

        if (m_MoveAmount is { } way)
        {
            Vector3 movement = (m_Viewport.Right * way.X) + (m_Viewport.Up * way.Y);
            // With limits of 1 and 200, a zoom of 100 moves at about half speed, and one of 10 at
            // the least ratio, 0.1.
            rootPosition += movement * (m_CoeMove * ZoomRatio() * deltaTime);
        }

        (m_ZoomAmount, m_RotateAmount, m_MoveAmount) = (null, null, null);
    }

    /// <summary>From near by everything goes more slowly.</summary>
    private float ZoomRatio() => Math.Clamp(zoom / (m_ZoomUpperLimit - m_ZoomLowerLimit), 0.1f, 1);

    private void Rotate(Vector2 amount)
    {
        Vector3 angles = m_Pivot.LocalEulerAngles;
        float pitch = angles.X + (amount.X * m_CoeRotate);
        // An angle just below zero may come as 355, which must become -5 first, or the clamp would
        // throw the view to the upper limit.
        pitch = Math.Clamp(pitch > 180 ? pitch - 360 : pitch, m_LowerAngle, m_UpperAngle);
        m_Pivot.LocalRotation = Rotations.Euler(pitch, angles.Y + (amount.Y * m_CoeRotate), angles.Z);
    }

    private readonly record struct Pose(float Zoom, Vector3 RootPosition, Quaternion PivotRotation, float FoV);
}
