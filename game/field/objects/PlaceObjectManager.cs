using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the places of the field. There are none yet.</summary>
public sealed class PlaceObjectManager : SingletonBehaviour<PlaceObjectManager>
{
    public void SetDisplayMode(DisplayMode displayMode)
    {
    }
}
