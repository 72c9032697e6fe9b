namespace App.ActionData;

/// <summary>Starts a movement of the body.</summary>
public sealed class AnimationEventEntity : EventEntity
{
    /// <summary>The trigger of its animator.</summary>
    public string name { get; set; } = "";
}
