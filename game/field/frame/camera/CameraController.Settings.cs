using System.Numerics;
using Engine;

namespace App.Field;

// How fast the rig follows, and how far it goes. Rates are shares of the way a second, distances game units, angles degrees.
public sealed partial class CameraController
{
    /// <summary>The point on the ground.</summary>
    public sealed class RootSetting
    {
        /// <summary>How far a pan of a pixel goes when the camera is far off.</summary>
        [Authored] public float AmountScalingMax;

        /// <summary>The same at the nearest.</summary>
        [Authored] public float AmountScalingMin;
        [Authored] public float AmountSmooth;

        /// <summary>While it follows someone.</summary>
        [Authored] public float AmountSmooth1;
        [Authored] public float AngleSmooth;
    }

    /// <summary>What turns about that point.</summary>
    public sealed class PivotSetting
    {
        /// <summary>Its height when the camera is far off.</summary>
        [Authored] public float AmountMax;

        /// <summary>The same at the nearest.</summary>
        [Authored] public float AmountMin;
        [Authored] public float AmountSmooth;

        /// <summary>The steepest pitch near the ground.</summary>
        [Authored] public float AngleMax;
        [Authored] public float AngleMin;

        /// <summary>The steepest pitch from farther up.</summary>
        [Authored] public float AngleMax2;
        [Authored] public float AngleMin2;

        /// <summary>Below this pitch it has its height also when nobody is followed.</summary>
        [Authored] public float AngleMin0;

        /// <summary>Degrees a pixel, for pitch and yaw.</summary>
        [Authored] public Vector2 AngleScaling;

        /// <summary>Degrees of yaw for each degree by which two fingers turn.</summary>
        [Authored] public float AngleScaling1;
        [Authored] public float AngleSmooth;
    }

    /// <summary>The camera at the end of its arm.</summary>
    public sealed class ViewpointSetting
    {
        [Authored] public float AmountMax;

        /// <summary>From here on the view is steep.</summary>
        [Authored] public float AmountMid;
        [Authored] public float AmountMin;

        /// <summary>The share of the distance that a pinch of a centimetre covers.</summary>
        [Authored] public float AmountScaling;
        [Authored] public float AmountSmooth;

        /// <summary>While a scene is played.</summary>
        [Authored] public float AmountSmooth1;
        [Authored] public float AngleSmooth;
    }

    public sealed class ShakeSetting
    {
        [Authored] public float PositionIntenseX;
        [Authored] public float PositionIntenseY;

        /// <summary>Seconds from one jolt to the next.</summary>
        [Authored] public float IntervalTime;
    }
}
