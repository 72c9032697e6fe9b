using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>Places the camera over the map. It doesn't move yet.</summary>
public sealed class CameraController : SingletonBehaviour<CameraController>
{
    [Authored] private Transform m_RootTransform = null!;

    /// <summary>Stands on the ground at the point looked at.</summary>
    public Transform root => m_RootTransform;

    public bool isRootStopped => true;

    /// <summary>The map is drawn scaled down around the root.</summary>
    public bool relativeMode => false;

    /// <summary>How far that view has been moved; zero otherwise.</summary>
    public Vector3 rootRelativePosition => default;

    /// <summary>The distance from which the map is seen, a negative number.</summary>
    public float viewPointParam_AmountZ => -140;
}
