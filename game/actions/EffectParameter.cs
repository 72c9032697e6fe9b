using System.Numerics;

namespace App.ActionData;

/// <summary>Which effect an event shows, and how it is held at its node.</summary>
public sealed class EffectParameter(
    string name, Vector3 position, Quaternion rotation, Vector3 scale, bool followPosition, bool followRotation, bool objectVerticalBillboard)
{
    public EffectParameter(EffectEventEntity entity)
        : this(entity.name, entity.position, entity.rotation, entity.scale, entity.followTransition, entity.followRotation, entity.objectVerticalBillboard)
    {
    }

    public EffectParameter(HitEventEntity entity)
        : this(
            entity.effectName, entity.effectPosition, entity.effectRotation, entity.effectScale, entity.effectFollowTransition, entity.effectFollowRotation,
            entity.objectVerticalBillboard)
    {
    }

    public EffectParameter(ParticleEventEntity entity)
        : this(entity.name, entity.position, entity.rotation, entity.scale, entity.followTransition, entity.followRotation, entity.objectVerticalBillboard) =>
        movingSetting = new MovingSetting(
            entity.moveTime, entity.moveMiddleNodes is [var first, ..] ? first.position.Y : 0, entity.destinationOffset, entity.moveEnd);

    /// <summary>A receiver may choose another before it shows it.</summary>
    public string name { get; set; } = name;

    public Vector3 position { get; } = position;

    public Quaternion rotation { get; } = rotation;

    public Vector3 scale { get; } = scale;

    public bool followPosition { get; } = followPosition;

    public bool followRotation { get; } = followRotation;

    /// <summary>It stands upright and faces the camera.</summary>
    public bool objectVerticalBillboard { get; } = objectVerticalBillboard;

    /// <summary>None for what doesn't fly.</summary>
    public MovingSetting? movingSetting { get; }

    public override string ToString() =>
        string.Join(',', name, position, rotation, scale, followPosition, followRotation, objectVerticalBillboard);

    /// <summary>A flight.</summary>
    /// <param name="time">Its seconds; without any there is none.</param>
    /// <param name="height">By how much its middle is raised.</param>
    /// <param name="endNodeOffset">From the node to its end.</param>
    /// <param name="endNodeName">The node where it ends.</param>
    public sealed class MovingSetting(float time, float height, Vector3 endNodeOffset, string endNodeName)
    {
        public float time { get; } = time;

        public float height { get; } = height;

        public Vector3 endNodeOffset { get; } = endNodeOffset;

        public string endNodeName { get; } = endNodeName;
    }
}
