using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the monsters of the field. There are none yet.</summary>
public sealed class MonsterObjectManager : SingletonBehaviour<MonsterObjectManager>
{
    public void SetDisplayMode(DisplayMode displayMode)
    {
    }
}
