namespace App.ActionData;

/// <summary>Carries a whole number.</summary>
public sealed class IntEventEntity : EventEntity
{
    public string name { get; set; } = "";

    public int value { get; set; }
}
