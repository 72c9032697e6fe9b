using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the people of the field. There are none yet.</summary>
public sealed class CharacterObjectManager : SingletonBehaviour<CharacterObjectManager>
{
    public void SetDisplayMode(DisplayMode displayMode)
    {
    }
}
