using System;
using System.Numerics;
using Fwk.Core;

namespace App.Field.Effects;

/// <summary>Lets treasure boxes appear on blocks and fly to the player. It shows none yet.</summary>
public sealed class TreasureBoxEffectManager : SingletonBehaviour<TreasureBoxEffectManager>
{
    /// <summary>The listener is asked in each frame whether a box has arrived.</summary>
    public static void AddListenerOfFinish(Func<Vector3, bool> call)
    {
    }

    public static void RemoveListenerOfFinish(Func<Vector3, bool> call)
    {
    }

    /// <summary>Where the boxes fly.</summary>
    public static void SetTargetPosition(Vector3 position)
    {
    }

    public static void ResetTargetPosition()
    {
    }

    /// <summary>A box that the player gets.</summary>
    public void Put(string uniqId, int modelId, Vector3 position, Vector3 lookAtPosition)
    {
    }

    /// <summary>A box that the player doesn't get.</summary>
    public void PutNonEffective(int type, Vector3 position, Vector3 lookAtPosition)
    {
    }
}
