using Engine;

namespace App.Field;

/// <summary>What a <see cref="BlockManager{T1, T2}"/> hands out. Every component has the last two anyway.</summary>
public interface IBlock
{
    /// <summary>It is in use again, perhaps under another id.</summary>
    void Activate();

    /// <summary>It waits until it is needed again.</summary>
    void Deactivate();

    string Name { get; set; }

    GameObject GameObject { get; }
}
