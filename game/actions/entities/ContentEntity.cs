using System.Collections.Generic;
using System.Linq;

namespace App.ActionData;

/// <summary>What somebody can do, as a file of actions tells it. Whoever plays it only reads it.</summary>
public sealed class ContentEntity
{
    /// <summary>In the order of the file.</summary>
    public ActionEntity[] actionEntities { get; set; } = [];

    /// <summary>All effects that any of the actions shows, some more than once: to be loaded before it is played.</summary>
    public List<string> GetEffectNames()
    {
        List<string> names = new(256);
        foreach (ActionEntity action in actionEntities)
        {
            names.AddRange(action.effectEventEntities.Select(static entity => entity.name));
            names.AddRange(action.hitEventEntities.Select(static entity => entity.effectName));
            names.AddRange(action.particleEventEntities.Select(static entity => entity.name));
        }

        names.RemoveAll(string.IsNullOrEmpty);
        return names;
    }
}
