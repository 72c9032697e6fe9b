using System;
using System.Numerics;
using App.Work;

namespace App.Field.Objects;

/// <summary>Owns the monsters of the field. None can be seen yet.</summary>
public sealed class MonsterObjectManager : BlockManager<MonsterObjectManager, MonsterObjectController>
{
    /// <summary>The listener gets who was touched.</summary>
    public static void AddListenerOfPointerClick(Action<string> call)
    {
    }

    public static void RemoveListenerOfPointerClick(Action<string> call)
    {
    }

    /// <summary>Brings a known monster onto the map.</summary>
    public void Activate(string uniqId, Vector3 position)
    {
    }

    /// <param name="uniqId">The monster.</param>
    /// <param name="cityBlockUniqId">Where it lives.</param>
    /// <param name="moveSpeed">Metres a second.</param>
    /// <param name="moveRadius">How far it strays.</param>
    /// <param name="modelSize">How large it is.</param>
    /// <param name="priority">Who shows first when there are many.</param>
    /// <param name="searchCategory">What it was found by.</param>
    /// <param name="position">In the game's space.</param>
    /// <param name="withEffect">It appears with one.</param>
    public void Activate(
        string uniqId,
        string cityBlockUniqId,
        float moveSpeed,
        float moveRadius,
        int modelSize,
        int priority,
        MonsterSearchCategory searchCategory,
        Vector3 position,
        bool withEffect) => CreateIfNotExist(out _, uniqId).Transform.Position = position;

    public void SetDisplayMode(DisplayMode displayMode)
    {
    }

    /// <returns>Whether it was there.</returns>
    public bool SetInvisible(string uniqId) => false;

    /// <inheritdoc cref="SetInvisible"/>
    public bool SetVisible(string uniqId) => false;

    public override int GetDeactiveBlockCapacity() => 16;

    public override string GetName() => "MonsterObject";
}
