using System.Numerics;

namespace App.ActionData;

/// <summary>Shows an effect.</summary>
public sealed class EffectEventEntity : EventEntity
{
    public string name { get; set; } = "";

    public Vector3 position { get; set; }

    public Quaternion rotation { get; set; } = Quaternion.Identity;

    public Vector3 scale { get; set; } = Vector3.One;

    /// <summary>The node at which it shows.</summary>
    public string partName { get; set; } = "";

    /// <summary>It goes where the node goes.</summary>
    public bool followTransition { get; set; }

    /// <summary>It turns as the node turns.</summary>
    public bool followRotation { get; set; }

    /// <summary>It stands upright and faces the camera.</summary>
    public bool objectVerticalBillboard { get; set; }
}
