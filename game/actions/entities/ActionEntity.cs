/*
 * Holds one action as plain data: Importer fills it, and Player hands it to its executor. Each
 * kind of event has its own list, empty until filled, so ContentEntity.GetEffectNames can walk
 * them without asking for null.
 */
namespace App.ActionData;

/// <summary>One action by its name, and what happens during it.</summary>
public sealed class ActionEntity
{
    /// <summary>
    /// Player finds it by exact, case-sensitive match; of two equal names in a file the first is
    /// kept.
    /// </summary>
    public string name { get; set; } = "";

    /// <summary>Seconds until it is over.</summary>
    public float totalTime { get; set; }

    public AnimationEventEntity[] animationEventEntities { get; set; } = [];

    public SoundEventEntity[] soundEventEntities { get; set; } = [];

    public CollisionEventEntity[] collisionEventEntities { get; set; } = [];

    public EffectEventEntity[] effectEventEntities { get; set; } = [];

    public FloatEventEntity[] floatEventEntities { get; set; } = [];

    public HitEventEntity[] hitEventEntities { get; set; } = [];

    public IntEventEntity[] intEventEntities { get; set; } = [];

    public ParticleEventEntity[] particleEventEntities { get; set; } = [];

    public StringEventEntity[] stringEventEntities { get; set; } = [];
}
