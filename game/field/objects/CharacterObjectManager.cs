using Engine;
using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the people of the field. Until there are any it hangs on the walker that stands in for the player.</summary>
public sealed class CharacterObjectManager : SingletonBehaviour<CharacterObjectManager>
{
    /// <summary>Nothing while that person isn't on the map.</summary>
    public Component? Get(string uniqId) => this;

    public void SetDisplayMode(DisplayMode displayMode)
    {
    }
}
