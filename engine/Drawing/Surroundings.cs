using System;
using System.Numerics;

namespace Engine;

/// <summary>What a whole scene lies in: the light from everywhere, and the haze that takes far things in flat steps.</summary>
public sealed class Surroundings
{
    /// <summary>From where all light falls, as its viewer sees it: from the upper left front, whichever way the camera looks.</summary>
    private static readonly Vector3 s_LightWay = Vector3.Normalize(new Vector3(-0.45f, 0.8f, -0.4f));

    /// <summary>Comes on top of the lights; what no light reaches keeps its own colours.</summary>
    public Color Ambient { get; set; }

    /// <summary>What far things turn into. Its opacity is the most that it hides of them.</summary>
    public Color Haze { get; set; }

    public bool HasHaze { get; set; } = true;

    /// <summary>How far from the camera the first thing changes: behind the player, at whose feet an edge would lie otherwise.</summary>
    public float HazeStart { get; set; } = 180;

    /// <summary>From here on things change no more.</summary>
    public float HazeEnd { get; set; } = 400;

    public int HazeSteps { get; set; } = 7;

    /// <summary>Writes where the light falls from for a camera, how that stands, and the haze, as the shaders read them.</summary>
    internal void Describe(Camera camera, Span<Vector4> scene)
    {
        Vector3 eye = camera.Transform.Right;
        Vector3 right = new(eye.X, 0, eye.Z);
        right = right.LengthSquared() > 1e-6f ? Vector3.Normalize(right) : Vector3.UnitX;
        Vector3 way = (right * s_LightWay.X) + (Vector3.UnitY * s_LightWay.Y) + (Vector3.Cross(right, Vector3.UnitY) * s_LightWay.Z);
        scene[0] = new Vector4(way, HazeStart);
        scene[1] = new Vector4(eye, 1 / MathF.Max(HazeEnd - HazeStart, 1e-3f));
        scene[2] = new Vector4(camera.Transform.Up, Math.Max(HazeSteps, 1));
        scene[3] = new Vector4(camera.Transform.Forward, 0);
        scene[4] = HasHaze ? Haze.ToVector() : default;
    }
}
