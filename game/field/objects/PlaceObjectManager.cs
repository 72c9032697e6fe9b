using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the places of the field. There are none yet.</summary>
public sealed class PlaceObjectManager : SingletonBehaviour<PlaceObjectManager>
{
    public void SetDisplayMode(DisplayMode displayMode)
    {
    }

    /// <returns>Whether it was there.</returns>
    public bool SetInvisible(string uniqId) => false;

    /// <inheritdoc cref="SetInvisible"/>
    public bool SetVisible(string uniqId) => false;
}
