namespace App.ActionData;

/// <summary>Tells whoever plays the action a word.</summary>
public sealed class StringEventEntity : EventEntity
{
    public string name { get; set; } = "";
}
