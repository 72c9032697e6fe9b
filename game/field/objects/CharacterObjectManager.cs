using Engine;
using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the people of the field. There are none yet.</summary>
public sealed class CharacterObjectManager : SingletonBehaviour<CharacterObjectManager>
{
    /// <summary>Nothing while that person isn't on the map.</summary>
    public Component? Get(string uniqId) => null;

    public void SetDisplayMode(DisplayMode displayMode)
    {
    }
}
