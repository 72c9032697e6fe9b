using Engine;

namespace App.Field.Objects;

/// <summary>A monster on the map. It has no body yet.</summary>
public sealed class MonsterObjectController : Component, IBlock
{
    /// <summary>It can be seen, or has nothing to be seen.</summary>
    public bool IsViewEnabled() => true;

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);
}
