using System.Numerics;

namespace App.ActionData;

/// <summary>Shows an effect that may fly to another node.</summary>
public sealed class ParticleEventEntity : EventEntity
{
    public string name { get; set; } = "";

    /// <summary>What whoever plays the action does with it besides.</summary>
    public string argument { get; set; } = "";

    public Vector3 position { get; set; }

    public Quaternion rotation { get; set; } = Quaternion.Identity;

    public Vector3 scale { get; set; } = Vector3.One;

    /// <summary>The node at which it shows.</summary>
    public string partName { get; set; } = "";

    public bool followTransition { get; set; }

    public bool followRotation { get; set; }

    public bool objectVerticalBillboard { get; set; }

    /// <summary>Seconds of the flight; without any it stays.</summary>
    public float moveTime { get; set; }

    public string moveType { get; set; } = "";

    /// <summary>The node at which the flight ends.</summary>
    public string moveEnd { get; set; } = "";

    public bool lookDestination { get; set; }

    /// <summary>Only the height of the first one counts.</summary>
    public MovingPathNodeEntity[] moveMiddleNodes { get; set; } = [];

    /// <summary>From the last node to the end of the flight.</summary>
    public Vector3 destinationOffset { get; set; }
}
