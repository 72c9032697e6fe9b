using System;

namespace App.Field.Icons;

/// <summary>The icons of people.</summary>
public sealed class CharacterIconManager : IconManager<CharacterIconManager, CharacterIconRenderer>
{
    /// <param name="uniqId">The person's.</param>
    /// <param name="faceTextureName">The face.</param>
    /// <param name="faceColorTextureName">What lies behind it.</param>
    /// <param name="updater">Knows where the person is.</param>
    /// <param name="onPointerClick">Called at a click.</param>
    public CharacterIconRenderer Get(
        string uniqId, string faceTextureName, string faceColorTextureName, CharacterIconRenderer.IUpdater updater, Action? onPointerClick)
    {
        CharacterIconRenderer icon = Place(uniqId, updater.position);
        icon.Initialize(faceTextureName, faceColorTextureName, updater, onPointerClick);
        return icon;
    }

    public override int GetDeactiveBlockCapacity() => 1;

    public override string GetName() => "CharacterIcon";
}
