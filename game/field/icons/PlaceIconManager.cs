using System;
using System.Numerics;

namespace App.Field.Icons;

/// <summary>The icons of places.</summary>
public sealed class PlaceIconManager : IconManager<PlaceIconManager, PlaceIconRenderer>
{
    /// <param name="uniqId">The place's.</param>
    /// <param name="spriteIndex">Chooses its picture.</param>
    /// <param name="active">It is open.</param>
    /// <param name="position">Where it stands.</param>
    /// <param name="onPointerClick">Gets the id at a click.</param>
    public void Get(string uniqId, int spriteIndex, bool active, Vector3 position, Action<string>? onPointerClick) =>
        Place(uniqId, position).Initialize(uniqId, spriteIndex, active, onPointerClick);

    public override int GetDeactiveBlockCapacity() => 32;

    public override string GetName() => "PlaceIcon";
}
