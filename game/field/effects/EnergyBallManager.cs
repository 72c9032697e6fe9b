using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Field.Effects;

/// <summary>Balls of energy that a block gives to the player. There are none yet.</summary>
public sealed class EnergyBallManager : SingletonBehaviour<EnergyBallManager>
{
    public enum Kind
    {
        None,
        Hp,
        Mp,
    }

    public void Put(Vector3[] vertices, int[] indices, Rect aabb, Vector3 relativeShift, Kind kind)
    {
    }
}
