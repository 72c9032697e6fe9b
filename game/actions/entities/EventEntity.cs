namespace App.ActionData;

/// <summary>Something that begins and ends during an action; both in seconds from the action's start.</summary>
public abstract class EventEntity
{
    public float beginTime { get; set; }

    public float endTime { get; set; }

    /// <summary>The row in which an editor shows it.</summary>
    public int layer { get; set; }
}
