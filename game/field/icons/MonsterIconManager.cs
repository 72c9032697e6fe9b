using System;

namespace App.Field.Icons;

/// <summary>The icons of monsters.</summary>
public sealed class MonsterIconManager : IconManager<MonsterIconManager, MonsterIconRenderer>
{
    /// <param name="uniqId">The monster's.</param>
    /// <param name="textureName">What it looks like.</param>
    /// <param name="dataCategory">Chooses its frame, from 1 on.</param>
    /// <param name="updater">Knows where it is.</param>
    /// <param name="onPointerClick">Called at a click.</param>
    public void Get(string uniqId, string textureName, int dataCategory, MonsterIconRenderer.IUpdater updater, Action? onPointerClick) =>
        Place(uniqId, updater.position).Initialize(textureName, dataCategory, updater, onPointerClick);

    public override int GetDeactiveBlockCapacity() => 8;

    public override string GetName() => "MonsterIcon";
}
