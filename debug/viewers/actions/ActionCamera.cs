/*
 * Keeps a view given relative to a model and turns it into a place in the world whenever Place is
 * called; before Setup it leaves the camera alone.
 */
using System.Numerics;
using App.General;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Looks at the model as a fight does. It stands where it was last told to.</summary>
public sealed class ActionCamera : CameraLead
{
    private CameraData? m_CameraData;
    private Vector3 m_OffsetPosition;
    private Quaternion m_OffsetRotation;

    public void Setup(CameraData cameraData, Vector3 offsetPosition, Quaternion offsetRotation) =>
        (m_CameraData, m_OffsetPosition, m_OffsetRotation) = (cameraData, offsetPosition, offsetRotation);

    protected override void Place(MainCamera camera)
    {
        if (m_CameraData is { } data)
        {
            // Turned first, then moved: after a half turn about Y, (0, 2, 5) stands at (0, 2, -5)
            // from the offset.
            camera.cacheTransform.Position = Vector3.Transform(data.position, m_OffsetRotation) + m_OffsetPosition;
            camera.cacheTransform.Rotation = m_OffsetRotation * data.rotation;
            camera.cacheCamera.FieldOfView = data.fieldOfView;
        }
    }
}
