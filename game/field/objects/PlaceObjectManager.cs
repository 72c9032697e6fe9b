using System.Numerics;
using App.Data;
using Fwk.Core;

namespace App.Field.Objects;

/// <summary>Owns the places of the field. There are none yet.</summary>
public sealed class PlaceObjectManager : SingletonBehaviour<PlaceObjectManager>
{
    public void SetDisplayMode(DisplayMode displayMode)
    {
    }

    /// <param name="uniqId">The place.</param>
    /// <param name="name">What it is called.</param>
    /// <param name="blockPlaceData">What can be done there.</param>
    /// <param name="active">It is open.</param>
    /// <param name="position">Where it stands.</param>
    /// <param name="scale">How large.</param>
    /// <param name="withEffect">It has just opened.</param>
    public void Activate(string uniqId, string name, BlockPlaceData blockPlaceData, bool active, Vector3 position, Vector3 scale, bool withEffect)
    {
    }

    public bool Release(string uniqId) => false;

    /// <returns>Whether it was there.</returns>
    public bool SetInvisible(string uniqId) => false;

    /// <inheritdoc cref="SetInvisible"/>
    public bool SetVisible(string uniqId) => false;
}
