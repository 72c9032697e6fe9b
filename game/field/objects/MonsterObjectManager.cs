using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the monsters of the field. There are none yet.</summary>
public sealed class MonsterObjectManager : SingletonBehaviour<MonsterObjectManager>
{
    public void SetDisplayMode(DisplayMode displayMode)
    {
    }

    /// <returns>Whether it was there.</returns>
    public bool SetInvisible(string uniqId) => false;

    /// <inheritdoc cref="SetInvisible"/>
    public bool SetVisible(string uniqId) => false;
}
