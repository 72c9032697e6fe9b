/*
 * Pairs a name with a number for a stretch of an action's time.
 */
namespace App.ActionData;

/// <summary>Carries a number.</summary>
public sealed class FloatEventEntity : EventEntity
{
    public string name { get; set; } = "";

    public float value { get; set; }
}
