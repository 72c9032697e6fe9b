using System.Numerics;

namespace App.ActionData;

/// <summary>The moment in which a blow lands.</summary>
public sealed class HitEventEntity : EventEntity
{
    /// <summary>The node at which it shows.</summary>
    public string nodeName { get; set; } = "";

    /// <summary>Without one, what is hit chooses the effect.</summary>
    public string effectName { get; set; } = "";

    public bool effectFollowTransition { get; set; }

    public bool effectFollowRotation { get; set; }

    public bool objectVerticalBillboard { get; set; }

    public Vector3 effectPosition { get; set; }

    public Quaternion effectRotation { get; set; } = Quaternion.Identity;

    public Vector3 effectScale { get; set; } = Vector3.One;

    public string soundId { get; set; } = "";
}
