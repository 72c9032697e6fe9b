using System.Numerics;
using Engine;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Where the camera of a fight stands, from the monster's own place.</summary>
/// <param name="position">Before it, and so high.</param>
/// <param name="angle">Degrees by which the camera, which looks back at the monster, looks down.</param>
/// <param name="fieldOfView">Degrees from the lower to the upper edge.</param>
public sealed class CameraData(Vector3 position, float angle, float fieldOfView)
{
    public Vector3 position { get; } = position;

    public Quaternion rotation { get; } = Rotations.Euler(angle, 180, 0);

    public float fieldOfView { get; } = fieldOfView;
}
