namespace App.ActionData;

/// <summary>What somebody can do, as a file of actions tells it.</summary>
public sealed class ContentEntity
{
    public ActionEntity[] actionEntities { get; set; } = [];
}

/// <summary>One action by its name, and what happens during it.</summary>
public sealed class ActionEntity
{
    public string name { get; set; } = "";

    public SoundEventEntity[]? soundEventEntities { get; set; }
}

public sealed class SoundEventEntity
{
    /// <summary>A sound's id in the master data.</summary>
    public string soundId { get; set; } = "";
}
