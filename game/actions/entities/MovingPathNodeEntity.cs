using System.Numerics;

namespace App.ActionData;

/// <summary>A point through which an effect flies.</summary>
public sealed class MovingPathNodeEntity
{
    public float rate { get; set; }

    public Vector3 position { get; set; }
}
